// What a frame of a race asks of a cheap phone's graphics, with a full field on the courses that show most.
#include <gtest/gtest.h>

#include "gallery/made_up_race.h"
#include "gallery/toolkit.h"
#include "state/identity.h"
#include "state/race_run.h"
#include "tests/support/draw_counts.h"
#include "tests/support/phone.h"

namespace {

constexpr float step = 0.045f;  // seconds

class RaceFrames : public testing::TestWithParam<std::pair<int, int>> {};
INSTANTIATE_TEST_SUITE_P(Courses, RaceFrames,
                         testing::ValuesIn(std::vector<std::pair<int, int>>{{7, 1600}, {10, 1600}, {16, 2500}}));

TEST_P(RaceFrames, AskLittleOfTheGraphics) {
  const auto [land, distance] = GetParam();
  Phone phone({.output = EngineOptions::offscreen, .sound = false, .first_scene = ""});
  Device::set_quality(PubF::gDisplayLevel = 2);
  load_toolkit();
  ASSERT_TRUE(show_race({.land = land, .distance = distance, .runners = 20, .spurts = true}));
  phone.frame(step);
  for (float metres = 0; metres < float(distance); metres += 249) {
    while (RunV::gRacRunHor[RunV::gRacRunSortHor[1]] < metres * 100) Engine::frame_unseen(step);
    take_draw_counts();
    phone.frame(step);
    const DrawCounts counts = take_draw_counts();
    EXPECT_GT(counts.triangles, 10'000) << metres << " m";
    EXPECT_LE(counts.triangles, 150'000) << metres << " m";
    EXPECT_LE(counts.draws, 150) << metres << " m";
  }
}

}  // namespace
