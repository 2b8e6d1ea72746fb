// What the computer's trainers say in the chat: each remark once a round, and each round in another order.
#pragma once
#include <string>

#include "server/world.h"

namespace server {

constexpr Seconds between_remarks = 40;
std::string remark_of(const World& world, Id speaker, Id channel, Seconds time);  // a multiple of those

}  // namespace server
