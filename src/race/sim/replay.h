// The last 200 m are recorded while the race runs, and shown again when it has ended.
#pragma once
#include <string>

#include "core/checked.h"
#include "race/sim/race_events.h"

namespace RunV::inline of_run {

struct Recorded {  // a runner; all of them stand in the list, once a step
  float hor = 0, ver = 0, speed = 0, last_move = 0;
  int image = 0;
};
inline List<Recorded> gRacReplay;
inline int gRacReplayCount = 0;          // shown already
inline std::string gRacReplayClickSeed;  // the click stream where the recording begins

}  // namespace RunV::inline of_run

namespace MainF {

void StoreReplayStr();  // all runners, as they are
void clear_replay();
void ReadyReplay(RaceEvents& events);       // begins
void replay_next_step(RaceEvents& events);  // the next step, or the end

}  // namespace MainF
