#include "race/sim/steering.h"

#include <algorithm>
#include <cmath>

#include "race/sim/runners.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;

namespace {

float steps_to_finish = 0;  // that the winner still needs

float margin(int place) { return static_cast<float>(gRacRunWinDistance[place]); }

// In the home straight the winner keeps his pace, and each of the others gets the step that takes him to his margin
// when the winner finishes.
void pace_others(int winner, float step) {
  const float finish = gRacDistance * 100;
  if (step >= 1) steps_to_finish = (finish - gRacRunHor[winner]) / step;
  if (steps_to_finish == 0) return;
  for (int place = 2; place <= gNoofRacingHorse; ++place) {
    const int runner = gRacRunAIWinner[place];
    const float needed = (finish - margin(place) - gRacRunHor[runner]) / steps_to_finish;
    gRacRunLastAddSpeed[runner] = std::min(needed, 2 * step);  // who was held up shall not leap
  }
}

// Once the winner is in, all run on at his step, each at his margin. One who was held up still comes to his place.
float step_behind_winner(int winner, int runner) {
  return std::clamp(gRacRunHor[winner] - margin(RaceF::gRAC_Result[runner]) - gRacRunHor[runner],
                    gRacRunFinishAddSpeed / 2, 2 * gRacRunFinishAddSpeed);
}

}  // namespace

void prepare_steering() { steps_to_finish = gRacRunFinishAddSpeed = 0; }

float steered_step(int runner, float step) {
  const int winner = gRacRunAIWinner[1];
  const float finish = gRacDistance * 100, at = gRacRunHor[runner];
  if (runner != winner) {
    if (gRacRunHor[winner] >= finish) return std::floor(step_behind_winner(winner, runner));
    return gRacRunLastAddSpeed[runner] > 0 ? std::floor(gRacRunLastAddSpeed[runner]) : step;
  }
  if (at > finish) return gRacRunFinishAddSpeed;
  if (at >= gRacRunDistance[4]) pace_others(winner, step);
  const bool sets_pace = gRacRunRemindCount[runner] == 1 || at + step >= finish;
  if (at > finish - 10000 && sets_pace && gRacRunFinishAddSpeed == 0) gRacRunFinishAddSpeed = step;
  return step;
}

float step_in_order(int runner, float step) {
  float last = gRacRunHor[runner] + step;
  for (int place = 1; place < RaceF::gRAC_Result[runner]; ++place)
    last = std::min(last, gRacRunHor[gRacRunAIWinner[place]]);
  const float lead = std::max(gRacDistance * 100 - 500 - last, 0.f) / 4;
  return std::min(step, std::floor(last + lead - gRacRunHor[runner]));
}

bool lets_pass(int ahead, int runner) {
  const bool crawls = gRacRunLastMove[ahead] < 50;  // half of what is usual: he waits, or stands behind one who does
  const float left = gRacDistance * 100 - gRacRunHor[runner];
  return RaceF::gRAC_Result[ahead] > RaceF::gRAC_Result[runner] && left < (crawls ? 10000 : 2000);
}
