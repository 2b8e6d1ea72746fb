// The jockeys: their table, and those who have ridden for the player. And the silk colours.
#include <gtest/gtest.h>

#include <map>
#include <set>

#include "core/text.h"
#include "race/calendar/race_table.h"
#include "rules/jockeys.h"
#include "rules/silks.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_table.h"

using namespace JockeyF;

TEST(Jockeys, HaveNamesOfTheirOwnInEachLanguage) {
  for (const int language : {1, 2, 3, 4}) {
    PubF::gLang = language;
    getJockeyList();
    std::set<std::string> names;
    for (int jockey = 1; jockey <= gNoofJockey; ++jockey) {
      EXPECT_GE(PubF::Len(gJOCName[jockey]), 2) << jockey;
      EXPECT_TRUE(names.insert(gJOCName[jockey]).second) << gJOCName[jockey];
    }
  }
  EXPECT_EQ(gJOCName[0] + gJOCName[199], "");
}

TEST(Jockeys, BetterOnesRideMoreMethodsWell) {
  getJockeyList();
  std::map<int, int> of_grade;
  std::map<int, std::set<int>> skill_of_grade;  // the sums over the four methods
  std::map<int, int> of_method[4];
  for (int jockey = 1; jockey <= gNoofJockey; ++jockey) {
    const int methods[] = {gJOCRunningMethod1[jockey], gJOCRunningMethod2[jockey], gJOCRunningMethod3[jockey],
                           gJOCRunningMethod4[jockey]};
    for (int method = 0; method < 4; ++method) ++of_method[method][methods[method]];
    skill_of_grade[gJOCGrade[jockey]].insert(methods[0] + methods[1] + methods[2] + methods[3]);
    ++of_grade[gJOCGrade[jockey]];
  }
  EXPECT_EQ(of_grade, (std::map<int, int>{{1, 15}, {2, 34}, {3, 30}, {4, 30}, {5, 25}, {6, 24}, {7, 40}}));
  EXPECT_EQ(skill_of_grade[1], std::set{1});
  EXPECT_EQ(skill_of_grade[4], (std::set{3, 4}));
  EXPECT_EQ(skill_of_grade[7], std::set{6});
  const std::map<int, int> expected[] = {{{0, 76}, {1, 85}, {2, 37}},
                                         {{0, 51}, {1, 99}, {2, 48}},
                                         {{0, 53}, {1, 79}, {2, 66}},
                                         {{0, 93}, {1, 61}, {2, 44}}};
  for (int method = 0; method < 4; ++method) EXPECT_EQ(of_method[method], expected[method]) << method;
}

TEST(Jockeys, RememberThePlayersRaces) {
  PubF::gUserRegion = 1;
  RaceF::getRaceList(1);
  RaceF::getRaceIntList();
  EXPECT_EQ(getUserJockeyArrNo(17), 0);
  UpdateUserJockeyList(17, -5, 1, 7);  // a GI race
  UpdateUserJockeyList(17, 95, 1, 61);
  UpdateUserJockeyList(17, 15, 2, 1);
  const int row = getUserJockeyArrNo(17);
  ASSERT_EQ(row, 1);
  EXPECT_EQ(std::tuple(gUJO_Friend[row], gUJO_INT[row], gUJO_G1[row], gUJO_G3[row], gUJO_NoofRace[row]),
            std::tuple(100, 1, 1, 0, 3));
  UpdateUserJockeyList(18, 10, 1, 1);
  EXPECT_EQ(gUJO_G3[getUserJockeyArrNo(18)], 1);
  ClearUserJockeyList();
  EXPECT_EQ(getUserJockeyArrNo(17), 0);
}

TEST(Jockeys, LendTheirNamesToNewTrainersInChinese) {
  PubF::gLang = Language::simplified;
  getJockeyList();
  for (int i = 0; i < 50; ++i) {
    const auto name = RandomName(1);
    EXPECT_EQ(PubF::Len(name), 7) << name;
    EXPECT_EQ(name.find('4'), std::string::npos);
  }
  EXPECT_EQ(RandomName(2), "");
  PubF::gLang = Language::japanese;
  EXPECT_EQ(RandomName(1), "");
}

TEST(Silks, AColourIsWhatALayerLoses) {
  const Color none{0, 0, 0, 1};
  EXPECT_EQ(ComHorseF::getJockeyColor(0), none);
  EXPECT_EQ(ComHorseF::getJockeyColor(27), none);
  EXPECT_EQ(ComHorseF::getJockeyColor(15, true), (Color{1, 1, 0, 0.9f}));
  EXPECT_EQ(ComHorseF::getJockeyColor(26).b, 1);
  std::set<int> offered(std::begin(ComHorseF::gShirtColour) + 1, std::end(ComHorseF::gShirtColour));
  EXPECT_EQ(offered.size(), 20u);
}
