/*
 * Ties each runner's speed to its stamina and sprint reserve. tire lets the reserve gain or lose
 * by the present speed, sets the ceiling by what is left of it and shifts the speed along with the
 * ceiling; the small functions around it change or test single values. A runner with either store
 * at zero is spent: AddSpeed no longer helps it, and each call of tire slows it.
 */
#include "race/sim/speed.h"

#include <algorithm>

#include "race/sim/racecourse.h"
#include "race/sim/runners.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;

namespace {

// What the reserve gains and loses in an interval at this speed
float change_of_reserve(int runner) {
  const int top = gRacHORMaxSpeed[runner];
  const float speed = gRacRunCurSpeed[runner], at = gRacRunHor[runner];
  const auto below = [&](int margin) { return static_cast<float>(top - margin) - speed; };
  // 0 at 130 below the top and 1 at the top: with top 1700, speed 1635 gives 0.5, which costs 7.5
  // late in the race and 10 before.
  const float effort = (speed - static_cast<float>(top - 130)) / 130;
  const bool late = at >= gRacControlLFStart;
  if (below(90) < 0) return effort * (late ? -15 : -20);
  if (below(100) < 0) return effort * (late ? -10 : -15);
  if (below(130) < 0) return effort * (at < gRacRunDistance[3] ? -15.f : late ? -5.f : -10.f);
  if (below(130) == 0) return 0;
  if (below(160) <= 0) return std::min(3.f, 3 * below(130) / 130);
  const bool rested = gRacRunCurTopPower[runner] > static_cast<float>(gRacRunTopPower[runner]) + 30;
  // The reserve may grow past its full value; more than 30 above it, the gain is halved in the
  // opening 150 m. After that 3 is the most for all.
  const float most = at > gRacFirstDistance[1] + 5000 ? 3.f : rested ? 5.f : 10.f;
  return std::min(most, most * below(160) / 130);
}

// How far the reserve lowers the ceiling: by its share of the full one, in steps of 5 percent from 95 down
int lowered_ceiling(int runner) {
  constexpr int lowered[] = {0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, 70, 80, 90, 100, 110, 120};
  if (gRacRunTopPower[runner] < 1) return 120;
  const float percent = gRacRunCurTopPower[runner] / static_cast<float>(gRacRunTopPower[runner]) * 100;
  // 72 percent passes 95, 90, 85, 80 and 75 and stops at step 5, lowered by 25; under 10 percent
  // the last entry holds.
  int step = 0;
  while (step < 18 && percent < static_cast<float>(95 - 5 * step)) ++step;
  return lowered[step];
}

}  // namespace

namespace RunF {

bool spent(int runner) { return gRacRunCurTopPower[runner] <= 0 || gRacRunCurPower[runner] <= 0; }

// The limit also pulls down a runner that is already faster than lMaxSpeed.
void AddSpeed(int lHorseNo, float lAddFlag, float lMaxSpeed) {
  if (spent(lHorseNo) || gRacRunFinish[lHorseNo]) return;
  float& speed = gRacRunCurSpeed[lHorseNo];
  if (lMaxSpeed > speed) speed += lAddFlag;
  speed = std::min(speed, lMaxSpeed);
}

void ReduceSpeed(int lHorseNo, float lReduceFlag) {
  const auto least = static_cast<float>(gRacHORMaxSpeed[lHorseNo] - 500);
  float& speed = gRacRunCurSpeed[lHorseNo];
  if (speed > least) speed -= lReduceFlag;
  speed = std::max(speed, least);
}

void ReduceCurPower(int lHorseNo, float lReduceFlag) {
  float& stamina = gRacRunCurPower[lHorseNo];
  if (stamina > 0) stamina = std::max(stamina - lReduceFlag, 0.f);
}

void ReduceTopPower(int lHorseNo, float lPower) {
  float& reserve = gRacRunCurTopPower[lHorseNo];
  if (reserve > 0) reserve = std::max(reserve - lPower, 0.f);
}

bool CheckHorseTooSlow(int lHorseNo, bool lVerySlow) {
  return gRacRunCurSpeed[lHorseNo] <= static_cast<float>(gRacHORMaxSpeed[lHorseNo] - (lVerySlow ? 220 : 160));
}

void tire(int runner) {
  const int top = gRacHORMaxSpeed[runner], before = gRacRunCurMaxSpeed[runner];
  float& reserve = gRacRunCurTopPower[runner];
  if (gRacRunHor[runner] < gRacRunDistance[4]) reserve = std::max(reserve + change_of_reserve(runner), 0.f);
  if (spent(runner)) ReduceSpeed(runner, 50);
  gRacRunCurMaxSpeed[runner] = top - lowered_ceiling(runner);
  // When the ceiling rises again the difference is negative, and ReduceSpeed then adds to the
  // speed.
  if (gRacRunCurMaxSpeed[runner] != before)  // the speed follows its ceiling
    ReduceSpeed(runner, static_cast<float>(before - gRacRunCurMaxSpeed[runner]));
}

float ReduceSpeedRound(int lHorseNo, float lAddSpeed) {
  if (const int bend = RacecourceF::bend_at(gRacRunHor[lHorseNo])) {
    const float length = gRacRoundLength[bend];
    // The further from the rail, the longer the arc and the smaller the gain: 500 cm out on a bend
    // of 30000, 80 becomes about 77.5. On the six-bend course bend_at gives 0, so this is passed
    // over.
    lAddSpeed = (length + gRacRunVer[lHorseNo] * -0.6f * gPI) * lAddSpeed / length;
  }
  return std::max(lAddSpeed, 20.f);
}

// On equal moves the lower post number wins.
int FindTheFastestHorseNo() {
  int fastest = 1;
  for (int i = 2; i <= gNoofRacingHorse; ++i)
    if (gRacRunLastMove[i] > gRacRunLastMove[fastest]) fastest = i;
  return fastest;
}

}  // namespace RunF
