// Whether the lists that fit one region only are good still. The rankings themselves keep that in ranking/lists.h.
#pragma once
#include "core/fresh.h"
#include "core/lifetime.h"

namespace RecordF {
inline Fresh& gRaceEvents_Fresh = of_season;  // the table of the championships
}
namespace NewShopF {
inline Fresh& gPKS_Fresh = of_season;  // the packages
}
