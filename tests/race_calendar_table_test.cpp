// The calendar's data: every race can be run, costs what its class costs, and has a name of its own in each language.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

#include "race/calendar/courses.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "race/sim/tracks.h"
#include "state/identity.h"
#include "state/race_table.h"

using namespace RaceF;

namespace {

// Lands
const std::set<int> dirt = {3, 5, 8, 11, 17}, counter_clockwise = {4, 5, 7, 8, 10, 11, 12};

// The server knows these too. By region and slot: the class, L for a local race, which is GI; and the series.
const std::string classes[] = {"67767786786768768768786L76878676786L7867L766L668677L6786788L6666",
                               "67678676787687678677678767867686768767L678687L688L8878L86L7L6666",
                               "667768777687676787787L7876878686L677686876L6L68767876L6L78686666",
                               "676877687667668667677L6L8766877686867867L76878777886L687L87L6666",
                               "6767876867L678768676L767868767L6786778686L7L6786786786867L787L78",
                               "676L67867687867L687687L687668678768787678676L7867L67687L67876787"};
const std::string series[] = {"0000000004000000400003040010300001030200100020000002000005550000",
                              "0000000000000000000000100000001000000010020300000203000002030000",
                              "0000000000400000300102030000001020000004001020000030000400000000",
                              "0000000300000030000003004000000040000000400201000020100002010000",
                              "0000200000000000000000002030001004000001040000000400203001030000",
                              "0000001000102000010004000000000200340000300040300000020000000000"};

// What the classes cost: action points and fee.
const std::map<char, std::set<std::pair<int, int>>> costs = {
    {'6', {{2, 8}, {2, 10}}}, {'7', {{2, 10}, {3, 15}}}, {'8', {{5, 50}, {2, 8}}}, {'L', {{10, 100}, {15, 150}}}};

void load(int language) {
  PubF::gLang = language;
  for (int region = 1; region <= gNoofRegion; ++region) getRaceList(region);
  getRaceIntList();
}

// A race on a route without a bend is run straight, and only this field tells it so.
bool is_straight(int land, int distance, int race_class) {
  if (land == 13) return distance <= 1400 || (distance == 1600 && race_class == 8);
  return land == 14 || land == 15 || distance <= (land == 1 ? 1000 : land == 10 || land == 12 ? 1200 : 0);
}

void expect_course(int land, int distance, int race_class, int ground, int turn, int bends) {
  ASSERT_TRUE(land >= 1 && land <= land_count);
  const auto leads = [&](const tracks::Route& route) { return route.land == land && route.covers(distance); };
  EXPECT_TRUE(std::ranges::any_of(tracks::routes, leads)) << "land " << land << " has no route of " << distance;
  EXPECT_EQ(ground, dirt.contains(land) ? 2 : 1) << "the sets above lack land " << land;
  EXPECT_EQ(turn, counter_clockwise.contains(land) ? 2 : 1) << "the sets above lack land " << land;
  EXPECT_EQ(bends == 0, is_straight(land, distance, race_class)) << "land " << land << " over " << distance;
}

}  // namespace

TEST(RaceTable, AllRacesCanBeRunAndFitTheirClass) {
  PubF::gUserRegion = 0;  // nobody's region: no international race takes a slot
  load(2);
  for (int r = 1; r <= gNoofRegion; ++r) {
    int block = 0;
    for (int s = 1; s <= gNoofRaceList; ++s) {
      SCOPED_TRACE(testing::Message() << "region " << r << ", slot " << s << ", " << gRaceDesc[r][s]);
      expect_course(gRaceLand[r][s], gRaceDistance[r][s], gRaceClass[r][s], gRaceGround[r][s], gRaceLeftRightTurn[r][s],
                    gRaceTurnRoundLevel[r][s]);
      const char kind = classes[r - 1][static_cast<std::size_t>(s) - 1];
      const int fee = gRaceRegisterCredits[r][s];
      EXPECT_EQ(gRaceClass[r][s], kind == 'L' ? 8 : kind - '0');
      EXPECT_EQ(gRaceLocal[r][s], kind == 'L');
      EXPECT_EQ(gRaceSeries[r][s], series[r - 1][static_cast<std::size_t>(s) - 1] - '0');
      EXPECT_TRUE(costs.at(kind).contains({gRaceActionPoint[r][s], fee})) << fee;
      EXPECT_EQ(gRaceFirstCredits[r][s], 10 * fee);
      EXPECT_EQ(gRaceSecondCredits[r][s], 2 * fee);
      EXPECT_EQ(gRaceThirdCredits[r][s], fee);
      EXPECT_EQ(gRaceWT[r][s] == 126, gRaceNoofRacingHorse[r][s] >= 14 || (r == 6 && s == 33));
      block += gRaceNoofSec[r][s];
    }
    EXPECT_EQ(block, 4 * 60 * 60);
  }
  const std::string homes = "62236632111133377777222116453444464";
  for (int n = 1; n <= gNoofRaceIntList; ++n) {
    SCOPED_TRACE(gRIN_Desc[n]);
    expect_course(gRIN_Land[n], gRIN_Distance[n], gRIN_Class[n], gRIN_Ground[n], gRIN_LeftRightTurn[n],
                  gRIN_TurnRoundLevel[n]);
    EXPECT_EQ(gRIN_Region[n], homes[static_cast<std::size_t>(n) - 1] - '0');
    EXPECT_EQ(std::tuple(gRIN_Class[n], gRIN_Int[n], gRIN_RegisterCoin[n], gRIN_FirstCredits[n], gRIN_FirstCoin[n]),
              std::tuple(8, 1, 3, 2000, 50));
  }
}

