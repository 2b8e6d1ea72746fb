#include "race/sim/movement.h"

#include <algorithm>
#include <cmath>

#include "core/number.h"
#include "race/sim/jockey.h"
#include "race/sim/neighbours.h"
#include "race/sim/sideways.h"
#include "race/sim/speed.h"
#include "race/sim/spurt.h"
#include "race/sim/steering.h"
#include "race/sim/traffic.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_signals.h"

using namespace RunV;

namespace {

// Where a runner reaches his own pace: those who come from behind take longer.
int end_of_start(int runner) {
  const int start = gRacHORStarting[runner];
  const float slow = static_cast<float>(5000 - start / 100 * 5000);  // whole hundreds: only 100 helps
  switch (gRacHORRunningMethod[runner]) {
    case 1: return to_int(static_cast<float>(start) / -100 * 5000 + 5000 + 1000);
    case 2: return to_int(gRacFirstDistance[1] - 3000 + slow);
    case 3: return to_int(gRacFirstDistance[1] + 3000 + slow);
    case 4: return to_int(gRacFirstDistance[1] + 8000 + slow);
    default: return 0;
  }
}

// cm that the runner will cover in the interval
float way_of_interval(int runner, float pace) {
  const float at = gRacRunHor[runner];
  float way = pace;
  if (gRacRunRemindFrontNext[runner] > 0 && at <= gRacRunDistance[4]) {
    way += static_cast<float>(gRacRunRemindFrontNext[runner]);
    gRacRunRemindFrontNext[runner] = 0;
  }
  const auto ramp = static_cast<float>(end_of_start(runner));
  if (at <= gRacRunDistance[1] && at < ramp)
    way -= (ramp - at) / ramp * (way - static_cast<float>(gRacHORMaxSpeed[runner] - 300));
  return way;
}

void begin_interval(int runner) {
  const float at = gRacRunHor[runner], finish = gRacDistance * 100;
  gRacRunRemindCount[runner] = gRacRunCount;
  Aside &out = gRacRunRemindLeft[runner], &in = gRacRunRemindRight[runner];
  out.to_go = in.to_go = 0;
  gRacUserActionStopLR[runner] = std::max(gRacUserActionStopLR[runner] - 1, 0);
  gRacRunLeftBoom[runner] = gRacRunRightBoom[runner] = 0;

  if (at < finish) RunF::carry_out(runner, RunF::ComputerControl(runner));
  if (at >= finish + 5000) RunF::ReduceSpeed(runner, 50);
  if (at >= finish + 10000) gRacHORFire[runner] = 0;
  RunF::BallOut(runner);
  RunF::tire(runner);
  const float pace =
      RunF::ReduceSpeedRound(runner, std::min(gRacRunCurSpeed[runner], static_cast<float>(gRacRunCurMaxSpeed[runner])));
  RunF::drift_to_rail(runner);
  RunF::ReduceCurPower(runner, pace);
  if (gRacUserLeftImageCount[runner] > 0) --gRacUserLeftImageCount[runner];
  RunF::CalSideMove(runner, in.to_go, Side::in);
  RunF::CalSideMove(runner, out.to_go, Side::out);
  if (at >= gRacRunDistance[4] && out.next > 0) in.next = 0;

  const float way = std::max(way_of_interval(runner, pace), 0.f);
  const float step = std::floor(way / gRacRunCount);
  gRacRunRemindSpeedFlag[runner] = to_int(step);
  gRacRunRemindSpeedMod[runner] = way - gRacRunCount * step;
  RunF::start_moves(runner);
  gRacRunTheFastestHorseNo = RunF::FindTheFastestHorseNo();
}

// A part of a centimetre makes a step longer too.
int next_step(int runner) {
  float& longer = gRacRunRemindSpeedMod[runner];
  if (longer <= 0) return gRacRunRemindSpeedFlag[runner];
  --longer;
  return gRacRunRemindSpeedFlag[runner] + 1;
}

void go_ahead(int runner, float step) {
  step = step_in_order(runner, step);
  auto [free, ahead] = RunF::CheckFrontHorse(runner, step);
  if (ahead && lets_pass(ahead, runner)) free = step;
  if (free > 0) gRacRunHor[runner] += free;
  if (free != step && gRacRunCurSpeed[runner] > gRacRunCurSpeed[ahead]) gRacRunRemindFrontNext[runner] = 60;
  gRacRunLastMove[runner] = free;
}

}  // namespace

void MainF::move_runner(int lHorseNo, RaceEvents& events) {
  int& steps_left = gRacRunRemindCount[lHorseNo];
  if (steps_left == 0) begin_interval(lHorseNo);
  float step = static_cast<float>(next_step(lHorseNo));
  if (steps_left == 1) RunF::CalFrontMove(lHorseNo, step);
  step = steered_step(lHorseNo, step);
  go_ahead(lHorseNo, static_cast<float>(Draw_FireOn(lHorseNo, to_int(step), events)));
  gHorseHeadMoveLeftRight[lHorseNo] = gJockeyHeadMoveLeftRight[lHorseNo] = 0;
  if (gRacRunHor[lHorseNo] >= gRacRunDistance[4])
    RunF::squeeze_by(lHorseNo);
  else
    RunF::make_moves(lHorseNo);
  --steps_left;
}
