// The colours of the runners' number badges and of selected filters.
#pragma once
#include "core/geometry.h"

// A colour that a runner's number is written on, and whether the black number stands out from it.
struct NumberGround : Color {
  bool takes_black = false;
};

namespace RaceCardF {
inline constexpr NumberGround gBetColor0{{0.2f, 0.2f, 0.7f, 1}}, gBetColor1{{1, 1, 1, 1}, true},
    gBetColor2{{0.1f, 0.1f, 0.1f, 1}}, gBetColor3{{0.6f, 0, 0, 1}}, gBetColor4{{0, 0.4f, 0.8f, 1}},
    gBetColor5{{0.92f, 0.92f, 0.078f, 1}, true}, gBetColor6{{0, 0.4f, 0, 1}}, gBetColor7{{0.9f, 0.5f, 0.3f, 1}, true},
    gBetColor8{{0.8f, 0.6f, 0.8f, 1}, true};
}
