// The rules by which a horse is described and judged.
#include <gtest/gtest.h>

#include "rules/horses.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "text/labels.h"

using namespace PubF;

namespace {
using Lines = std::array<std::string, 2>;
}

TEST(Horses, GrowUpAndAge) {
  TxtF::Horse_AgeYear = "Y ";
  TxtF::Horse_AgeMonth = "M ";
  EXPECT_EQ(getAgeCount(3, 550), "3Y 5M ");
  EXPECT_EQ(getAgeCount(2, 99), "2Y ");
  EXPECT_EQ(getMaxAge("11220", 50), "5Y 8M ");
  EXPECT_EQ(getMaxAge("", 0), "2Y ");
  // In its prime from the age of 3 for 20 months, and two more for its longevity.
  struct Case {
    int age, part_of_year, status;
  };
  for (const auto& c : {Case{2, 1199, 1}, Case{3, 0, 1}, Case{3, 1, 2}, Case{4, 800, 2}, Case{4, 801, 3}})
    EXPECT_EQ(CheckHorseStatus("21220", c.age, c.part_of_year, 0), c.status) << c.age << " " << c.part_of_year;
  EXPECT_EQ(CheckHorseStatus("21220", 4, 824, 1), 2);
}

TEST(Horses, LevelsBecomeGrades) {
  std::string turf, dirt, rain;
  for (int level = -3; level <= 6; ++level) {
    turf += getGreenGrade(level) + " ";
    dirt += getDirtGrade(level) + " ";
    rain += getRainGrade(level) + " ";
  }
  EXPECT_EQ(turf, "C C B A A+ S S S S S ");
  EXPECT_EQ(dirt, "C C C C B A A+ A+ S S ");
  EXPECT_EQ(rain, "C C C C B A A+ S S S ");
  EXPECT_EQ(getMaxTopSpeed(4), 3800);
  EXPECT_EQ(getMaxTopSpeed(5), 0);
}

TEST(Horses, FormHasFiveSteps) {
  const std::pair<int, int> steps[] = {{285, 1}, {284, 2}, {270, 2}, {269, 3}, {255, 3}, {254, 4}, {210, 4}, {209, 5}};
  for (const auto& [sum, condition] : steps) EXPECT_EQ(getCondition(sum - 100, 60, 40), condition) << sum;
  EXPECT_TRUE(isAbilityChange(95, 96) && isAbilityChange(5, 6));
  EXPECT_FALSE(isAbilityChange(91, 95) || isAbilityChange(0, 5) || isAbilityChange(96, 300));
  EXPECT_TRUE(isFitChange(59, 60) && isFitChange(89, 90));
  EXPECT_FALSE(isFitChange(60, 69) || isFitChange(0, 59) || isFitChange(90, 100));
}

TEST(Horses, SkillsAddUp) {
  const int horse = gHOR.add(), mare = BreedF::gBHO.add();
  gHORSkill1[horse] = 3;
  gHORSkill12[horse] = 40;
  BreedF::gBHO_Skill6[mare] = 5;
  gSumSkillPoint(horse);
  gSumBornSkillPoint(mare);
  EXPECT_EQ(gHORCurSkillPoint[horse], 43);
  EXPECT_EQ(BreedF::gBHO_CurSkillPoint[mare], 5);
}

TEST(Horses, OnlyEnglishHasWordsForYoungHorses) {
  TxtF::Horse_SexM = "m";
  TxtF::Horse_SexM_1 = "colt";
  TxtF::Horse_SexM_2 = "horse";
  TxtF::Horse_SexM_3 = "stallion";
  TxtF::Horse_SexF = "f";
  TxtF::Horse_SexF_1 = "filly";
  TxtF::Horse_SexF_2 = "mare";
  gLang = Language::english;
  EXPECT_EQ(getHorseSex("M", 3, 0), "colt");
  EXPECT_EQ(getHorseSex("M", 4, 0), "horse");
  EXPECT_EQ(getHorseSex("M", 3, 2), "stallion");
  EXPECT_EQ(getHorseSex("F", 3, 1), "filly");
  EXPECT_EQ(getHorseSex("F", 4, 1), "mare");
  gLang = Language::japanese;
  EXPECT_EQ(getHorseSex("M", 3, 2) + getHorseSex("F", 3, 2), "mf");
}

TEST(Horses, LongNamesBreakAtABlank) {
  EXPECT_EQ(AdjuctEngName("ABC DEFGH IJKLM NOPQ", 13), (Lines{"ABC DEFGH ", "IJKLM NOPQ"}));
  EXPECT_EQ(AdjuctEngName("ABCDEFGHIJKLMNOPQ", 13), (Lines{"ABCDEFGHIJKLM", "NOPQ"}));
  EXPECT_EQ(AdjuctEngName("ABCDEFGHIJKLM", 13), (Lines{"ABCDEFGHIJKLM", ""}));
}

TEST(Horses, AreAwayUntilTheirRaceHasStarted) {
  const int horse = gHOR.add();
  EXPECT_FALSE(CheckHorseTrain(horse));
  RaceF::gRAICount = 500;
  RaceF::gRAIRacNo = 20;
  const std::tuple<int, int, bool> cases[] = {
      {500, 20, true}, {500, 19, false}, {501, 1, true}, {499, 64, false}, {501, 0, false}};
  for (const auto& [count, slot, away] : cases) {
    gHORTrainRaceCount[horse] = count;
    gHORTrainRaceNo[horse] = slot;
    EXPECT_EQ(CheckHorseTrain(horse), away) << count << "/" << slot;
  }
  EXPECT_FALSE(CheckHorseEat(horse));
}

TEST(Horses, PricesEndWhereTheListsEnd) {
  EXPECT_EQ(getTrainEatCredits(1, 8), 10);
  EXPECT_EQ(getTrainEatCredits(2, 5), 10);
  EXPECT_EQ(getTrainEatCredits(2, 6) + getTrainEatCredits(3, 1) + getTrainEatCredits(1, 9), 0);
  EXPECT_EQ(getItemCreditsDiamond(5), 20);
  EXPECT_EQ(getItemCreditsDiamond(0) + getItemCreditsDiamond(11), 0);
}
