// The race card with twenty runners: the fullest betting view, the runners, and the parade ring.
#include <stdexcept>

#include "bench/screen.h"
#include "panels/open_card.h"
#include "race/calendar/race_clock.h"
#include "rules/bets.h"
#include "rules/card_odds.h"
#include "state/race_table.h"

using namespace RaceF;

namespace {

void show_runners(Player& player) {
  player.log_in_at("Gift");
  getCurRaceInfo();
  player.jump(std::chrono::ceil<std::chrono::seconds>(gRaceStartTimeCur - PubF::getCurDateTime()));
  getCurRaceInfo();
  RaceCardF::open_listed_card(gRAICount, gRAIRacNo);
  player.arrive("RaceCard");
  for (int& runner = RunV::gNoofRacingHorse; runner < RunV::gMaxRacingHorse;) {
    gRAC_HOR_Name[++runner] = gRAC_HOR_Name[1];
    gRAC_BetPoint[runner] = 100 + runner;
    gRAC_HOR_HR[runner] = 1 + runner % 8;
  }
  CalBetPay();
}

void show_bets(Player& player) {
  show_runners(player);
  player.tap("BET");
  for (const Pool pool : {Pool::win, Pool::quinella, Pool::quinella_place})
    if (RaceCardF::BetFullCredits(pool, RaceCardF::gSelectRaceHorseNo)) throw std::logic_error("a bet was refused");
}

void show_ring(Player& player) {
  show_runners(player);
  player.tap_picture("btn_paddock");
  player.wait(2);
}

const ScreenBenchmarks runners("CardRunners", show_runners), bets("CardBets", show_bets), ring("ParadeRing", show_ring);

}  // namespace
