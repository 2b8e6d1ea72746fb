#include "race/sim/steering.h"

#include <algorithm>
#include <cmath>

#include "core/number.h"
#include "state/race_run.h"

using namespace RunV;

namespace {

float steps_to_finish = 0;  // that the winner still needs

// In the home straight the winner keeps his pace, and each of the others gets the step that takes him to his margin
// when the winner finishes.
void pace_others(int winner, float step) {
  const float finish = gRacDistance * 100;
  if (step >= 1) steps_to_finish = (finish - gRacRunHor[winner]) / step;
  if (steps_to_finish == 0) return;
  for (int place = 2; place <= gNoofRacingHorse; ++place) {
    const int runner = gRacRunAIWinner[place];
    const float margin = gRacRunAIWinnerDis[winner] - gRacRunAIWinnerDis[runner];
    const float needed = (finish - margin - gRacRunHor[runner]) / steps_to_finish;
    gRacRunLastAddSpeed[runner] = std::min(needed, 2 * step);  // who was held up shall not leap
  }
}

}  // namespace

void prepare_steering() { steps_to_finish = 0; }

float steered_step(int runner, float step) {
  const int winner = gRacRunAIWinner[1];
  const float finish = gRacDistance * 100, at = gRacRunHor[runner];
  if (runner != winner && gRacRunLastAddSpeed[runner] > 0) {
    // They keep their last step when the winner is in. Where all had to wait for him, nobody crawls on to the line.
    const float least = gRacRunFinish[winner] ? gRacRunFinishAddSpeed[winner] / 4 : 0;
    step = std::floor(std::max(gRacRunLastAddSpeed[runner], least));
  }
  if (runner == winner && at >= gRacRunDistance[4] && at <= finish) pace_others(winner, step);
  float& behind_finish = gRacRunFinishAddSpeed[runner];
  if (at > finish) return std::trunc(behind_finish);
  if (at > finish - 10000 && gRacRunRemindCount[runner] == 1 && behind_finish == 0) behind_finish = step;
  return step;
}
