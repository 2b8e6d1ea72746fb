// The last 200 m are recorded while the race runs, and shown again when it has ended.
#pragma once
#include "race/sim/race_events.h"

namespace MainF {

void StoreReplayStr();  // all runners, as they are
void clear_replay();
void ReadyReplay(RaceEvents& events);            // begins
void getReplayRunningValue(RaceEvents& events);  // the next step, or the end

}  // namespace MainF
