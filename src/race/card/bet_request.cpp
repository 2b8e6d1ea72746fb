// Confirming the temporary stakes (E01).
#include "core/log.h"
#include "net/kit.h"
#include "rules/bets.h"
#include "state/wallet.h"
#include "storage/bets.h"

using namespace PubF;
using namespace RaceCardF;

namespace {

BetStrings read_bet_strings(Reply& r) {
  BetStrings strings;
  for (std::string& text : strings.each) text = r.text();
  return strings;
}

void read_cap(Reply& r) {
  read_into(r, gMaxBet, gMaxBet_Count);
  raise_cap_once();
}

void over_the_cap(Reply& r) {
  const BetStrings confirmed = read_bet_strings(r);
  read_cap(r);
  BetConfirmProcess(confirmed, TemporaryStakes::refused);
  show_message("Bet_BetOver", BetMaxBet());
}

void line_over_the_cap(Reply& r) {
  read_cap(r);
  show_message("Bet_BetTOver", BetMaxBet() / 3);
}

}  // namespace

void NetProcessF::BetAdd(Body& b) {
  constexpr PerPool<std::string_view> names{{
#define POOL(name, on, word, ...) #word,
#include "state/pools.inc"
#undef POOL
  }};
  b.head().user().password().add(gRaceCardCount, gRaceCardRacNo, gRaceCardServerNo);
  const BetStrings strings = temporary_bet_strings();
  for (const Pool pool : all_pools) {
    log_line("gBet" + std::string(names[pool]) + "Str=" + strings[pool]);
    b.add(strings[pool]);
  }
  b.login().transaction();
}

void NetProcessF::Result_BetAdd(Reply& r) {
  read_into(r, gCredits, gCoin);
  SaveDataF::payout_in_doubt = false;
  BetConfirmProcess(read_bet_strings(r), TemporaryStakes::accepted);
  SaveDataF::forget_bet_in_doubt();  // what stands in its place is saved with it
  show_message("Bet_Success");
}

void NetProcessF::Refused_BetAdd(Reply& r) {
  explain(r, {{1, "Bet_NotStart", cancel_bets},
              {2, "Bet_StopCancelTempBet", cancel_bets},
              {3, "Bet_CreditsNotEnough", [&] { read_into(r, gCredits); }},
              {4, over_the_cap},
              {5, [&] { show_message("Bet_CreditsNotEnoughNewUser", r.num()); }},
              {6, line_over_the_cap},
              {7, "Bet_SameRoom"},
              {8, "Bet_CoinNotEnough", [&] { read_into(r, gCoin); }}});
  SaveDataF::forget_bet_in_doubt();
}
