// The racecourses: every race that the calendar knows finds its way, and is run to its end on it.
#include <gtest/gtest.h>

#include <cmath>

#include "race/sim/placement.h"
#include "race/sim/racecourse.h"
#include "race/sim/runners.h"
#include "state/race_course.h"
#include "tests/support/race_in_test.h"

using namespace RunV;

namespace {

float apart(const CoursePoint& a, const CoursePoint& b) { return std::hypot(a.x - b.x, a.z - b.z); }

void expect_marks_in_order() {
  EXPECT_LT(gRacRunDistance[3], gRacControlLFStart);
  EXPECT_LT(gRacControlLFStart, gRacControlLFEnd);
  EXPECT_EQ(gRacControlLFEnd, gRacRunDistance[4]);
  EXPECT_LT(gRacRunDistance[4], gRacLastDistance[1]);
}

// One walks from the start to 200 m behind the post, further than runners come, and on one course further than its
// route leads: there are no gaps, no jumps and no corners.
void expect_a_smooth_way(int distance) {
  ASSERT_LE(MainF::gTrackPointDistance[1], 0) << "its route is too short";
  ASSERT_EQ(MainF::gTrackCenter[1], 0) << "the gate needs a straight";
  CoursePose here = MainF::track_pose(0, 0);
  for (int metre = 1; metre <= distance + 200; ++metre) {
    const CoursePose next = MainF::track_pose(float(metre) * 100, 0);
    const float step = apart(here.place, next.place);
    ASSERT_TRUE(step > 0.85f && step < 1.25f) << step << " m at " << metre;
    ASSERT_LT(std::abs(std::remainder(next.angles.y - here.angles.y, 360.f)), 0.8f) << "at " << metre;
    here = next;
  }
}

class EachLand : public testing::TestWithParam<int> {};

}  // namespace

TEST_P(EachLand, RunsItsRaces) {
  const int land = GetParam();
  RaceEvents nobody;
  for (const auto& [distance, bends] : calendar::lands[land - 1].routes) {
    if (!distance) continue;
    SCOPED_TRACE(testing::Message() << distance << " m");
    ASSERT_TRUE(load_card({land, distance, 8, bends}, unsigned(land * 10000 + distance)))
        << "race/sim/tracks.cpp has no route of this length";
    expect_marks_in_order();
    expect_a_smooth_way(distance);
    run_race(nobody, [] {});
    EXPECT_EQ(gRacRunResult[1], gRacRunAIWinner[1]);
    for (int i = 1; i <= gNoofRacingHorse; ++i) EXPECT_GT(gRacRunTime[i], 0) << "runner " << i << " did not finish";
  }
}
INSTANTIATE_TEST_SUITE_P(Course, EachLand, testing::Range(1, land_count + 1));

TEST(Course, IsMeasuredFromItsMarkers) {
  gRacLand = 1;
  gRacDistance = 1200;
  CourseMarkers markers;
  markers.points[1].place = {10, 5, 20};
  markers.points[7].place = {10, 5, 30};
  markers.points[4] = {{0, 0, 50}, {0, 90, 0}};
  markers.points[2].angles.y = 180;
  for (const auto& [turn, angle] : {std::pair{1, 90.f}, {2, 270.f}}) {
    RaceCardF::gCur_RaceLeftRightTurn = turn;
    MainF::Init_TrackPoint(markers);
    EXPECT_EQ(RacecourceF::gPart_Distance[1], 1000);
    EXPECT_FLOAT_EQ(RacecourceF::gPart_Distance[4], angle / 360 * 2 * 50 * gPI * 100);
    EXPECT_EQ(RacecourceF::gPart_Center[4], 1);
  }
}

TEST(Course, PlacesRunnersAndMarks) {
  struct Case {
    int land, distance, bends;
    float first_stall, last_stall;
    float marks[4];
  };
  const Case cases[] = {{1, 1000, 0, 1400, 3224, {20000, 40000, 20000, 55000}},
                        {1, 1200, 1, 200, 2024, {20000, 40000, 40000, 75000}},
                        {4, 1400, 1, 50, 2025, {20000, 40000, 39504.43f, 86000}},
                        {12, 1200, 0, 450, 2274, {20000, 50000, 40674.04f, 59000}},
                        {13, 2000, 2, 50, 2034, {20000, 40000, 96391.3f, 146000}},
                        {16, 1800, 2, 50, 2044, {20000, 40000, 104261.3f, 144000}}};
  for (const Case& c : cases) {
    SCOPED_TRACE(testing::Message() << "land " << c.land << ", " << c.distance << " m");
    ASSERT_TRUE(load_card({c.land, c.distance, 20, c.bends}, 1));
    EXPECT_EQ(gRacRunVer[1], c.first_stall);
    EXPECT_EQ(gRacRunVer[20], c.last_stall);
    for (int i = 1; i <= 4; ++i) EXPECT_NEAR(gRacRunDistance[i], c.marks[i - 1], 1);
  }
}

