// Groups: N01 to N13, N23.
#pragma once
#include "server/world.h"

namespace server {

Group& found_group(World& world, const Player& leader, const std::string& name);  // the caller takes the price
void join(World& world, Group& group, Id trainer);  // one who has no group; his applications lapse

}  // namespace server
