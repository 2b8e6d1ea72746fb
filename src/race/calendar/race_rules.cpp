/*
 * Works out championship points, fitness for a distance, carried weight, fees and prizes from the
 * shared tables of horses, races and points. Nothing is stored here, so a result is as current as
 * the tables. The championship functions build on CheckGroupChampCount, which tells whether a
 * group runs this race for its title.
 */
#include "race/calendar/race_rules.h"

#include <algorithm>
#include <array>

#include "state/championships.h"
#include "state/horses.h"
#include "state/race_class.h"
#include "state/race_table.h"

namespace RaceF {
namespace {

// The row of the points table for a kind of points and a race, 0 for none. Horses that are king earn in open GI only.
int points_row(int type, int race_class, int international, int local) {
  using namespace PointsTable;
  const bool open = race_class == RaceClass::g1 && !international && !local;
  if (type == of_horse_kings) return open ? 7 : 0;
  if (type != of_trainers && type != of_horses && type != of_groups) return 0;
  // Rows 1 to 4 stand for GIII, GII, open GI and local GI, and horses use the same order four rows
  // on. An open GI is thus row 3 for a trainer and row 7 for a horse, the row that kings share.
  const int g1_place = international ? 0 : open ? 3 : 4;
  const int place = race_class == RaceClass::g1   ? g1_place
                    : race_class == RaceClass::g2 ? 2
                    : race_class == RaceClass::g3 ? 1
                                                  : 0;
  return place == 0 || type != of_horses ? place : place + 4;
}

}  // namespace

int getChampAddPoint(int lType, int lClass, int lInt, int lLocal, int lRunNo, int lNoofRegisterUser) {
  const int row = points_row(lType, lClass, lInt, lLocal);
  if (row == 0 || row >= gCAP.size()) return 0;
  if (lNoofRegisterUser != -1 && gCAP_MinHorse[row] > lNoofRegisterUser) return 0;
  // The index is the finishing place, so the order matters. Index 0 serves every place outside 1
  // to 10.
  const std::array places{&gCAP_RunOther, &gCAP_Run1, &gCAP_Run2, &gCAP_Run3, &gCAP_Run4, &gCAP_Run5,
                          &gCAP_Run6,     &gCAP_Run7, &gCAP_Run8, &gCAP_Run9, &gCAP_Run10};
  const bool ranked = lRunNo >= 1 && lRunNo <= 10;
  const int points = (*places[static_cast<std::size_t>(ranked ? lRunNo : 0)])[row];
  return lType == PointsTable::of_horse_kings ? 4 * points : points;
}

// The ends of the range are lenient. A horse of 1200 to 1600 also suits 1000, and 1650 counts as
// 1600; from 2400 up, a longest distance above 2200 is enough, however long the race.
bool CheckRaceDistance(int lHorseNo, int lDistance) {
  const int shortest = PubF::gHORMinDistance[lHorseNo], longest = PubF::gHORMaxDistance[lHorseNo];
  if (lDistance == 1000) return shortest <= 1200;
  if (lDistance >= 2400) return longest > 2200;
  const int distance = lDistance == 1650 ? 1600 : lDistance;
  return shortest <= distance && distance <= longest;
}

// A weight set by the race wins. Otherwise three GI wins make 129 pounds in a GI and 132 in a GII.
// In a GIII, 90 points make 126 + 10 / 2 = 131, or 130 for a horse without a first place; 80
// points or fewer leave 126. Points and wins are clamped before the sums, which keeps these from
// overflowing.
int CalHorseWT(int lHorseNo, int lWT, int lClass) {
  if (lWT != 0) return lWT;
  constexpr int lightest = 126, heaviest = 133, heaviest_without_wins = 130;
  const int wins = std::clamp(PubF::gHORG1[lHorseNo], 0, heaviest);  // a damaged reply may tell any number
  switch (lClass) {
    case 8: return std::min(lightest + wins, heaviest);
    case 7: return std::min(lightest + 2 * wins, heaviest);
    case 6:
      return std::clamp(lightest + (std::clamp(PubF::gHORPoint[lHorseNo], 0, 1000) - 80) / 2, lightest,
                        PubF::gHORFirst[lHorseNo] == 0 ? heaviest_without_wins : heaviest);
    default: return 0;
  }
}

// Counts the series' races up to and including this slot: with races in slots 5, 20 and 40, slot
// 20 is round 2.
int getSeriesRound(int lGroup, int lSeries, int lRacNo) {
  int round = 0;
  for (int slot = 1; slot <= std::min(lRacNo, gNoofRaceList); ++slot) round += gRaceSeries[lGroup][slot] == lSeries;
  return round;
}

// International races stay outside a championship, whatever the count. If both counts were the
// same, 1 would win.
int CheckGroupChampCount(const GroupRace& race) {
  if (gRaceInt[race.lRacGroup][race.lRacNo] != 0) return 0;
  return race.lRacCount == race.lChampInCount ? 1 : race.lRacCount == race.lChampFightCount ? 2 : 0;
}

// Whole credits, rounded down: a fee of 15 becomes 7.
int getRegisterCredits(const GroupRace& race) {
  return gRaceRegisterCredits[race.lRacGroup][race.lRacNo] / (CheckGroupChampCount(race) ? 2 : 1);
}

int getRaceFirstPrize(const GroupRace& race) {
  return CheckGroupChampCount(race) ? 0 : gRaceFirstCredits[race.lRacGroup][race.lRacNo];
}

int getRaceSecondPrize(const GroupRace& race) {
  return CheckGroupChampCount(race) ? 0 : gRaceSecondCredits[race.lRacGroup][race.lRacNo];
}

}  // namespace RaceF
