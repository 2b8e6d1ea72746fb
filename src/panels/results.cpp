#include "panels/results.h"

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

void MainScrF::take_bet_totals() {
  if (PubF::isCreditsBet(gResult_RacNo))
    PubF::gCredits = gBetCredits;
  else
    PubF::gCoin = gBetCoin;
}
