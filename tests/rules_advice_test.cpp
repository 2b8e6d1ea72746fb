// The trainer's advice, and the test for a race skill.
#include <gtest/gtest.h>

#include <functional>

#include "rules/advice.h"
#include "rules/horses.h"
#include "rules/skill_launch.h"
#include "state/entry_choice.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "text/labels.h"
#include "text/language.h"

using namespace PubF;
using namespace MainScrF;

namespace {

// In row 1 and selected: it wants for nothing, and has neither trained nor eaten.
void stable_finished_horse() {
  gHOR.clear();
  gSelectHorseNo = gHOR.add();
  gHORSpeedPer[1] = gHORPower[1] = gHORFit[1] = 100;
  gHORAllowTrain[1] = gHORDrink[1] = 6;
  gHORWeight[1] = 1050, gHORBWeight1[1] = 1040, gHORBWeight2[1] = 1060;
  gHORMinDistance[1] = 1200, gHORMaxDistance[1] = 1600;
  gHORAge[1] = 3, gHORPeriod[1] = "21260", gHORRunningMethod[1] = "2", gHORTrainList[1] = "DDDDDDDDDD5";
  gHORMaxSkillPoint[1] = 800;
  for (int skill = 1; skill <= 12; ++skill) skill_levels(skill)[1] = 30;
  RaceF::gRAICount = 100, RaceF::gRAIRacNo = 7;
  gNewUser = 0;
}
void feed() { gHOREatRaceCount[1] = 100, gHOREatRaceNo[1] = 7; }
void train() { gHORTrainRaceCount[1] = 100, gHORTrainRaceNo[1] = 7; }

}  // namespace

TEST(Advice, IsThatOfTheFirstRuleThatApplies) {
  gLang = Language::english;
  TxtF::Init_Language();
  const struct {
    std::function<void()> change;
    std::array<int, 4> advised;
    int word;
  } cases[] = {
      {[] {}, {}, 5},
      {[] { gHORAge[1] = 12; }, {}, 6},
      {[] { gHORAge[1] = 12, gHORSpeedPer[1] = gHORPower[1] = gHORFit[1] = 60; }, {}, 6},
      {[] { gHORWeight[1] = 1061; }, {}, 2},
      {[] { feed(), train(), gHORDrink[1] = 0; }, {}, 11},
      {[] { train(), gHORTrainList[1] = "H", gHORDrink[1] = 0; }, {}, 9},
      {[] { gHORRegisterRaceCount[1] = 99, gHORRegisterRaceNo[1] = 1; }, {}, 10},
      {[] { gHORDrink[1] = gHORAllowTrain[1] = 0; }, {0, 0, 3, 9}, 3},
      {[] { gHORDrink[1] = 0, gHORWeight[1] = 1040; }, {0, 0, 4, 9}, 3},
      {[] { gHORAllowTrain[1] = 0, gHORFit[1] = 99; }, {0, 0, 2, 8}, 4},
      {[] { gHORAllowTrain[1] = 0, gHORWeight[1] = 1040; }, {0, 0, 1, 7}, 4},
      {[] { gHORAllowTrain[1] = 1, gHORFit[1] = 99; }, {1, 0, 0, 12}, 8},
      {[] { gHORPower[1] = 99; }, {1, 0, 0, 11}, 8},
      {[] { gHORSpeedPer[1] = 99; }, {1, 0, 0, 10}, 8},
      {[] { feed(), gHORSpeedPer[1] = 99, gHORDrink[1] = 0; }, {1, 0, 0, 0}, 8},
      {[] { gHORSpeedPer[1] = gHORPower[1] = gHORFit[1] = 99; }, {1, 2, 0, 0}, 8},
      {[] { gHORSpeedPer[1] = gHORPower[1] = 99, gHORSkill9[1] = 29; }, {7, 0, 0, 0}, 8},
      {[] { gHORSkill4[1] = 3, gHORSkill5[1] = 29, gHORSkill1[1] = 0; }, {2, 0, 0, 0}, 5},
      {[] { gHORSkill4[1] = 3; }, {}, 5},
      {[] { gHORSkill4[1] = gHORSkill5[1] = gHORSkill7[1] = gHORSkill8[1] = 9; }, {}, 5},
      {[] { gHORSkill1[1] = gHORSkill2[1] = 29; }, {3, 0, 0, 12}, 5},
      {[] { gHORSkill1[1] = gHORSkill2[1] = 29, gHORRunningMethod[1] = "3"; }, {4, 0, 0, 12}, 5},
      {[] { gHORSkill7[1] = 29, gHORSkill8[1] = gHORSkill6[1] = 1; }, {8, 0, 0, 0}, 5},
      {[] { gHORSkill6[1] = gHORSkill9[1] = 29; }, {6, 0, 0, 0}, 5},
      {[] { gHORSkill6[1] = 29, gHORCurSkillPoint[1] = 800; }, {}, 5},
      {[] { train(), gHORSkill6[1] = 29, gHORWeight[1] = 1039; }, {0, 0, 1, 7}, 1},
      {[] { gHORWeight[1] = 1040; }, {}, 5},
      {[] { gHORWeight[1] = 1040, gHORAllowTrain[1] = 5; }, {0, 0, 1, 7}, 5},
      {[] { gHORSkill6[1] = 29, gHORAllowTrain[1] = 5; }, {0, 0, 2, 8}, 5},
      {[] { gHORDrink[1] = 0, gNewUser = 1074; }, {1, 0, 0, 0}, 3},
      {[] { gHORFit[1] = 99, gNewUser = 2002; }, {0, 0, 1, 0}, 8},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    stable_finished_horse();
    one.change();
    getTips(1);
    getTips(2);  // there is no such horse
    EXPECT_EQ((std::array{gTips_TrainNo1[1], gTips_TrainNo2[1], gTips_EatNo1[1], gTips_EatNo2[1]}), one.advised);
    EXPECT_EQ(gTips_Desc, std::string(TxtF::Horse_Tips[one.word]));
  }
}

