// Whether the lists that fit one region only are good still, and the player's own ranks. The rankings themselves keep
// that in ranking/lists.h.
#pragma once
#include "core/fresh.h"
#include "core/lifetime.h"

namespace PubF {
inline Fresh &gWorldRank_Fresh = of_login, &gRegionRank_Fresh = of_region;  // a race that he has run moves him
}
namespace RecordF {
inline Fresh& gRaceEvents_Fresh = of_season;  // the table of the championships
}
namespace NewShopF {
inline Fresh& gPKS_Fresh = of_season;  // the packages
}
