// How long a player waits: for the first frame, and from his tap on it to home. All is drawn, and the sounds are on.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <cstdlib>

#include "bench/process.h"
#include "state/identity.h"
#include "storage/save_data.h"
#include "tests/support/full_stable.h"
#include "tests/support/player.h"
#include "ui/base/loading.h"

namespace {

// In real time, as in the game's own loop
void run_frame() {
  Engine::frame();
  glFinish();
}

// It counts from the start of this process, so that the loading of the libraries is in it.
void first_frame(benchmark::State& state) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  for (auto _ : state) {
    const Phone phone({.output = EngineOptions::offscreen});
    run_frame();
    state.SetIterationTime(seconds_since_process_start());
    state.counters["main_thread_ms"] = processor_ms(CLOCK_THREAD_CPUTIME_ID);
  }
}

// With twenty horses, and with the pauses that the game makes on purpose
void tap_to_home(benchmark::State& state) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  Player player;
  player.phone_options.output = EngineOptions::offscreen;
  player.phone_options.sound = true;
  player.sign_up(full_stable);
  player.switch_on();
  const server::Player known = player.account();
  PubF::gUserID = known.id;
  PubF::gPWD = known.password;
  PubF::gUserRegion = known.region;
  PubF::gLang = Language::english;
  SaveDataF::SaveSetting();
  load_scene("LoginScr");
  for (int frame = 0; frame < 3; ++frame) run_frame();
  for (auto _ : state) {
    Pointer::press({640, 360});
    run_frame();
    Pointer::release();
    while (shown_scene() != "MainScr") run_frame();
  }
}

BENCHMARK(first_frame)->Name("Start/first_frame")->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK(tap_to_home)->Name("Start/tap_to_home")->Iterations(1)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
