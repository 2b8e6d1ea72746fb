// One runner, one step of 50 ms.
#pragma once
#include "race/sim/race_events.h"

namespace MainF {
void getHorsePosition(int lHorseNo, RaceEvents& events);
}
