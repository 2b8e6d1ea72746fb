// The icon and the colour of the currency that a race is bet in.
#pragma once
#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "rules/bets.h"

namespace PubF {

Texture Beticon(int lRacNo);
Color BetColor(int lRacNo);

}  // namespace PubF
