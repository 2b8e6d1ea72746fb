#include "race/scene/heads.h"

#include <algorithm>

#include "core/random.h"
#include "race/sim/racecourse.h"
#include "state/frame.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_signals.h"

using namespace MainF;

namespace {

bool in_home_straight(int runner) { return RunV::gRacRunHor[runner] >= RunV::gRacRunDistance[4]; }

}  // namespace

RunnerHeads::RunnerHeads(int runner, Object horse, Object jockey)
    : runner_(runner),
      horse_{horse, "HeadUpDown", "HeadLR", gHorseHeadRandomMoveInterval[runner], gHorseHeadMoveDefaultUD[runner]},
      jockey_{jockey, "RiderHeadUpDn", "RiderHeadLR", gJockeyHeadRandomMoveInterval[runner],
              gJockeyHeadMoveDefaultUD[runner]} {
  horse_.move(0);
  jockey_.move(0);
}

void RunnerHeads::HorseHeadMove() {
  if (horse_.is_due()) {
    if (RacecourceF::CheckisRound(runner_))
      horse_.wanted_turn = (0.3f + uniform()) * (gTrack_LeftRight == 1 ? -1.0f : 1.0f);
    else
      horse_.wanted_turn = in_home_straight(runner_) ? uniform() * 0.4f - 0.2f : uniform() * 0.6f - 0.3f;
    horse_.until_next_ms = uniform() * 2000 + 1000;
  }
  horse_.move(gHorseHeadMoveLeftRight[runner_]);
}

void RunnerHeads::JockeyHeadMove() {
  if (jockey_.is_due()) {
    jockey_.wanted_up = in_home_straight(runner_) ? uniform() * 1.5f : uniform() * 2.5f + 0.5f;
    jockey_.until_next_ms = uniform() * 1000 + 500;
  }
  jockey_.move(gJockeyHeadMoveLeftRight[runner_]);
}

bool RunnerHeads::Head::is_due() {
  if (until_next_ms <= 0) return true;
  until_next_ms -= PubF::gTimeElapsed;
  return false;
}

void RunnerHeads::Head::move(float extra_turn) {
  const float step = 2.5f * PubF::gTimeElapsed / 1000;
  up = std::clamp(wanted_up, up - step, up + step);
  turn = std::clamp(wanted_turn + extra_turn, turn - step, turn + step);
  model.set_parameter(up_down_name, up);
  model.set_parameter(left_right_name, turn);
}
