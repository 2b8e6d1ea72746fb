// What a race asks of a horse, and what a finish in it earns.
#pragma once
#include <cstdint>

#include "storage/hooks.h"  // getChampAddPoint: the points of a finishing place; -1 runners are not checked

namespace RaceF {

bool CheckRaceDistance(int lHorseNo, int lDistance);      // it suits the horse
int CalHorseWT(int lHorseNo, int lWT, int lClass);        // the weight that the horse carries, in pounds
int getSeriesRound(int lGroup, int lSeries, int lRacNo);  // which of the series' races in a block this one is

// A race, and the two race counts in which a group runs for its championship: there, races cost half and pay no prizes.
struct GroupRace {
  std::int64_t lRacCount;
  int lRacGroup, lRacNo;  // region and slot
  std::int64_t lChampInCount, lChampFightCount;
};
int CheckGroupChampCount(const GroupRace& race);  // 1 and 2 in those race counts, else 0
int getRegisterCredits(const GroupRace& race);
int getRaceFirstPrize(const GroupRace& race);
int getRaceSecondPrize(const GroupRace& race);

}  // namespace RaceF
