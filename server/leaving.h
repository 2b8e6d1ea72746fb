// How horses leave: the answers to the three ways out of the stable, H03, H07 and H10, whose one field names the horse,
// and who may be given one.
#pragma once
#include <optional>

#include "server/replies.h"

namespace server {

Record retire_horse(Request& request);
Record send_to_farm(Request& request);
Record send_to_legends(Request& request);

std::optional<Record> refusal_to_give(const World& world, const Player& player, Id to);  // a horse or a foal

}  // namespace server
