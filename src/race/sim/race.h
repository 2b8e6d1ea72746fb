// The race clock: turns frames into steps of 50 ms, and leads from the gate over the finish to the replay.
#pragma once
#include "race/sim/race_events.h"

namespace MainF {

void CalHorsePos(RaceEvents& events);      // once a frame, from load_race on
void StartCalRunning(RaceEvents& events);  // one step of all runners, or the end of the race

float share_of_step();  // 0 to 1: how much of the time to the next step has passed

}  // namespace MainF

namespace RunF {

void CalRacTime(int lHorseNo);  // a step has passed, for a runner or (0) for the race
void SortHorse();               // who leads

}  // namespace RunF
