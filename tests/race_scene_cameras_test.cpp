// The main camera of a race: how the rig plays a plan, and that every plan keeps the field in the picture.
#include <gtest/gtest.h>

#include <cmath>
#include <glm/geometric.hpp>

#include "engine/world/rotation.h"
#include "race/scene/camera_rig.h"
#include "race/sim/placement.h"
#include "tests/support/race_in_test.h"

using namespace RunV;
using namespace marks;

namespace {

constexpr Vec3 usual{0, 0, 0};

Subject leader_at(float metres, float from_rail = 300) { return {metres * 100, from_rail, {}}; }

float distance_of(const CameraView& view) { return glm::distance(view.eye, view.aim); }

bool shows(const CameraView& view, const CoursePoint& point) {
  const Vec3 seen = glm::inverse(rotation_of(view.angles)) * glm::dvec3(Vec3(point.x, point.y + 1, point.z) - view.eye);
  const float high = std::tan(glm::radians(view.field_of_view / 2)) * seen.z;
  return std::abs(seen.y) < high && std::abs(seen.x) < high * 16 / 9;
}

}  // namespace

TEST(RaceCameras, GlideInThreeTimesTheShotsSecondsAndStandStillBehindTheFinish) {
  ASSERT_TRUE(load_card({1, 1200}, 1));
  const Shot shots[] = {{every, 1, start(0), 2000, 0, 0, 12, 0, Shot::leader, usual},
                        {every, 2, start(200), 5000, 0, 0, 12, 1, Shot::leader, usual},
                        {every, 2, finish(0), 2000, 0, 0, 20, 1, Shot::leader, usual},
                        {every, 3, finish(100), 9000, 0, 0, 30, 0, Shot::leader, usual}};
  const CameraPlan plan{{100000, 10000, 30000}, 1000, 1650, shots};
  CameraRig rig(plan);
  const auto film = [&](float metres, float ms) {
    rig.follow(leader_at(metres), ms);
    return rig.view(leader_at(metres));
  };
  EXPECT_NEAR(distance_of(film(0, 16)), 20, 0.01);
  EXPECT_NEAR(distance_of(film(1, 1000)), 30, 0.01);
  EXPECT_NEAR(distance_of(film(200, 5000)), 50, 0.01);
  // The same number again: at the speeds of the shot before, and what stood still then stands still now.
  const CameraView last = film(1200, 1000);
  EXPECT_NEAR(distance_of(last), 40, 0.01);
  EXPECT_EQ(last.field_of_view, 12);
  EXPECT_EQ(film(1201, 1000).eye, last.eye);
}

TEST(RaceCameras, LayAShotOverOneThatDoesNotHoldAndKeepItsAnchor) {
  ASSERT_TRUE(load_card({1, 1200}, 1));
  const CoursePoint aim = MainF::track_pose(50000, 300).place;
  const Vec3 on_aim = Vec3(aim.x, aim.y, aim.z) * 100.0f;
  const Shot shots[] = {{every, 1, start(450), 1000, 0, 0, 12, 0, Shot::leader, {0, 1e7f, 0}, at_least<2000>},
                        {every, 2, start(450), 3000, 0, 0, 15, 0, Shot::leader, usual},
                        {every, 3, finish(0), 3000, 0, 0, 15, 0, Shot::leader, on_aim}};
  const CameraPlan plan{{100000, 0, 30000}, 1000, 1650, shots};
  CameraRig rig(plan);
  rig.follow(leader_at(400), 16);
  const Vec3 eye = rig.view(leader_at(400)).eye;
  EXPECT_NEAR(eye.y, 30, 0.1);  // from above, as the first shot's anchor says, and as far as the second says
  rig.follow(leader_at(500), 16);
  EXPECT_EQ(rig.view(leader_at(500)).eye, eye);  // an anchor on the very point does not lose the camera
}

TEST(RaceCameras, MoveAcrossTheTrackAtTwoMetresASecond) {
  ASSERT_TRUE(load_card({1, 1200}, 1));
  CameraRig rig(camera_plan(1));
  const struct {
    float metres, from_rail, ms;
    CameraRig::Jump jump;
    float aimed;
  } frames[] = {{0, 150, 16, {}, 150},
                {100, 900, 1000, {}, 150},  // not in the first 100 m
                {101, 900, 1000, {}, 350},
                {800, 100, 1000, {}, 550},  // into the window of the straight, away from the leader
                {801, 2000, 16, CameraRig::Jump::skip, 1650},
                {802, 0, 9000, {}, 1000}};
  for (const auto& [metres, from_rail, ms, jump, aimed] : frames) {
    rig.follow(leader_at(metres, from_rail), ms, jump);
    EXPECT_FLOAT_EQ(rig.aim_from_rail(), aimed) << metres;
  }
}

