// The ranch with few horses and with many, the legends, and the market with its reveal.
#include <benchmark/benchmark.h>

#include "bench/screen.h"
#include "ranch/market.h"
#include "ranch/rows.h"
#include "server/horse.h"
#include "state/events.h"
#include "ui/base/hooks/ranch.h"

namespace {

template <int count>
void show_ranch(Player& player) {
  player.log_in_at("Gift", [](server::World& world, server::Player& one) {
    // The horses are put into the server's world with the log-in, ahead of the list that is
    // prepared from it.
    for (int i = 0; i < count; ++i) server::new_horse(world, one);
  });
  RanchF::PrepareRanchList();
  player.arrive("Ranch");
}

void show_legends(Player& player) {
  player.log_in_at("Gift", server::far_along);
  LegHorseF::PrepareLegHorseList();
  player.arrive("LegHorse");
}

void show_market(Player& player) {
  player.log_in_at("BuyHorse");
  // Waits for the events of the market first and then lets the scene settle, so that no measured
  // frame is still waiting for them.
  player.until([] { return PubF::gBuyHorseEvents_get; });
  player.settle();
}

template <int seconds>
void show_reveal(Player& player) {
  show_market(player);
  player.tap_picture("btn_draw_horse_10");
  player.until([] { return BuyHorseF::gFullDisplay; });
  // The seconds count from the full display on: after 1 the toy race is in the picture, after 6
  // the revealed horse.
  player.wait(seconds);
}

const ScreenBenchmarks few("Ranch20", show_ranch<20>), many("Ranch1000", show_ranch<1000>),
    legends("Legends", show_legends), market("Market", show_market), toys("ToyRace", show_reveal<1>),
    stage("RevealedHorse", show_reveal<6>);

// Fills the table directly, with no player or server behind it. The fixed seed gives the same
// names and grades in every run, and only FillerFunc is timed.
void filter_and_sort_1000_ranch_horses(benchmark::State& state) {
  using namespace RanchF;
  gRanch.clear();
  server::Luck luck(1, "names");
  for (int i = 0; i < 1000; ++i) {
    const int row = PushRanchList();
    gRanchName[row] = server::drawn_name(luck);
    gRanchGrade[row] = luck.between(3, 6);
  }
  gRanchSortIsOff[int(Sort::four_stars)] = true;
  for (auto _ : state) FillerFunc();
  // The switches are global, so they are all cleared for whatever runs next.
  gRanchSortIsOff = {};
}
BENCHMARK(filter_and_sort_1000_ranch_horses);

}  // namespace
