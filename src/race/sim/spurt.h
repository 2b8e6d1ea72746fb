// Some runners spurt once: a cut-in announces it, and for 200 m they run faster.
#pragma once
#include "race/sim/race_events.h"

namespace MainF {
int Draw_FireOn(int lHorseNo, int lAddSpeed, RaceEvents& events);  // the step, longer while he spurts
}
