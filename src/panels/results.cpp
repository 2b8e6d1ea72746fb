/*
 * Works out what a horse's prizes leave after the fees, what a winning stake pays, and what a bet
 * reply adds to the wallet.
 */
#include "panels/results.h"

#include <utility>

#include "core/number.h"
#include "rules/bets.h"
#include "state/wallet.h"

Money Prizes::net() const {
  const auto sum = [this](std::int64_t Money::*currency) {
    return win.*currency + series.*currency + group_bonus.*currency - jockey_fee.*currency - group_fee.*currency;
  };
  return {sum(&Money::gold), sum(&Money::coin), sum(&Money::credits)};
}

int Payout::amount() const { return to_int(dividend * static_cast<float>(stake)); }

Money MainScrF::take_bet_totals() {
  const bool in_credits = PubF::isCreditsBet(gResult_RacNo);
  std::int64_t& wallet = in_credits ? PubF::gCredits : PubF::gCoin;
  // The exchange stores the new total and hands back the old one, so calling again at once gives
  // 0.
  const std::int64_t total = in_credits ? gBetCredits : gBetCoin, before = std::exchange(wallet, total);
  // From 500 to 800 gives 300; a fall, or a negative old total, gives 0.
  const std::int64_t gain = before >= 0 && total > before ? total - before : 0;
  return in_credits ? Money{.credits = gain} : Money{.coin = gain};
}
