// How long what is known of the coming races holds, and where the race list stood.
#pragma once
#include <cstdint>

namespace MainScrF {
// The weather and skills of the races (gRaceInfoNext) are this region's, and are asked for again from this race on.
inline int gGetRaceInfoNext_Region = 0, gGetRaceInfoNext_RacNo = 0;
inline std::int64_t gGetRaceInfoNext_Count = 0;
}  // namespace MainScrF

namespace RaceListF {
inline int gLastScrollPosY = 0;            // of the last races
inline std::int64_t gSelectRaceCount = 0;  // the one that is marked among them
inline int gSelectRaceNo = 0;
}  // namespace RaceListF
