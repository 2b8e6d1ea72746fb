// A race as it is shown: the same race as without a window, with all that happens around it in the scene.
#include <gtest/gtest.h>

#include <glm/geometric.hpp>
#include <set>

#include "engine/world/node.h"
#include "engine/world/object.h"
#include "gallery/toolkit.h"
#include "race/sim/placement.h"
#include "race/sim/replay.h"
#include "state/race_course.h"
#include "state/race_signals.h"
#include "storage/save_data.h"
#include "tests/support/phone.h"
#include "tests/support/race_in_test.h"
#include "ui/base/loading.h"

using namespace RunV;

namespace {

struct RaceScene : testing::Test {
  Phone phone;

  void show(const MadeUpRace& race, unsigned seed = 1) {
    load_toolkit();
    ASSERT_TRUE(show_race(race, seed));
    phone.frame(0.045f);
  }
  static float leader() { return gRacRunHor[gRacRunSortHor[1]] / 100; }
  void run_to(float metres) {
    while (leader() <= metres) phone.frame(0.045f);
  }
  // Without the frames in between
  void leap_to(float metres) {
    RaceEvents nobody;
    while (leader() <= metres - 3) MainF::CalHorsePos(nobody);
    run_to(metres);
  }
  static Object horse(int runner) { return find_object("RaceHorse" + std::to_string(runner)); }
  static Object jockey(int runner) { return find_object("Ridder_Model" + std::to_string(runner)); }
};

auto outcome() {
  return std::tuple(std::vector(gRacRunHor.begin(), gRacRunHor.end()),
                    std::vector(gRacRunVer.begin(), gRacRunVer.end()),
                    std::vector(gRacRunTime.begin(), gRacRunTime.end()), PubF::gRndSeed, PubF::gRndClickSeed);
}

}  // namespace

TEST_F(RaceScene, IsTheRaceThatRunsWithoutAWindowAndShowsItsEndAgain) {
  const MadeUpRace race{.land = 1, .distance = 1000, .runners = 8, .spurts = true};
  show(race, 2);
  SaveDataF::gNeedSaveData = true;
  Scenes::pause();
  EXPECT_FALSE(SaveDataF::gNeedSaveData);
  bool cut_in = false;
  std::set<std::string, std::less<>> seen;
  while (gRacStatus != RaceStatus::finished) {
    phone.frame(0.045f);
    cut_in = cut_in || phone.picture("P_Camera");
    seen.emplace(jockey(gRacRunAIWinner[1]).state());
  }
  const auto shown = outcome();
  EXPECT_TRUE(cut_in);
  EXPECT_FALSE(phone.picture("P_Camera"));
  for (const char* const state : {"RidStandA", "JockeyReady", "RidAddSp03", "Finish20"})
    EXPECT_TRUE(seen.contains(state)) << state;

  const Recorded first = gRacReplay[0];
  phone.frame(0.045f);
  const CoursePoint place = MainF::track_pose(first.hor - 215, first.ver + 41).place;
  EXPECT_LT(glm::distance(horse(1).position(), Vec3(place.x, place.y, place.z)), 0.05f);
  EXPECT_EQ(horse(1).state(), "RaceHSAddSp03");
  CaptureScrF::gCapScreenStatus = 1;  // he takes a picture as it ends
  while (!gRacReplay.empty()) phone.frame(0.045f);
  EXPECT_TRUE(horse(1).shown());
  CaptureScrF::gCapScreenStatus = 0;
  while (!MainF::lRacingFinish) phone.frame(0.045f);
  EXPECT_EQ(PubF::gRndSeed, "");
  EXPECT_FALSE(horse(1).shown());
  EXPECT_FALSE(find_object("WinPointCharacter").shown());

  ASSERT_TRUE(load_card(race, 2));
  RaceEvents nobody;
  run_race(nobody, [] {});
  EXPECT_EQ(outcome(), shown);
}

TEST_F(RaceScene, MovesRunnersAndCameraEvenlyBetweenTheSteps) {
  show({.land = 1, .distance = 1000});
  leap_to(830);
  for (int i = 0; i < 10; ++i) phone.frame(1 / 60.0f);
  for (const Object object : {horse(1), find_object("Main Camera")})
    for (int frame = 0; frame < 8; ++frame) {
      const Vec3 before = object.position();
      phone.frame(1 / 60.0f);
      EXPECT_NEAR(glm::distance(before, object.position()), 0.37f, 0.13f) << object.name();
    }
}

