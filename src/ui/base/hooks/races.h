// What opens a race's card or its series, for all who show races.
#pragma once
#include <cstdint>

namespace MainScrF {
void PrepareRaceCard(std::int64_t lRacCount, int lRacNo);
void PrepareGoldChampRaceCard();
}  // namespace MainScrF
namespace RaceSeriesF {
void Start_Series(int lRegion, std::int64_t lRaceCount, int lRaceNo, int lSeries = 0);  // 0: that of the race
}