TEST(SkillLaunch, AsksMoreWithEachType) {
  using namespace RaceF;
  using namespace HorseListF;
  const struct {
    std::function<void()> change;
    std::string_view passes;  // of the types 1 to 4
  } cases[] = {
      {[] {}, "1234"},
      {[] { gHORFit[1] = 99; }, ""},
      {[] { gHORTrainList[1] = "D4"; }, ""},
      {[] { gHORSkill1[1] = 29; }, ""},
      {[] { gHORSkill1[1] = 29, gHORRunningMethod[1] = ""; }, "1234"},
      {[] { gRaceDistance[1][5] = 2000; }, "1"},
      {[] { gRaceGround[1][5] = 3; }, "1"},
      {[] { gRaceGround[1][5] = 2, gHORSkill5[1] = 29; }, "1"},
      {[] { gHORSkill10[1] = gHORSkill7[1] = 20; }, "1"},
      {[] { gHORSkill10[1] = gHORSkill7[1] = 20, gRaceObliqueLevel[1][5] = 1; }, "1234"},
      {[] { gHORSkill10[1] = gHORSkill7[1] = 20, gRaceLeftRightTurn[1][5] = 2; }, "1234"},
      {[] { gSelectJockeyMatchPer = 49; }, "123"},
      {[] { gSelectJockeyTick = 1; }, "123"},
      {[] { gHOR.clear(); }, ""},
  };
  for (const auto& one : cases) {
    stable_finished_horse();
    gUserRegion = gRaceGround[1][5] = gRaceLeftRightTurn[1][5] = 1;
    gRaceDistance[1][5] = 1650, gRaceObliqueLevel[1][5] = 0;
    gSelectJockeyTick = 2, gSelectJockeyMatchPer = 50;
    one.change();
    std::string passes;
    for (int type = 1; type <= 4; ++type)
      if (SkillLaunchF::CheckSkillLaunch(type, 5, 2, 50)) passes += CStr(type);
    EXPECT_EQ(passes, one.passes) << &one - cases;
    EXPECT_FALSE(SkillLaunchF::CheckSkillLaunch(3, 5));
  }
}
