#include "rules/card_odds.h"

#include <algorithm>

#include "core/random.h"
#include "rules/odds.h"
#include "state/card_replies.h"

namespace RaceF {
namespace {

void take_pairs(const odds::PerPair& worked_out, odds::Pair favourite, PerPair<float>& shown, int& first, int& second) {
  for (int runner = 0; const auto& row : worked_out) std::ranges::copy(row, shown[runner++].begin());
  first = favourite[0];
  second = favourite[1];
}

}  // namespace

void CalBetPay() {
  const auto runners = static_cast<std::size_t>(std::clamp(RunV::gNoofRacingHorse, 0, RunV::gMaxRacingHorse));
  odds::Stream stream(PubF::gBetRndSeed, uniform);
  const odds::Table table = odds::work_out({&gRAC_BetPoint[1], runners}, stream);

  std::ranges::copy(table.win, gRAC_BetWin.begin());
  std::ranges::copy(table.place, gRAC_BetPlace.begin());
  gHotWinHorseNo = table.favourite_win;
  gHotPlaceHorseNo = table.favourite_place;
  take_pairs(table.quinella, table.favourite_quinella, gRAC_BetQ, gHotQHorseNo1, gHotQHorseNo2);
  take_pairs(table.quinella_place, table.favourite_quinella_place, gRAC_BetPQ, gHotPQHorseNo1, gHotPQHorseNo2);
  take_pairs(table.forecast, table.favourite_forecast, gRAC_BetSQ, gHotSQHorseNo1, gHotSQHorseNo2);
}

float odds_of(Pool pool, Selection on) {
  switch (pool) {
    case Pool::win: return gRAC_BetWin[on.first];
    case Pool::place: return gRAC_BetPlace[on.first];
    case Pool::quinella: return gRAC_BetQ[on.first][on.second];
    case Pool::quinella_place: return gRAC_BetPQ[on.first][on.second];
    case Pool::forecast: return gRAC_BetSQ[on.first][on.second];
    case Pool::tierce: return MainScrF::gBetTPay;
    case Pool::trio: return MainScrF::gBetSTPay;
  }
  return 0;
}

}  // namespace RaceF
