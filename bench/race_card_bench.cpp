// The race card with twenty runners: the fullest betting view, the runners, the parade ring, its odds, and how soon it
// is there.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <stdexcept>

#include "bench/screen.h"
#include "panels/open_card.h"
#include "race/calendar/race_clock.h"
#include "rules/bets.h"
#include "rules/card_odds.h"
#include "state/card_replies.h"
#include "state/race_table.h"
#include "ui/base/loading.h"

using namespace RaceF;

namespace {

void ask_for_card(Player& player) {
  player.log_in_at("Gift");
  getCurRaceInfo();
  // The jump is rounded up to whole seconds: with 90.2 seconds left it is 91, so that it never
  // stops short of the start.
  player.jump(std::chrono::ceil<std::chrono::seconds>(gRaceStartTimeCur - PubF::getCurDateTime()));
  // The clock has moved past a start, so the current race is looked up again before its card is
  // opened.
  getCurRaceInfo();
  RaceCardF::open_listed_card(gRAICount, gRAIRacNo);
}

void show_runners(Player& player) {
  ask_for_card(player);
  player.arrive("RaceCard");
  // The counter is a reference to the number of runners itself, so each round also enlarges the
  // field, until it is full. From a field of 12, the next is runner 13, with the name of runner 1,
  // 113 points and 6 in gRAC_HOR_HR.
  for (int& runner = RunV::gNoofRacingHorse; runner < RunV::gMaxRacingHorse;) {
    gRAC_HOR_Name[++runner] = gRAC_HOR_Name[1];
    gRAC_BetPoint[runner] = 100 + runner;
    gRAC_HOR_HR[runner] = 1 + runner % 8;
  }
  // The points have just changed, so what depends on them is worked out again.
  CalBetPay();
}

void show_bets(Player& player) {
  show_runners(player);
  player.tap("BET");
  // A true result means that the bet was refused. That ends the run, for a view with fewer bets
  // would be measured under the wrong name.
  for (const Pool pool : {Pool::win, Pool::quinella, Pool::quinella_place})
    if (RaceCardF::BetFullCredits(pool, RaceCardF::gSelectRaceHorseNo)) throw std::logic_error("a bet was refused");
}

void show_ring(Player& player) {
  show_runners(player);
  player.tap_picture("btn_paddock");
  player.wait(2);
}

void all_odds(benchmark::State& state) {
  Player player;
  show_runners(player);
  for (auto _ : state) CalBetPay();
}

// From the frame that reads the last page to the first one of the card, at 60 frames a second at best.
void reply_to_first_frame(benchmark::State& state) {
  using Clock = std::chrono::steady_clock;
  Player player;
  player.phone_options.output = EngineOptions::offscreen;
  ask_for_card(player);
  player.phone->draws_every_frame = true;
  double seconds = 0, last_frame = 0;
  const auto frame = [&] {
    const auto begin = Clock::now();
    player.phone->frame(float(last_frame));
    glFinish();
    // A frame of 5 ms counts as 16.7 ms, as the screen would wait for its turn; one of 30 ms
    // counts in full. The next frame is told this length.
    last_frame = std::max(std::chrono::duration<double>(Clock::now() - begin).count(), 1.0 / 60);
    // Tested after the frame, so the one that completes the card is the first to count. The wait
    // for the replies before it stays out.
    if (RaceCardF::gWholeCardRegion) seconds += last_frame;
  };
  for (auto _ : state) {
    while (!LoadingBoxF::in_scene("RaceCard")) frame();
    // The scene may have changed only at the end of the last frame, so one more is run and
    // counted.
    frame();
    state.SetIterationTime(seconds);
  }
}

BENCHMARK(all_odds)->Name("Card/all_odds")->Iterations(200)->Unit(benchmark::kMicrosecond);
// One round only: the card arrives once, and the seconds are never set back to zero.
BENCHMARK(reply_to_first_frame)
    ->Name("Card/reply_to_first_frame")
    ->Iterations(1)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

const ScreenBenchmarks runners("CardRunners", show_runners), bets("CardBets", show_bets), ring("ParadeRing", show_ring);

}  // namespace
