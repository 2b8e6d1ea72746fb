// The tour of the whole game by a player who is far along: what each scene, popup and panel costs, and what an hour of
// play does to the memory. It prints a table of its own:  bench --benchmark_filter=WholeGame
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <string>
#include <utility>
#include <vector>

#include "bench/process.h"
#include "engine/gui/canvas.h"
#include "engine/gui/gui.h"
#include "state/race_run.h"
#include "tests/support/tour.h"

using namespace std::chrono_literals;

namespace {

constexpr double most_gui_ms = 0.3, most_frame_ms = 33, most_open_ms = 400;
constexpr int last_round = 5;  // they are a quarter of an hour apart

template <class Work>
double ms_of(const Work& work) {
  const auto began = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count();
}

// What else runs on the machine hardly moves the median.
template <class Work>
double median_ms(int rounds, const Work& work) {
  std::vector<double> times;
  for (int round = 0; round < rounds; ++round) times.push_back(ms_of(work));
  std::ranges::sort(times);
  return times[times.size() / 2];
}

void draw_frame(Player& player) {
  player.phone->draws_every_frame = true;
  player.phone->frame(0.002f);
  glFinish();
  player.phone->draws_every_frame = false;
}

void two_passes() {
  Canvas::begin();
  for (const bool shown : {false, true}) {
    Gui::begin_pass(shown);
    Scenes::gui();
    Gui::end_pass();
  }
}

void begin(Player& player) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);  // sounds are read and mixed as for a player, but nobody hears them
  player.phone_options.sound = true;
  player.phone_options.output = EngineOptions::offscreen;
  player.log_in(server::far_along);
}

// The time to open is that of all the work from the first tap to the first picture, with the server's. The pauses that
// the game makes on purpose pass on the moved clock, and are not in it.
void every_stop(benchmark::State& state) {
  Player player;
  begin(player);
  double worst_gui = 0, worst_frame = 0, worst_open = 0;
  std::printf("%-28s %14s %10s %10s\n", "", "two passes ms", "frame ms", "open ms");
  for (auto _ : state)
    for (const Stop& stop : tour()) {
      approach(player, stop);
      const double open = ms_of([&] {
        stop.enter(player);
        draw_frame(player);
      });
      player.wait(stop.fills_in);
      Recording::start(false);
      const double frame = median_ms(9, [&] { draw_frame(player); }), gui = median_ms(51, two_passes);
      Recording::start(true);
      player.phone->frame();
      leave(player, stop);
      const bool is_slow = gui > most_gui_ms || frame > most_frame_ms || open > most_open_ms;
      std::printf("%-28s %14.3f %10.1f %10.0f%s\n", std::string(stop.name).c_str(), gui, frame, open,
                  is_slow ? "  too slow" : "");
      worst_gui = std::max(worst_gui, gui);
      worst_frame = std::max(worst_frame, frame);
      worst_open = std::max(worst_open, open);
    }
  state.counters = {{"worst_gui_ms", worst_gui}, {"worst_frame_ms", worst_frame}, {"worst_open_ms", worst_open}};
}

// To draw an hour would take an hour. These frames show all that comes into memory: the first of each scene, and then
// one now and then.
void draw_samples(Phone& phone) {
  phone.after_frame = [&phone, scene = std::string(), frames = 0]() mutable {
    if (std::exchange(scene, shown_scene()) != shown_scene()) frames = 0;
    glFinish();  // as a window does before it shows a frame
    ++frames;
    phone.draws_every_frame = frames <= 2 || frames % 25 == 0;
  };
}

void watch_to_the_finish(Player& player) {
  while (RunV::gRacRunResult[1] == 0) player.wait(1);
}

// Gives back the memory at its end, at home.
double play_round(Player& player, int round) {
  for (const Stop& stop : tour()) {
    if (stop.open == Stop::once && round > 1) continue;
    approach(player, stop);
    stop.enter(player);
    player.wait(stop.fills_in);
    if (round == last_round && stop.scene.starts_with("PlayGround")) watch_to_the_finish(player);
    draw_frame(player);
    leave(player, stop);
  }
  go_home(player);
  draw_frame(player);
  return resident_megabytes();
}

// The stand-in server and the software that draws are in this process too.
void memory_after_an_hour(benchmark::State& state) {
  Player player;
  begin(player);
  draw_samples(*player.phone);
  for (auto _ : state) {
    state.counters["first_round_MB"] = play_round(player, 1);
    for (int round = 2; round <= last_round; ++round) {
      player.jump(15min);
      state.counters["last_round_MB"] = play_round(player, round);
    }
  }
  state.counters["peak_MB"] = peak_megabytes();
}

BENCHMARK(every_stop)->Name("WholeGame/every_stop")->Iterations(1)->Unit(benchmark::kSecond);
BENCHMARK(memory_after_an_hour)->Name("WholeGame/memory")->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
