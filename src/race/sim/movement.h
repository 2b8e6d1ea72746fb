// One runner, one step of 50 ms.
#pragma once
#include "race/sim/race_events.h"

namespace MainF {
void move_runner(int lHorseNo, RaceEvents& events);
}
