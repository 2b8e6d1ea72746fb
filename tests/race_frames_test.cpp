// What a frame of a race asks of a cheap phone's graphics, with a full field and the runner's camera open.
#include <gtest/gtest.h>

#include "gallery/made_up_race.h"
#include "gallery/toolkit.h"
#include "race/calendar/courses.h"
#include "state/identity.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "tests/support/draw_counts.h"
#include "tests/support/phone.h"

namespace {

constexpr float step = 0.045f;  // seconds

class RaceFrames : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Lands, RaceFrames, testing::Range(1, land_count + 1));

TEST_P(RaceFrames, AskLittleOfTheGraphics) {
  const int land = GetParam();
  Phone phone({.output = EngineOptions::offscreen, .sound = false, .first_scene = ""});
  Device::set_quality(PubF::gDisplayLevel = 2);
  load_toolkit();
  only_count_draws(true);
  const int distance = calendar::lands[land - 1].routes[1].distance;
  ASSERT_TRUE(show_race({.land = land, .distance = distance, .runners = 20, .spurts = true, .race_class = 8}));
  phone.frame(step);
  phone.frame(step);
  phone.tap(1240, 220);  // opens the camera
  phone.run(1);
  phone.tap(200, 640);  // from ahead, where it sees the field
  for (int frame = 0; !MainF::lRacingFinish; ++frame) {
    if (frame % 20 != 0) {
      Engine::frame_unseen(step);
      continue;
    }
    take_draw_counts();
    phone.frame(step);
    const DrawCounts counts = take_draw_counts();
    const float metres = RunV::gRacRunHor[RunV::gRacRunSortHor[1]] / 100;
    EXPECT_GT(counts.triangles, 5'000) << metres << " m";
    EXPECT_LE(counts.triangles, 150'000) << metres << " m";
    EXPECT_LE(counts.draws, 150) << metres << " m";
  }
}

}  // namespace
