// Whether what is known of the coming races holds, and where the race list stood.
#pragma once
#include <cstdint>

#include "core/fresh.h"
#include "core/lifetime.h"

namespace MainScrF {
inline Fresh& gRaceInfoNext_Fresh = of_season;  // their weather and skills
}

namespace RaceListF {
inline int& gLastScrollPosY = of_region;            // of the last races
inline std::int64_t& gSelectRaceCount = of_region;  // the one that is marked among them
inline int& gSelectRaceNo = of_region;
}  // namespace RaceListF
