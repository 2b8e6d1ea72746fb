// How runners move aside: they plan it for an interval, ask those in the way to make room, and go step by step.
#pragma once
#include "race/sim/neighbours.h"
#include "race/sim/runners.h"

namespace RunF {

RunV::Aside& aside(int runner, Side side);
void CalSideMove(int lHorseNo, int lMove, Side side);    // for the next interval, with all who are in the way
void HorseSideMove(int lHorseNo, int lMove, Side side);  // now, as far as there is room
void BallOut(int lHorseNo);                              // runners drift outward before the home straight,
void drift_to_rail(int runner);                          // and toward the rail after the start
void start_moves(int runner);                            // takes over what was planned for this interval
void make_moves(int runner);                             // a step of it

}  // namespace RunF
