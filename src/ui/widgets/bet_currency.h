// What a race of the player's region is bet in: coins, or diamonds in local and international races.
#pragma once
#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace PubF {

bool isCreditsBet(int lRacNo, int lLocal);
Texture Beticon(int lRacNo);
Color BetColor(int lRacNo);
int BetMaxBet();  // the most units on one selection of the open race card

}  // namespace PubF
