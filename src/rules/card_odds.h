// The odds of the open race card.
#pragma once
#include "state/stakes.h"

namespace RaceF {

void CalBetPay();                        // once, when the whole card has come: fills the odds and the favourites
float odds_of(Pool pool, Selection on);  // those of lines only the server knows, after the race

}  // namespace RaceF
