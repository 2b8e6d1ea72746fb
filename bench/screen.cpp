#include "bench/screen.h"

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "bench/stage.h"

namespace {

constexpr float frame_time = 1.f / 60;

void reach_unrecorded(Player& player, void (*reach)(Player&)) {
  player.phone_options.output = EngineOptions::offscreen;
  reach(player);
  Recording::start(false);
  player.phone->draws_every_frame = true;
  for (int i = 0; i < 3; ++i) player.phone->frame(frame_time);  // pictures and letters get to the graphics card
  glFinish();
}

void two_passes(benchmark::State& state, void (*reach)(Player&)) {
  Player player;
  reach_unrecorded(player, reach);
  measure_frames(state, Scenes::gui);
}

void whole_frame(benchmark::State& state, void (*reach)(Player&)) {
  Player player;
  reach_unrecorded(player, reach);
  for (auto _ : state) {
    player.phone->frame(frame_time);
    glFinish();
  }
}

}  // namespace

// With a fixed number of rounds each runs once, and so in a fresh game. The CPU time of a frame is that of all threads.
ScreenBenchmarks::ScreenBenchmarks(const std::string& name, void (*reach)(Player&)) {
  benchmark::RegisterBenchmark((name + "/two_gui_passes").c_str(), two_passes, reach)
      ->Iterations(500)
      ->Unit(benchmark::kMicrosecond);
  benchmark::RegisterBenchmark((name + "/frame_software_drawn").c_str(), whole_frame, reach)
      ->Iterations(40)
      ->MeasureProcessCPUTime()
      ->UseRealTime()
      ->Unit(benchmark::kMillisecond);
}
