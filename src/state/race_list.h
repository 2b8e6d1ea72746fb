// How long what is known of the coming races holds, and where the race list stood.
#pragma once
#include <cstdint>

namespace MainScrF {
// The weather and skills of the races (gRaceInfoNext) are this region's, and are asked for again from this race on.
inline int gGetRaceInfoNext_Region = 0, gGetRaceInfoNext_RacNo = 0;
inline std::int64_t gGetRaceInfoNext_Count = 0;
}  // namespace MainScrF

namespace RaceListF {
// What the list has looked its weather up for; all 0 when it has to again.
inline int gStoreRegion = 0, gStoreRacNo = 0, gStoreTimeTable = 0;
inline std::int64_t gStoreRacCount = 0;
inline int gLastScrollPosY = 0;  // of the last races
}  // namespace RaceListF