TEST(Course, LosesItsGateBeforeRunnersComeByAgain) {
  struct Case {
    int land, distance;
    float until;  // 0: it stays
  };
  for (const Case& c : {Case{1, 2000, 40000}, {1, 1200, 80000}, {4, 2000, 160000}, {4, 2400, 40000}, {9, 2400, 0}}) {
    ASSERT_TRUE(load_card({c.land, c.distance, 3}, 1));
    gRacRunSortHor[1] = 2;
    for (const float at : {c.until, c.until + 1}) {
      gRacRunHor[2] = at;
      gGateOpen = true;
      EXPECT_EQ(RacecourceF::SetGateHide(), c.until > 0 && at > c.until)
          << c.land << ", " << c.distance << " m at " << at;
      gGateOpen = false;
      EXPECT_FALSE(RacecourceF::SetGateHide());
    }
  }
}

TEST(Course, OfSixBendsRisesAndTurns) {
  ASSERT_TRUE(load_card({2, 1650, 3, 3}, 1));
  const float finish = 165000;
  EXPECT_FLOAT_EQ(gRacRunDistance[4], finish - 30306.4f);
  EXPECT_FLOAT_EQ(gRacRunDistance[3], finish - 30306.4f - 26439.65f);
  const auto bend = [](float at) {
    gRacRunHor[1] = at;
    return RacecourceF::CheckisRound(1);
  };
  EXPECT_TRUE(bend(gRacRunDistance[3]));
  EXPECT_FALSE(bend(gRacRunDistance[4]));
  EXPECT_FALSE(bend(finish + 1088));
  EXPECT_TRUE(bend(finish + 1090));
  EXPECT_FLOAT_EQ(MainF::track_pose(finish, 0).place.y, -0.05364258f);
  EXPECT_NEAR(MainF::track_pose(finish - 120685, 0).place.y, 2.635f, 0.01f);
}

// A straight of 100 m, then a bend of 90 degrees around a point 50 m aside
TEST(Course, PlacesARunnerOnStraightAndBend) {
  ASSERT_TRUE(load_card({1, 1200, 2}, 1));
  CourseMarkers& markers = MainF::gMarkers;
  markers.points[1] = {{0, 0, 0}, {0, 0, 0}};
  markers.points[2] = {{100, 0, 0}, {0, 0, 0}};
  gNoofRacingHorse = 1;
  for (const int turn : {1, 2}) {
    const float outward = turn == 1 ? 1.f : -1.f;
    MainF::gTrack_LeftRight = turn;
    markers.points[3] = {{150, 0, -50 * outward}, {0, turn == 1 ? 90.f : 270.f, 0}};
    markers.centres[1] = {100, 0, -50 * outward};
    MainF::gTrackSeq.fill(0);
    for (int e = 1; e <= 3; ++e) {
      MainF::gTrackSeq[e] = e;
      MainF::gTrackCenter[e] = e == 2;
      MainF::gTrackPointDistance[e] = float(e - 1) * 10000;
    }
    PubF::gTimeElapsed = 100;
    MainF::stand_upright();
    gRacRunVer[1] = gRacRunTempVer[1] = 0;
    gRacRunHor[1] = 5000;
    MainF::CalActualHorPosition_New(1);
    const CoursePose& runner = MainF::lHorsePos[1];
    EXPECT_NEAR(runner.place.x, 47.85f, 0.001f);
    EXPECT_NEAR(runner.place.z, 0.41f * outward, 0.001f);
    EXPECT_EQ(runner.angles.z, 0);

    const CoursePose middle = MainF::track_pose(15000, 0);
    EXPECT_NEAR(std::remainder(middle.angles.y - 45 * outward, 360.f), 0, 0.001f);
    EXPECT_NEAR(middle.place.x, 100 + 50 * std::sqrt(0.5f), 0.001f);
    EXPECT_NEAR(middle.place.z, (50 * std::sqrt(0.5f) - 50) * outward, 0.001f);

    gRacRunHor[1] = 15000;  // he leans into it, 10 degrees a second and at most 4
    for (const float lean : {1.f, 2.f, 3.f, 4.f, 4.f}) {
      MainF::CalActualHorPosition_New(1);
      EXPECT_NEAR(runner.angles.z, -lean * outward, 0.001f);
    }
  }
}

TEST(Course, LetsARunnerWobbleAfterABump) {
  ASSERT_TRUE(load_card({1, 1200, 2}, 1));
  PubF::gTimeElapsed = 10;
  gRacRunLeftBoom[1] = 2;
  for (const float roll : {0.4f, 0.8f, 1.f, 0.6f, 0.2f, 0.f, 0.f}) {
    MainF::CalActualHorPosition_New(1);
    EXPECT_NEAR(MainF::lHorsePos[1].angles.z, -roll, 0.001f);
  }
  EXPECT_EQ(gRacRunLeftBoom[1], 0);
}