TEST(RaceTable, EveryRaceHasANameOfItsOwnInEachLanguage) {
  PubF::gUserRegion = 0;
  std::set<std::string> first_names;
  for (const int language : {1, 2, 3, 4}) {
    load(language);
    std::set<std::string> names;
    for (int region = 1; region <= gNoofRegion; ++region)
      for (int slot = 1; slot <= 60; ++slot) {
        const auto& name = gRaceDesc[region][slot];
        EXPECT_TRUE(!name.empty() && names.insert(name).second) << region << " " << slot << " " << name;
        EXPECT_NE(gRaceRacecourse[region][slot], "");
        const bool plain = std::ranges::all_of(name, [](char c) { return c >= ' ' && c <= '~'; });
        EXPECT_EQ(plain, language == Language::english) << name;
      }
    for (int number = 1; number <= gNoofRaceIntList; ++number)
      EXPECT_TRUE(!gRIN_Desc[number].empty() && names.insert(gRIN_Desc[number]).second) << gRIN_Desc[number];
    for (int slot = 61; slot <= 64; ++slot) EXPECT_TRUE(names.contains(gRaceDesc[1][slot]));
    first_names.insert(gRaceDesc[3][1]);
  }
  EXPECT_EQ(first_names.size(), 4u);  // a change of language renames the races
}

TEST(RaceTable, InternationalRacesRotateThroughThePlayersRegion) {
  PubF::gUserRegion = 3;
  load(2);
  struct Case {
    std::int64_t count;
    int slot, number;
  };
  for (const auto& [count, slot, number] : {Case{1, 61, 1}, Case{1, 64, 4}, Case{2, 61, 5}, Case{9, 63, 35},
                                            Case{9, 64, 1}, Case{14000, 61, 32}, Case{0, 61, 32}, Case{0, 64, 35}}) {
    EXPECT_EQ(enter_international_race(count, slot), number) << count << " " << slot;
    EXPECT_EQ(gRaceDesc[3][slot], gRIN_Desc[number]);
    EXPECT_EQ(gRaceRegisterCredits[3][slot], 3);
    EXPECT_EQ(gRaceFirstCoin[3][slot], 50);
    EXPECT_EQ(gRaceHorseSkill[3][slot].back(), 'C');
  }
  EXPECT_EQ(enter_international_race(9, 60), 0);
  EXPECT_EQ(gRaceInt[1][64], 0);  // other regions keep their own

  // Another language, and a region loaded again: still international, so that a win there counts as one.
  load(4);
  EXPECT_EQ(gRaceInt[3][62], 1);
  EXPECT_EQ(gRaceDesc[3][62], gRIN_Desc[enter_international_race(0, 62)]);
}

TEST(RaceTable, NamesTheSkillsThatARaceAsksFor) {
  PubF::gUserRegion = 1;
  load(2);
  EXPECT_EQ(getRaceSkill(1, 27), "47");   // the straight keeps its turn
  EXPECT_EQ(getRaceSkill(1, 10), "479");  // a slope
  EXPECT_EQ(getRaceSkill(1, 20), "57");
  gRaceGround[2][1] = gRaceLeftRightTurn[2][1] = 2;
  gRaceInt[2][1] = 1;
  EXPECT_EQ(getRaceSkill(2, 1), "58C");
  EXPECT_EQ(getRaceSkill(9, 70), "");  // numbers come from replies
}
