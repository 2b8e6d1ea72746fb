// The fullest overlay of a race: 20 runners with long names, and a row full of bets. Two passes, as in a frame.
#include "bench/stage.h"
#include "gallery/made_up_race.h"
#include "panels/runner_looks.h"
#include "race/scene/overlay.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;

namespace {

void race_overlay(benchmark::State& state) {
  if (!set_stage(state)) return;
  start_race({.land = 1, .distance = 2400, .runners = 20}, 1);
  gRacMode = 1;
  gRacStatus = RaceStatus::running;
  gRacLastDistance.fill(200000);
  for (int runner = 1; runner <= 20; ++runner) {
    gRacRunSortHor[runner] = runner;
    // The order of the runners is that of their numbers, so the distances must fall with them: the
    // first has run 99850 and the twentieth 97000.
    gRacRunHor[runner] = 100000 - 150 * runner;
  }
  for (const Selection on : Selections(Pool::forecast, 20)) RaceCardF::gBetConfirmCredits.at(Pool::forecast, on) = 1;

  Presentation shown;
  RaceSound sound;
  RaceOverlay overlay(shown, sound);
  // Done ahead of the measuring, so that loading is not part of a frame's time.
  overlay.LoadPrivateTexture();
  measure_frames(state, [&] { overlay.draw(); });
  // The bets are global and would otherwise stay after the benchmark.
  RaceCardF::gBetConfirmCredits = {};
}
BENCHMARK(race_overlay)->Unit(benchmark::kMicrosecond);

void shirts_of_a_field(benchmark::State& state) {
  if (!set_stage(state)) return;
  fill_card({.land = 1, .distance = 2400, .runners = 20}, 1);
  for (auto _ : state) {
    // Forgets the looks in every round, so that the shirts are made again and not just handed out
    // a second time.
    forget_runner_looks();
    for (int runner = 1; runner <= 20; ++runner) benchmark::DoNotOptimize(runner_shirt(runner));
  }
}
BENCHMARK(shirts_of_a_field)->Unit(benchmark::kMillisecond);

}  // namespace
