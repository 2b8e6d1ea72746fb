// Races as the player sees them: twenty runners through the course's own cameras, on 1280 x 720.
#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <ctime>
#include <glm/geometric.hpp>
#include <utility>
#include <vector>

#include "bench/process.h"
#include "bench/stage.h"
#include "engine/platform/device.h"
#include "engine/world/object.h"
#include "gallery/made_up_race.h"
#include "state/identity.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "tests/support/draw_counts.h"

using namespace RunV;

namespace {

constexpr float step = 0.045f;     // seconds
constexpr bool with_sound = true;  // its songs take memory too

// Milliseconds. What is made on first use is made by the main thread, whose time a busy machine does not stretch.
struct Frame {
  double real = 0, main_thread = 0, all_cores = 0;
  DrawCounts counts{};
  float metres = 0;  // that the leader had run
};

Frame run_frame(bool drawn = true) {
  const auto now = [] {
    return Frame{processor_ms(CLOCK_MONOTONIC), processor_ms(CLOCK_THREAD_CPUTIME_ID),
                 processor_ms(CLOCK_PROCESS_CPUTIME_ID)};
  };
  const Frame began = now();
  take_draw_counts();
  drawn ? Engine::frame(step) : Engine::frame_unseen(step);
  if (drawn) glFinish();
  const Frame ended = now();
  return {ended.real - began.real, ended.main_thread - began.main_thread, ended.all_cores - began.all_cores,
          take_draw_counts(), gRacRunHor[gRacRunSortHor[1]] / 100};
}

// From the tap on the race card to the first frame of the countdown
Frame load(int land, int distance, unsigned seed = 1) {
  show_race({.land = land, .distance = distance, .runners = 20, .spurts = true, .race_class = 8, .international = true},
            seed);
  return run_frame();
}

// Tells when something new comes into the picture: after a cut, a spurt, the start, the replay and the photo.
class Novelty {
 public:
  bool has_come() {
    const Vec3 eye = camera_.position();
    const bool cut = glm::distance(std::exchange(eye_, eye), eye) > 8;
    const std::array<int, 5> events{gRacStatus, gRacMode, gRacRunResult[1], cut_in_.shown(), MainF::lRacingFinish};
    return std::exchange(events_, events) != events || cut;
  }

 private:
  Object camera_ = find_object("Main Camera"), cut_in_ = find_object("RaceSkill_Prefab");
  Vec3 eye_{0};
  std::array<int, 5> events_{};
};

// From the countdown to the winner's photo. Arguments: land, metres, quality, and one in how many frames is drawn; so
// are those that show something new. The median is of the first kind, the worst of all frames.
void whole_race(benchmark::State& state) {
  if (!set_stage(state, with_sound)) return;
  Device::set_quality(PubF::gDisplayLevel = int(state.range(2)));
  state.counters["load_ms"] = load(int(state.range(0)), int(state.range(1))).real;
  std::vector<Frame> sample, all;
  Novelty novelty;
  for (auto _ : state)
    for (int frame = 0, fresh = 0; !MainF::lRacingFinish || fresh > 0; ++frame) {
      const bool sampled = frame % state.range(3) == 0;
      all.push_back(run_frame(sampled || fresh > 0));
      if (sampled) sample.push_back(all.back());
      fresh = novelty.has_come() ? 3 : fresh - 1;
    }
  const auto median = [&](double Frame::*time) {
    std::ranges::sort(sample, {}, time);
    return sample[sample.size() / 2].*time;
  };
  const Frame hitch = std::ranges::max(all, {}, &Frame::main_thread);
  state.counters["median_fps"] = 1000 / median(&Frame::real);
  state.counters["median_cpu_ms"] = median(&Frame::all_cores);
  state.counters["worst_ms"] = std::ranges::max(all, {}, &Frame::real).real;
  state.counters["worst_main_ms"] = hitch.main_thread;
  state.counters["worst_main_at_m"] = std::round(hitch.metres);
  state.counters["peak_MB"] = peak_megabytes();
  const auto most = [&](long DrawCounts::*count) {
    return double(std::ranges::max(all, {}, [&](const Frame& frame) { return frame.counts.*count; }).counts.*count);
  };
  state.counters["most_draws"] = most(&DrawCounts::draws);
  state.counters["most_triangles"] = most(&DrawCounts::triangles);
  state.counters["most_binds"] = most(&DrawCounts::binds);
}

void skip_to_the_straight(benchmark::State& state) {
  if (!set_stage(state, with_sound)) return;
  load(12, 3200);
  while (gRacRunHor[gRacRunSortHor[1]] < 500) Engine::frame_unseen(step);
  run_frame();
  MainF::lLast400 = 1;
  for (auto _ : state) run_frame();
}

// The second and the twentieth are the same race, for what a frame holds of memory depends on what it shows.
void twenty_races(benchmark::State& state) {
  if (!set_stage(state, with_sound)) return;
  unsigned races = 0;
  for (auto _ : state) {
    ++races;
    load(1, 1000, races == 20 ? 2 : races);
    for (int frame = 1; gRacMode == 1; ++frame) run_frame(frame % 200 == 0);
    if (races == 2 || races == 20) state.counters[races == 2 ? "after_2_MB" : "after_20_MB"] = resident_megabytes();
  }
}

void in_real_time(benchmark::internal::Benchmark* run) {
  run->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
}

template <int one_frame_in>
void on_each_course(benchmark::internal::Benchmark* run) {
  constexpr int races[][2] = {{1, 2000},  {2, 1650},  {4, 2000},  {6, 2000},  {8, 2000}, {9, 2400},
                              {10, 1800}, {12, 2000}, {13, 2000}, {14, 1600}, {16, 2000}};
  for (const auto& [land, metres] : races) run->Args({land, metres, 2, one_frame_in});
}

}  // namespace

BENCHMARK(whole_race)->Name("race_scene/course")->Apply(on_each_course<30>)->Apply(in_real_time)->Iterations(1);
BENCHMARK(whole_race)->Name("race_scene/every_frame")->Apply(on_each_course<1>)->Apply(in_real_time)->Iterations(1);
BENCHMARK(whole_race)
    ->Name("race_scene/quality")
    ->ArgsProduct({{1}, {2000}, {1, 2, 3}, {60}})
    ->Apply(in_real_time)
    ->Iterations(1);
BENCHMARK(skip_to_the_straight)->Name("race_scene/skip")->Apply(in_real_time)->Iterations(1);
BENCHMARK(twenty_races)->Name("race_scene/twenty_races")->Apply(in_real_time)->Iterations(20);
