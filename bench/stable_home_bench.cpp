// The home screen with a full stable, the way there, and the reading of its horses.
#include <benchmark/benchmark.h>

#include "bench/screen.h"
#include "rules/horse_store.h"
#include "server/blocks.h"
#include "server/replies.h"
#include "state/home.h"
#include "tests/support/full_stable.h"

namespace {

const ScreenBenchmarks stable("Home", [](Player& player) { player.log_in(full_stable); });

const ScreenBenchmarks card("HomeCard", [](Player& player) {
  player.log_in(full_stable);
  MainScrF::gSelectHorseInfo = HomePanel::training;
  MainScrF::gSelectTrainNo = 2;
});

const ScreenBenchmarks links("HomeLinks", [](Player& player) {
  player.log_in(full_stable);
  MainScrF::gMainScreen = HomeDialog::event_links;
});

// With the start of the phone, and without the waits that the game adds on purpose
void Home_login_with_20_horses(benchmark::State& state) {
  Player player;
  player.sign_up(full_stable);
  for (auto _ : state) player.log_in();
}
BENCHMARK(Home_login_with_20_horses)->Iterations(1)->Unit(benchmark::kMillisecond);

void Home_read_20_horses(benchmark::State& state) {
  Player player;
  player.sign_up(full_stable);
  Record reply;
  player.server.world([&](server::World& world) {
    for (const auto& [id, horse] : world.horses)
      if (horse.place == server::Place::stable) server::add_horse(reply, world, horse);
  });
  for (auto _ : state) {
    PubF::gHOR.clear();
    for (Fields fields(reply.text()); !fields.ended();) NetProcessF::append_horse(fields);
  }
}
BENCHMARK(Home_read_20_horses)->Unit(benchmark::kMillisecond);

}  // namespace
