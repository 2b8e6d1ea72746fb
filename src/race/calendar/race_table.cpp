/*
 * Builds the rows of the race table from the built-in races, courses and lands, in the player's
 * language. A row is put together from course_of and cells_of and assigned in one go, through
 * tuples of references, to a slot or to an international record. International races are kept as
 * records first, and enter_international_race copies the one due into slots 61 and up of the
 * player's region. Both loaders end by entering them, so either may run first. The skills of a row
 * are worked out from its finished cells, so they come after it.
 */
#include "race/calendar/race_table.h"

#include <tuple>

#include "core/date.h"
#include "race/calendar/races.h"
#include "state/identity.h"
#include "state/race_class.h"
#include "state/race_table.h"

namespace RaceF {
namespace {

using namespace calendar;

int bends(const CourseRow& course, int distance, int race_class) {
  // Ascot has a straight mile too, which the GI races use.
  if (course.land == land::ascot && distance == 1600 && race_class == RaceClass::g1) return 0;
  // Land numbers start at 1. A distance that has no route here counts as straight.
  for (const auto& route : lands[course.land - 1].routes)
    if (route.distance == distance) return route.bends;
  return 0;
}

// What a row of the races and a row of the international races both hold, in the same order.
auto row_of_slot(int region, int slot) {
  // These are references, so assigning to the result writes the table. The order has to match
  // row_of_record, and course_of followed by cells_of: two swapped columns of the same type would
  // still compile and mix up the values.
  return std::tie(gRaceNoofSec[region][slot], gRaceDesc[region][slot], gRaceDistance[region][slot],
                  gRaceLand[region][slot], gRaceGround[region][slot], gRaceLeftRightTurn[region][slot],
                  gRaceTurnRoundLevel[region][slot], gRaceObliqueLevel[region][slot], gRaceRacecourse[region][slot],
                  gRaceClass[region][slot], gRaceInt[region][slot], gRaceLocal[region][slot],
                  gRaceActionPoint[region][slot], gRaceRegisterCredits[region][slot], gRaceFirstCredits[region][slot],
                  gRaceSecondCredits[region][slot], gRaceThirdCredits[region][slot], gRaceSeries[region][slot],
                  gRaceCondition[region][slot], gRaceWT[region][slot], gRaceNoofRacingHorse[region][slot]);
}

auto row_of_record(int number) {
  // The fee column takes the place of the slots' credits, but an international fee is in coin.
  return std::tie(gRIN_NoofSec[number], gRIN_Desc[number], gRIN_Distance[number], gRIN_Land[number],
                  gRIN_Ground[number], gRIN_LeftRightTurn[number], gRIN_TurnRoundLevel[number],
                  gRIN_ObliqueLevel[number], gRIN_Racecourse[number], gRIN_Class[number], gRIN_Int[number],
                  gRIN_Local[number], gRIN_ActionPoint[number], gRIN_RegisterCoin[number], gRIN_FirstCredits[number],
                  gRIN_SecondCredits[number], gRIN_ThirdCredits[number], gRIN_Series[number], gRIN_Condition[number],
                  gRIN_WT[number], gRIN_NoofRacingHorse[number]);
}

// The first half of such a row: when, what and where.
auto course_of(int seconds, const Wording& name, Course course, int distance, int race_class) {
  const auto& row = courses[course];
  const auto& land = lands[row.land - 1];
  return std::tuple(seconds, name.in(PubF::gLang), distance, row.land, land.ground, land.turn,
                    bends(row, distance, race_class), row.slope, row.name.in(PubF::gLang));
}

// The second half
auto cells_of(const Terms& terms) {
  return std::tuple(terms.race_class, terms.international, terms.local, terms.action_points, terms.fee,
                    terms.credits[0], terms.credits[1], terms.credits[2], terms.series, terms.condition, terms.weight,
                    terms.runners);
}

// Slots 61 to 64 of the player's region are international from the start, so that wins there count as such.
void enter_international_races() {
  for (int slot = 61; slot <= gNoofRaceList; ++slot) enter_international_race(gRAICount, slot);
}

// Ground 1, turn 2 and a slope give "489". Other values of ground and turn add no character.
std::string skills(int ground, int turn, int slope, int international) {
  std::string codes;
  if (ground == 1) codes += '4';
  if (ground == 2) codes += '5';
  if (turn == 1) codes += '7';
  if (turn == 2) codes += '8';
  if (slope > 0) codes += '9';
  if (international == 1) codes += 'C';
  return codes;
}

}  // namespace

void start_clock() {
  // A zero time marks a clock that has not been started, so later calls change nothing. Noting the
  // present as the last reading makes getCurRaceInfo wait out its second.
  if (gLastGetRaceNoDate == Time{}) gLastGetRaceNoDate = gRaceStartTimeCur = device_now();
}

void getRaceList(int lTempRegion) {
  start_clock();
  if (lTempRegion < 1 || lTempRegion > gNoofRegion) return;
  for (int slot = 1; slot <= gNoofRaceList; ++slot) {
    const bool again = slot > 60;
    // Slots above 60 run an earlier race once more, for 300 seconds. The table names it by its
    // slot, which starts at 1: an entry of 12 takes races[...][11].
    const auto& race = races[lTempRegion - 1][(again ? repeated[lTempRegion - 1][slot - 61] : slot) - 1];
    row_of_slot(lTempRegion, slot) = std::tuple_cat(
        course_of(again ? 300 : 220, race.name, race.course, race.distance, race.race_class), cells_of(terms_of(race)));
    gRaceHorseSkill[lTempRegion][slot] = getRaceSkill(lTempRegion, slot);
  }
  // Replaces the repeated races in the player's own region. Other regions keep them.
  if (lTempRegion == PubF::gUserRegion) enter_international_races();
}

void getRaceIntList() {
  for (const auto& race : international_races) {
    const int number = race.number;
    const Terms terms = terms_of(race);
    gRIN_No[number] = number;
    gRIN_Region[number] = race.region;
    row_of_record(number) = std::tuple_cat(course_of(300, race.name, race.course, race.distance, 8), cells_of(terms));
    gRIN_FirstCoin[number] = terms.coin[0];
    gRIN_SecondCoin[number] = terms.coin[1];
    gRIN_ThirdCoin[number] = terms.coin[2];
    // The last 0 leaves out the 'C' in the record. The slot gets it when the race is entered, as
    // getRaceSkill reads gRaceInt.
    gRIN_HorseSkill[number] = skills(gRIN_Ground[number], gRIN_LeftRightTurn[number], gRIN_ObliqueLevel[number], 0);
  }
  enter_international_races();
}

int enter_international_race(std::int64_t lRacCount, int lRacNo) {
  const int region = PubF::gUserRegion;
  const auto set_coin = [&](int first, int second, int third) {
    gRaceFirstCoin[region][lRacNo] = first;
    gRaceSecondCoin[region][lRacNo] = second;
    gRaceThirdCoin[region][lRacNo] = third;
  };
  if (lRacNo < 61 || lRacNo > gNoofRaceList) {
    // A regional race pays no coin, so its cells are cleared.
    set_coin(0, 0, 0);
    return 0;
  }
  // Four records a block, round and round. Race counts below 1 go on backwards.
  const auto place = (4 * (lRacCount % gNoofRaceIntList) + lRacNo - 64) % gNoofRaceIntList;
  // With 35 records, count 10 gives slots 61 to 64 the numbers 2 to 5, and count 11 goes on with
  // 6. Count 0 gives -3 to 0, which become 32 to 35. The remainder taken before the multiplication
  // keeps a huge count from overflowing.
  const int number = static_cast<int>(place < 1 ? place + gNoofRaceIntList : place);
  if (gRIN_No[number] == 0) return number;  // not loaded yet
  row_of_slot(region, lRacNo) = row_of_record(number);
  set_coin(gRIN_FirstCoin[number], gRIN_SecondCoin[number], gRIN_ThirdCoin[number]);
  // Reads the row just copied, so it has to follow it.
  gRaceHorseSkill[region][lRacNo] = getRaceSkill(region, lRacNo);
  return number;
}

std::string getRaceSkill(int lTempRegion, int lRacNo) {
  return skills(gRaceGround[lTempRegion][lRacNo], gRaceLeftRightTurn[lTempRegion][lRacNo],
                gRaceObliqueLevel[lTempRegion][lRacNo], gRaceInt[lTempRegion][lRacNo]);
}

std::string getClassStr(int lClass, int lInt) {
  // International comes before the class, since those races are of class GI too.
  if (lInt == 1) return "INT";
  return lClass == RaceClass::g3 ? "GIII" : lClass == RaceClass::g2 ? "GII" : lClass == RaceClass::g1 ? "GI" : "";
}

}  // namespace RaceF
