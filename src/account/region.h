// What the replies to a login, a change of region and the opening of a region have in common.
#pragma once
#include "core/record.h"

namespace NetProcessF {

// The 18 fields of the game's servers: addresses, ports and the next backup
void FillServers(Fields& reply);

// The player's standing in his region: 40 fields, or 2 when he has none there, and then all of it is 0
void FillUserRegionInfo(Fields& reply);

}  // namespace NetProcessF
