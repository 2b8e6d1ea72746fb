// The jockey: he decides at the start of an interval what to do, and does it.
#pragma once
#include "race/sim/runners.h"

namespace RunF {

Ride ComputerControl(int lHorseNo);     // decides
void carry_out(int runner, Ride ride);  // does it

}  // namespace RunF
