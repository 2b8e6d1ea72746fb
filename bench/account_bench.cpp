// How long a player waits: for the start screen, and from his tap to the home scene. Everything is drawn.
#include <benchmark/benchmark.h>

#include <chrono>
#include <filesystem>

#include "account/new_player.h"
#include "bench/process.h"
#include "bench/screen.h"
#include "engine/engine.h"
#include "engine/platform/pointer.h"
#include "engine/scene.h"
#include "server/server.h"
#include "state/connection.h"
#include "state/identity.h"
#include "storage/save_data.h"
#include "ui/base/loading.h"

namespace {

using Clock = std::chrono::steady_clock;

std::string data_folder() { return std::filesystem::temp_directory_path() / "account_bench"; }

void start() {
  Engine::start({.output = EngineOptions::offscreen, .data_folder = data_folder(), .sound = false, .first_scene = ""});
  load_scene("LoginScr");
  Engine::frame();
}

// It counts from the start of this program.
void StartScreen(benchmark::State& state) {
  for (auto _ : state) {
    start();
    state.SetIterationTime(seconds_since_process_start());
  }
}
BENCHMARK(StartScreen)->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);

void TapToHome(benchmark::State& state) {
  start();
  server::Server server;
  LangF::gDefaultStartPort = server.port(server::login);
  LangF::gDefaultEndPort = LangF::gDefaultStartPort + server::login_ports - 1;
  const server::Player known = server.world([](server::World& world) {
    server::Player& player = world.add_player();
    player.region = 1;
    player.open_regions = "1";
    return player;
  });
  PubF::gUserID = known.id;
  PubF::gPWD = known.password;
  PubF::gLang = 2;
  SaveDataF::SaveSetting();
  for (auto _ : state) {
    load_scene("LoginScr");
    Engine::frame();
    const auto tap = Clock::now();
    Pointer::press({640, 360});
    Engine::frame();
    Pointer::release();
    while (shown_scene() != "MainScr") Engine::frame();
    Engine::frame();
    state.SetIterationTime(std::chrono::duration<double>(Clock::now() - tap).count());
    while (LoadingBoxF::gShowLoadingBox) Engine::frame();
  }
  std::filesystem::remove_all(data_folder());
}
BENCHMARK(TapToHome)->Iterations(5)->UseManualTime()->Unit(benchmark::kMillisecond);

void ChangeOfLanguage(benchmark::State& state) {
  for (auto _ : state) {
    PubF::gLang = PubF::gLang % 4 + 1;
    LoginScrF::UpdateLang();
  }
}
BENCHMARK(ChangeOfLanguage)->Unit(benchmark::kMillisecond);

const ScreenBenchmarks map("Map", [](Player& player) { player.log_in_at("Map"); });

}  // namespace
