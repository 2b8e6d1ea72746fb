#include "race/sim/steering.h"

#include <algorithm>
#include <cmath>

#include "core/number.h"
#include "race/sim/neighbours.h"
#include "race/sim/runners.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;

namespace {

float steps_to_finish = 0;  // that the winner still needs

// Where a runner will be when the winner finishes: at his margin behind the one placed before him. In the last 100 m
// one who is boxed in behind a better one stays a length behind that one; so those who come after him do not pass him.
float goal_of(int place, float needed, const PerRunner<float>& goals) {
  const int runner = gRacRunAIWinner[place], before = gRacRunAIWinner[place - 1];
  const float goal = goals[before] - (gRacRunAIWinnerDis[before] - gRacRunAIWinnerDis[runner]);
  if (gRacRunHor[gRacRunAIWinner[1]] < gRacDistance * 100 - 10000) return goal;
  const int ahead = RunF::CheckFrontHorse(runner, needed).runner;
  const bool boxed_in = ahead && RaceF::gRAC_Result[ahead] < place;
  return boxed_in ? std::min(goal, goals[ahead] - gRunHorseActualWidth) : goal;
}

// In the home straight the winner keeps his pace, and each of the others gets the step that takes him to his goal.
void pace_others(int winner, float step) {
  const float finish = gRacDistance * 100;
  if (step >= 1) steps_to_finish = (finish - gRacRunHor[winner]) / step;
  if (steps_to_finish == 0) return;
  PerRunner<float> goals{};
  goals[winner] = finish;
  for (int place = 2; place <= gNoofRacingHorse; ++place) {
    const int runner = gRacRunAIWinner[place];
    goals[runner] = goal_of(place, step, goals);
    const float needed = (goals[runner] - gRacRunHor[runner]) / steps_to_finish;
    gRacRunLastAddSpeed[runner] = std::min(needed, 2 * step);  // who was held up shall not leap
  }
}

// Once the winner is in, all run on at his step, each at his margin behind the one placed before him. One who was held
// up still comes to his place: he hurries, and those behind him wait.
float step_behind_winner(int runner) {
  const int before = gRacRunAIWinner[RaceF::gRAC_Result[runner] - 1];
  const float margin = gRacRunAIWinnerDis[before] - gRacRunAIWinnerDis[runner];
  return std::clamp(gRacRunHor[before] - margin - gRacRunHor[runner], gRacRunFinishAddSpeed / 2,
                    2 * gRacRunFinishAddSpeed);
}

}  // namespace

void prepare_steering() { steps_to_finish = gRacRunFinishAddSpeed = 0; }

float steered_step(int runner, float step) {
  const int winner = gRacRunAIWinner[1];
  const float finish = gRacDistance * 100, at = gRacRunHor[runner];
  if (runner != winner) {
    if (gRacRunHor[winner] >= finish) return std::floor(step_behind_winner(runner));
    return gRacRunLastAddSpeed[runner] > 0 ? std::floor(gRacRunLastAddSpeed[runner]) : step;
  }
  if (at > finish) return gRacRunFinishAddSpeed;
  if (at >= gRacRunDistance[4]) pace_others(winner, step);
  const bool sets_pace = gRacRunRemindCount[runner] == 1 || at + step >= finish;
  if (at > finish - 10000 && sets_pace && gRacRunFinishAddSpeed == 0) gRacRunFinishAddSpeed = step;
  return step;
}

bool lets_pass(int ahead, int runner) {
  const bool close_to_finish = gRacRunHor[gRacRunAIWinner[1]] > gRacDistance * 100 - 2000;
  return close_to_finish && RaceF::gRAC_Result[ahead] > RaceF::gRAC_Result[runner];
}
