/*
 * Records the state of all runners step by step and later writes it back into the same arrays. The
 * list is flat, gNoofRacingHorse entries to a step, so the number of runners must stay the same
 * from recording to showing.
 */
#include "race/sim/replay.h"

#include <algorithm>

#include "core/random.h"
#include "race/sim/runners.h"
#include "race/sim/speed.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_signals.h"

using namespace RunV;

namespace MainF {

void clear_replay() {
  gRacReplay.clear();
  gRacReplayCount = 0;
  gRacReplayClickSeed.clear();
}

void StoreReplayStr() {
  // Only the first step keeps the seed, so clear_replay must come before a new recording.
  if (gRacReplay.empty()) gRacReplayClickSeed = PubF::gRndClickSeed;
  for (int i = 1; i <= gNoofRacingHorse; ++i)
    gRacReplay.push_back({gRacRunHor[i], gRacRunVer[i], gRacRunCurSpeed[i], gRacRunLastMove[i], gRacRunImageNo[i]});
}

void ReadyReplay(RaceEvents& events) {
  gRacReplayCount = 0;
  lGateDelateOK = gGateOpen = lGateHide = false;
  lRunInterval = 0;
  events.replay_begins();
  PubF::gRndClickSeed = gRacReplayClickSeed;
  gRacMode = 2;
  gRacStatus = RaceStatus::running;
  lReplyStart = true;
  replay_next_step(events);
}

void replay_next_step(RaceEvents& events) {
  const bool over = gRacReplayCount >= gRacReplay.size();
  if (over) {
    clear_replay();
  } else {
    for (int i = 1; i <= gNoofRacingHorse; ++i) {
      const Recorded& runner = gRacReplay[gRacReplayCount++];
      gRacRunHor[i] = runner.hor;
      gRacRunVer[i] = runner.ver;
      gRacRunCurSpeed[i] = runner.speed;
      gRacRunLastMove[i] = runner.last_move;
      gRacRunImageNo[i] = runner.image;
      ++lFootPrintCount[i];
    }
    gRacRunTheFastestHorseNo = RunF::FindTheFastestHorseNo();
  }
  const int third = gRacRunSortHor[std::min(3, gNoofRacingHorse)];
  // The showing ends 20 m behind the finish, at 122000 cm in a race of 1200 m, by the third runner
  // or the last of a smaller field.
  const bool passed = gRacRunHor[third] >= (gRacDistance + 20) * 100;
  if ((over || passed) && !lRacingFinish) events.presentation_over();
}

}  // namespace MainF
