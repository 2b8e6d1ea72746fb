// The colours of racing silks and of equipment.
#pragma once
#include "state/badge_colors.h"
#include "state/lookup.h"

namespace ComHorseF {

// The colour numbers that a player can choose, 1 to 20 in the order in which they are offered
inline constexpr int gShirtColour[21] = {0, 1, 20, 9, 17, 13, 12, 19, 24, 11, 8, 14, 15, 7, 18, 10, 4, 21, 23, 6, 25};

// What a layer loses of its white to get this colour. Reversed it is the colour that is seen.
NumberGround getJockeyColor(int lColor, bool lRev = false);

}  // namespace ComHorseF
