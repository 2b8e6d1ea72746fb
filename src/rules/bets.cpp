#include "rules/bets.h"

#include <algorithm>

#include "core/record.h"
#include "net/pump.h"
#include "net/refusals.h"
#include "net/reserve.h"
#include "race/calendar/open_race.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "state/views.h"
#include "state/wallet.h"
#include "storage/bets.h"
#include "storage/save_data.h"
#include "text/labels.h"
#include "text/messages.h"

namespace PubF {

bool isCreditsBet(int lRacNo, int lLocal) { return lRacNo < 61 && lLocal != 1; }
bool isCreditsBet(int lRacNo) { return isCreditsBet(lRacNo, RaceF::gRaceLocal[gUserRegion][lRacNo]); }
int BetMaxBet() { return isCreditsBet(RaceCardF::gRaceCardRacNo) ? gMaxBet : 30; }

}  // namespace PubF

namespace RaceCardF {
namespace {

using namespace PubF;
using RunV::gNoofRacingHorse;
using TxtF::getMsg;

constexpr int highest_cap = 99;  // amounts travel in two digits
constexpr int most_lines = 3;

bool in_credits() { return isCreditsBet(gRaceCardRacNo); }
int server_number() { return static_cast<int>(gRaceCardServerNo); }

void set_temporary_total(std::int64_t total) {
  gBetTempTotal = total;
  Reserve::set(in_credits() ? gCredits : gCoin, total);
}

void add_up_stakes() {
  gBetTotalCredits = gBetTempTotal;
  for (const Pool pool : all_pools) {
    for (const auto& line : read_bet_lines(gBetConfirmLines[pool]))
      gBetTotalCredits += std::max<std::int64_t>(CalTotalBetT(pool, line), 0);
    if (is_line_pool(pool)) continue;
    for (const Selection on : Selections(pool, gNoofRacingHorse)) gBetTotalCredits += gBetConfirmCredits.at(pool, on);
  }
}

// Places all these bets, or none.
BetRefusal place(std::vector<PlacedBet> bets) {
  std::int64_t total = 0;
  for (const auto& bet : bets) total += bet.cost;
  if (!gBetOpen) return getMsg("Bet_Stop");
  if (total == 0) return BetMaxBet() < highest_cap ? getMsg("Bet_BetOver", BetMaxBet()) : getMsg("Bet_BetMaxOver");
  if (gTotalAmt() - Reserve::uncovered() < total)
    return in_credits() ? getMsg("Bet_CreditsNotEnough") : getMsg("Bet_CoinNotEnough");

  ++gBetLastSeqNo;
  for (auto& bet : bets) {
    bet.action = gBetLastSeqNo;
    if (!is_line_pool(bet.pool)) gBetCredits.at(bet.pool, bet.selection) += static_cast<int>(bet.cost);
    gBetHistory.push_back(bet);
  }
  set_temporary_total(gBetTempTotal + total);
  add_up_stakes();
  return std::nullopt;
}

// A unit on every chosen selection that has room under the cap. Without a runner to show them around, pairs are shown
// around their first.
BetRefusal place_where(Pool pool, std::optional<int> around, const auto& chosen) {
  std::vector<PlacedBet> bets;
  for (const Selection on : Selections(pool, gNoofRacingHorse)) {
    const int amount = std::min(gBetUnit, BetMaxBet() - stake_on(pool, on));
    if (chosen(on) && amount > 0) bets.push_back({0, pool, on, around.value_or(on.first), {}, amount});
  }
  return place(std::move(bets));
}

void show_panel_of(const PlacedBet& bet) {
  if (const int panel = panel_of(bet.pool))
    gField_Q_PQ_SQ_T = panel;
  else
    gField_Win_Place = bet.pool == Pool::win ? 1 : 2;
  if (is_pair_pool(bet.pool)) gSelectRaceHorseNo = bet.around;
}

// As the server will have them when it has taken the temporary ones
BetStrings all_bet_strings() {
  BetStrings strings = temporary_bet_strings();
  Stakes stakes;
  for (const Pool pool : all_pools) {
    for (const Selection on : Selections(pool, gNoofRacingHorse)) stakes.at(pool, on) = stake_on(pool, on);
    strings[pool] =
        is_line_pool(pool) ? gBetConfirmLines[pool] + strings[pool] : BetArrayToStr(stakes, pool, gNoofRacingHorse);
  }
  return strings;
}

void forget_temporary_stakes() {
  gBetCredits = {};
  gBetHistory.clear();
  set_temporary_total(0);
  gBetLastSeqNo = 0;
}

void set_confirmed_stakes(const BetStrings& strings) {
  gBetConfirmCredits = {};
  for (const Pool pool : all_pools) {
    BetStrToArray(gBetConfirmCredits, pool, strings[pool], gNoofRacingHorse);
    gBetConfirmLines[pool] = is_line_pool(pool) ? strings[pool] : "";
  }
  add_up_stakes();
}

}  // namespace

void open_bets() {
  raise_cap_once();
  if (gBetUnit > BetMaxBet()) gBetUnit = 1;
  forget_temporary_stakes();
  set_confirmed_stakes(is_medal_race()
                           ? BetStrings{}
                           : SaveDataF::getBetting(gUserRegion, gRaceCardCount, gRaceCardRacNo, server_number()));
  gBetOpen = !is_medal_race() && is_next_race();
}

void raise_cap_once() {
  if (gMaxBet_Count != RaceF::gRAICount) return;
  gMaxBet = std::min(gMaxBet, highest_cap - 5) + 5;
  gMaxBet_Count = 0;
}

std::int64_t gTotalAmt() { return in_credits() ? gCredits : gCoin; }

std::string_view title_of(Pool pool) {
  const PerPool<std::string_view> titles{{
#define POOL(name, on, word, ...) TxtF::Bet_##word,
#include "state/pools.inc"
#undef POOL
  }};
  return titles[pool];
}

int panel_of(Pool pool) {
  switch (pool) {
    case Pool::win:
    case Pool::place: break;
    case Pool::quinella:
    case Pool::quinella_place: return BetPanel::quinellas;
    case Pool::forecast: return BetPanel::forecasts;
    case Pool::tierce: return BetPanel::tierce;
    case Pool::trio: return BetPanel::trio;
  }
  return 0;
}

int stake_on(Pool pool, Selection on) { return gBetCredits.at(pool, on) + gBetConfirmCredits.at(pool, on); }

int CheckNoofT(Pool pool) {
  return static_cast<int>(std::ranges::count(gBetConfirmLines[pool], '~') +
                          std::ranges::count(gBetHistory, pool, &PlacedBet::pool));
}

BetRefusal BetCredits(Pool pool, Selection on) {
  return place_where(pool, gSelectRaceHorseNo, [=](Selection any) { return any == on; });
}

BetRefusal BetFullCredits(Pool pool, int runner, int place) {
  return place_where(pool, runner, [=](Selection on) {
    if (order_counts(pool)) return runner == (place == 1 ? on.first : on.second);
    return !is_pair_pool(pool) || runner == on.first || runner == on.second;
  });
}

BetRefusal BetMultiCredits(Pool pool, const PerRunner<bool>& ticked) {
  if (gBetOpen && std::ranges::count(ticked, true) < 2) return std::nullopt;
  return place_where(pool, std::nullopt, [&](Selection on) { return ticked[on.first] && ticked[on.second]; });
}

BetRefusal add_bet_line(Pool pool, BetLine& ticked) {
  if (!gBetOpen) return getMsg("Bet_Stop");
  if (CheckNoofT(pool) >= most_lines) return getMsg("Bet_BetTOver3Line");
  if (!CheckTValid(ticked)) return std::nullopt;
  const BetLine line{ticked.bankers, ticked.legs, gBetUnit};
  const auto refusal = place({{0, pool, {}, 0, line, CalTotalBetT(pool, line)}});
  if (!refusal) ticked = {};
  return refusal;
}

void ReduceBetHistory() {
  if (gBetHistory.empty()) return;
  for (; !gBetHistory.empty() && gBetHistory.back().action == gBetLastSeqNo; gBetHistory.pop_back()) {
    const PlacedBet& bet = gBetHistory.back();
    if (!is_line_pool(bet.pool)) gBetCredits.at(bet.pool, bet.selection) -= static_cast<int>(bet.cost);
    set_temporary_total(gBetTempTotal - bet.cost);
    show_panel_of(bet);
  }
  --gBetLastSeqNo;
  add_up_stakes();
}

void cancel_bets() {
  forget_temporary_stakes();
  add_up_stakes();
}

void send_bets() {
  const Reserve::Lifted lifted;  // it is noted what the server has, and not what he sees
  const bool noted = SaveDataF::note_bet(gUserRegion, gRaceCardCount, gRaceCardRacNo, server_number(),
                                         all_bet_strings(), in_credits());
  noted ? NetProcessF::start_request("E01") : show_message("Sys_DeviceFull");
}

BetStrings temporary_bet_strings() {
  BetStrings strings;
  for (const auto& bet : gBetHistory) {
    auto& text = strings[bet.pool];
    if (is_line_pool(bet.pool))
      text += BetTStr(bet.line) + "~";
    else if (text.empty())
      text = BetArrayToStr(gBetCredits, bet.pool, gNoofRacingHorse);
  }
  return strings;
}

void BetConfirmProcess(const BetStrings& confirmed, TemporaryStakes temporary) {
  if (temporary == TemporaryStakes::accepted) {
    Reserve::spend();
    forget_temporary_stakes();
  }
  set_confirmed_stakes(confirmed);
  gCurHaveBet[0][gRaceCardRacNo] = confirmed != BetStrings{};
  if (!gCurHaveBet[0][gRaceCardRacNo])
    return SaveDataF::forget_bet(gUserRegion, gRaceCardCount, gRaceCardRacNo, server_number());
  SaveDataF::SaveBetting(gUserRegion, gRaceCardCount, gRaceCardRacNo, server_number(), confirmed);
  SaveDataF::gNeedSaveData = true;
  SaveDataF::PushBettingHeader(gUserRegion, gRaceCardCount, gRaceCardRacNo, server_number());
}

}  // namespace RaceCardF