TEST(RaceCameras, TurnOnlyWhenAShotShowsNobodyAndThenToTheNearest) {
  const CameraView view{.eye = {0, 1.4f, 0}, .field_of_view = 15};
  const Vec3 middle{-20, 0, 50}, leader{40, 0, 50}, in_view{4, 1, 50}, just_out{-13, 0, 50};
  EXPECT_EQ(turn_to_runners(view, std::vector{leader, in_view}, middle), Vec3(0));
  EXPECT_NEAR(turn_to_runners(view, std::vector{leader, just_out}, middle).y, -7, 1);
  EXPECT_GT(turn_to_leader(view, leader, middle).y, 20);
}

TEST(RaceCameras, HoldTheLeaderAndOneWhoRunsWithHimWhereThePictureHasRoomForBoth) {
  CameraView view{.eye = {0, 1.4f, 0}, .field_of_view = 15};
  const Vec3 leader{0, 0, 50}, beside{4, 0, 50}, chaser{-14, 0, 50}, far_behind{-40, 0, 50};
  const auto turned = [&](const std::vector<Vec3>& runners) { return turn_to_company(view, runners, Vec3(0)).y; };
  EXPECT_EQ(turned({leader, beside}), 0);
  EXPECT_NEAR(turned({leader, far_behind, chaser}), -5, 1);
  EXPECT_EQ(turned({leader, far_behind}), 0);
  view.shape = 1;  // on a narrower screen he would be lost
  EXPECT_EQ(turned({leader, chaser}), 0);
}

TEST(RaceCameras, TiltUpOnlyForRunnersUnderTheMinimapAndKeepTheLowestInSight) {
  const CameraView view{.eye = {0, 10, 0}, .angles = {10, 0, 0}, .field_of_view = 15};
  const Vec3 middle{0, 0, 55}, far{0, 0, 110}, far_aside{60, 0, 110}, near{0, 0, 40};
  EXPECT_EQ(tilt_to_field(view, std::vector{middle, far_aside}).x, 0);
  EXPECT_LT(tilt_to_field(view, std::vector{middle, far}).x, -1);
  EXPECT_EQ(tilt_to_field(view, std::vector{near, far}).x, 0);
}

// With a small field, which is the easiest to lose.
TEST(RaceCameras, KeepRunnersInThePictureOfEveryRace) {
  RaceEvents nobody;
  for (int land = 1; land <= land_count; ++land)
    for (const calendar::Route& route : calendar::lands[land - 1].routes) {
      if (!route.distance) continue;
      ASSERT_TRUE(load_card({land, route.distance, 7}, 1));
      CameraRig rig(camera_plan(land));
      int blind = 0, longest = 0, shot = 0;
      float lowest = 1e9f;
      const auto film = [&] {
        const int front = std::max(gRacRunSortHor[1], 1);
        if (gRacTotalTime % 200 != 0 || finish(0).passed_at(gRacRunHor[front])) return;
        std::vector<Vec3> runners;
        for (int i = 1; i <= gNoofRacingHorse; ++i) {
          MainF::CalActualHorPosition_New(i);
          const auto [x, y, z] = MainF::lHorsePos[i].place;
          runners.emplace(i == front ? runners.begin() : runners.end(), x, y, z);
        }
        const CoursePoint middle = MainF::CalAllHorsePos();
        const Subject subject{gRacRunHor[front], gRacRunVer[front], {middle.x, middle.y, middle.z}};
        rig.follow(subject, 4 * 45);
        const CameraView view = rig.view(subject, runners);
        lowest = std::min(lowest, view.eye.y - view.aim.y);
        bool seen = false;
        for (int i = 1; i <= gNoofRacingHorse; ++i) seen = seen || shows(view, MainF::lHorsePos[i].place);
        blind = seen ? 0 : blind + 1;
        if (blind > longest) shot = rig.shot();
        longest = std::max(longest, blind);
      };
      run_race(nobody, film);
      EXPECT_EQ(longest, 0) << "land " << land << ", " << route.distance << " m, shot " << shot;
      EXPECT_GT(lowest, 0.1f) << "land " << land << ", " << route.distance << " m";
    }
}
