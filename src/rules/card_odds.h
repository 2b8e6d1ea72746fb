// The odds of the open race card.
#pragma once
#include "state/stakes.h"

namespace RaceF {

void CalBetPay();                        // once, when the whole card has come: fills the odds and the favourites
float odds_of(Pool pool, Selection on);  // 0 in tierce and trio, whose dividends only the server knows

}  // namespace RaceF
