// Races as the player sees them: twenty runners through the course's own cameras, on 1280 x 720.
#include <GLES3/gl3.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <vector>

#include "bench/process.h"
#include "bench/stage.h"
#include "engine/platform/device.h"
#include "gallery/made_up_race.h"
#include "state/identity.h"
#include "state/race_run.h"

using namespace RunV;

namespace {

constexpr float step = 0.045f;  // seconds

double frame_ms() {
  const auto began = std::chrono::steady_clock::now();
  Engine::frame(step);
  glFinish();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count();
}

// From the tap on the race card to the first frame of the countdown
double load_ms(int land, int distance, unsigned seed = 1) {
  show_race({.land = land, .distance = distance, .runners = 20, .spurts = true, .race_class = 8}, seed);
  return frame_ms();
}

// Arguments: land, metres, quality, and how many steps it takes for one to be drawn.
void whole_race(benchmark::State& state) {
  if (!set_stage(state)) return;
  Device::set_quality(PubF::gDisplayLevel = int(state.range(2)));
  state.counters["load_ms"] = load_ms(int(state.range(0)), int(state.range(1)));
  std::vector<double> frames;
  std::clock_t processor = 0;  // of all cores
  for (auto _ : state)
    while (gRacMode == 1) {
      processor -= std::clock();
      frames.push_back(frame_ms());
      processor += std::clock();
      for (int i = 1; i < state.range(3); ++i) Engine::frame_unseen(step);
    }
  std::ranges::sort(frames);
  state.counters["cpu_ms_a_frame"] = 1000.0 * double(processor) / CLOCKS_PER_SEC / double(frames.size());
  state.counters["median_fps"] = 1000 / frames[frames.size() / 2];
  state.counters["worst_ms"] = frames.back();
  state.counters["resident_MB"] = resident_megabytes();
}

void skip_to_the_straight(benchmark::State& state) {
  if (!set_stage(state)) return;
  load_ms(12, 3200);
  while (gRacRunHor[gRacRunSortHor[1]] < 500) Engine::frame_unseen(step);
  frame_ms();
  MainF::lLast400 = 1;
  for (auto _ : state) frame_ms();
}

void twenty_races(benchmark::State& state) {
  if (!set_stage(state)) return;
  unsigned races = 0;
  for (auto _ : state) {
    load_ms(1, 1000, ++races);
    for (int frame = 1; gRacMode == 1; ++frame) {
      Engine::frame_unseen(step);
      if (frame % 100 == 0) frame_ms();
    }
    if (races != 2 && races != 20) continue;
    // Free memory is given back every few seconds of drawing: the least over such a time is what is really held.
    double least = resident_megabytes();
    for (int frame = 0; frame < 130; ++frame) {
      frame_ms();
      least = std::min(least, resident_megabytes());
    }
    state.counters[races == 2 ? "after_2_MB" : "after_20_MB"] = least;
  }
}

void in_real_time(benchmark::internal::Benchmark* run) {
  run->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
}

void on_each_course(benchmark::internal::Benchmark* run) {
  constexpr int races[][2] = {{1, 2000},  {2, 1650},  {4, 2000},  {6, 2000},  {8, 2000}, {9, 2400},
                              {10, 1800}, {12, 2000}, {13, 2000}, {14, 1600}, {16, 2000}};
  for (const auto& [land, metres] : races) run->Args({land, metres, 2, 1});
}

}  // namespace

BENCHMARK(whole_race)->Name("race_scene/course")->Apply(on_each_course)->Apply(in_real_time)->Iterations(1);
BENCHMARK(whole_race)
    ->Name("race_scene/quality")
    ->ArgsProduct({{1}, {2000}, {1, 2, 3}, {20}})
    ->Apply(in_real_time)
    ->Iterations(1);
BENCHMARK(skip_to_the_straight)->Name("race_scene/skip")->Apply(in_real_time)->Iterations(1);
BENCHMARK(twenty_races)->Name("race_scene/twenty_races")->Apply(in_real_time)->Iterations(20);
