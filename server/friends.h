// Friends: F01, F03, F05, F06.
#pragma once
#include "server/world.h"

namespace server {

void befriend(World& world, Id a, Id b);  // on both sides; requests between the two are answered by it

}  // namespace server