TEST_F(RaceScene, SkipsToTheHomeStraightWithItsLinesAndFollowsTheRunnersWithTheirLean) {
  show({.land = 4, .distance = 1400, .spurts = true, .race_class = 8});
  run_to(1);
  gRacHORFire[1] = 1;  // early: it will be over
  const Object line = find_object("Line 200");
  EXPECT_FALSE(line.shown());
  MainF::lLast400 = 1;
  phone.frame(0.045f);
  EXPECT_NEAR(leader(), gRacRunDistance[4] / 100, 1.5f);
  EXPECT_EQ(MainF::lLast400, 2);
  EXPECT_LT(glm::distance(find_object("Main Camera").position(), horse(gRacRunSortHor[1]).position()), 30);
  EXPECT_TRUE(line.shown());
  phone.frame(0.3f);
  EXPECT_FALSE(phone.picture("P_Camera"));

  show({.land = 4, .distance = 1400});
  leap_to(600);
  run_to(630);
  const Object leaning = horse(gRacRunSortHor[1]);
  EXPECT_NEAR(leaning.angles().z, 4, 1.1f);  // to the left, into the bend
  EXPECT_NEAR(leaning.angles().x, 0, 0.3f);
  EXPECT_FALSE(scene_root().find_optional("Line 200")) << "only the top class has it";
}

TEST_F(RaceScene, EndsTheCutInOfASpurtThatTheSkipLeavesBehind) {
  show({.land = 4, .distance = 1400, .spurts = true});
  run_to(1);
  gRacHORFire[1] = 1;
  while (!phone.picture("P_Camera")) {
    ASSERT_LT(leader(), 400);
    phone.frame(0.045f);
  }
  MainF::lLast400 = 1;
  phone.frame(0.045f);
  phone.frame(0.045f);
  EXPECT_FALSE(phone.picture("P_Camera"));
}

TEST_F(RaceScene, MovesTheRailsOfNakayamaBetweenTheTwoRounds) {
  show({.land = 16, .distance = 3200, .runners = 7});
  const auto standing = [] {
    std::set<std::string, std::less<>> rails;  // by the part that they lie on
    for (const Node& node : Node::all)
      if (node.name.starts_with("Rail ") && find_object(node.name).shown()) rails.insert(node.name);
    return rails;
  };
  leap_to(1195);
  using Rails = std::set<std::string, std::less<>>;
  EXPECT_EQ(standing(), (Rails{"Rail 11 at 22", "Rail 16", "Rail 26 at 15", "Rail 3", "Rail 8"}));
  run_to(1200);
  EXPECT_EQ(standing(), (Rails{"Rail 11 at 22", "Rail 26", "Rail 26 at 15"}));
}

// What a land lacks is a fault, and fails the test. In fields of 1 to 7 runners the gate stands alike.
TEST_F(RaceScene, HasItsGateByTheStallsOnEveryLand) {
  for (int land = 1; land <= land_count; ++land) {
    const int runners = land % 7 + 1;
    show({.land = land, .distance = calendar::lands[land - 1].routes[0].distance, .runners = runners, .weather = 3});
    phone.frame();
    const float metres = 0.96f * float(7 - runners);  // from the last runner's stall to the seventh, where his nose is
    const Vec3 nose = horse(runners).position() + horse(runners).forward() * 2.15f;
    EXPECT_NEAR(glm::distance(find_object("Gate").position(), nose), metres, 0.1f) << land;
    EXPECT_TRUE(find_object("Rain Particle").shown());
  }
}

TEST_F(RaceScene, LetsTheOwnedWinnerOfAnInternationalRaceCheerAndStandForThePhoto) {
  show({.land = 10, .distance = 1000, .runners = 2, .race_class = 8, .international = true});
  const int winner = gRacRunAIWinner[1];
  gRacUserID[winner] = 7;
  gRacRunAIWinnerDis[winner] += 900;
  gRacRunWinDistance[2] += 900;
  leap_to(850);
  run_to(1000);
  EXPECT_EQ(jockey(winner).state(), "Finish26");
  while (!MainF::lRacingFinish) phone.frame(0.045f);
  EXPECT_TRUE(find_object("WinPointCharacter").shown());
  EXPECT_FALSE(find_object("Line 0").shown());
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "");
}
