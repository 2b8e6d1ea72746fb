// A horse of the breeding farm, as several replies tell it.
#pragma once
#include "server/replies.h"

namespace server {

void add_farm_horse(Record& reply, const World& world, const Horse& horse);  // its 58 fields
int farm_count(const World& world, const Player& player);                    // with the foals

}  // namespace server
