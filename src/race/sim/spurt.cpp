#include "race/sim/spurt.h"

#include "core/number.h"
#include "core/random.h"
#include "race/sim/racecourse.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;
using namespace RaceF;

namespace {

// What a step adds to a cut-in: the time of a frame, 60 a second on any display. With the phone's own frames everyone
// would see another race, and read other times.
constexpr float frame = 1000 / 60.f;  // ms

struct Spurt {
  float from, effect_until;  // cm from the start
  float in_bends_from;       // before that a bend holds him back
  float faster;
};

Spurt spurt_of(int runner) {
  switch (gRacHORFire[runner]) {
    case 1: return {gRacFirstDistance[1], gRacFirstDistance[2], gRacLastDistance[8], 1.06f};
    case 2: return {gRacFirstDistance[2], gRacFirstDistance[3], gRacLastDistance[8], 1.06f};
    case 3: return {gRacLastDistance[7], gRacLastDistance[6], gRacLastDistance[6], 1.08f};
    default: return {gRacLastDistance[5], gRacLastDistance[4], gRacLastDistance[6], 1.08f};
  }
}

enum { waiting, cut_in, cut_in_over, effect_on, effect_off };  // gRAC_HOR_FireParticleStart

void show(int runner, float effect_until, RaceEvents& events) {
  int& state = gRAC_HOR_FireParticleStart[runner];
  switch (state) {
    case waiting:
      if (gRAC_HOR_HaveFireParticle) return;  // one at a time
      gRAC_HOR_HaveFireParticle = true;
      events.spurt_begins(runner);
      break;
    case cut_in:
      gRAC_HOR_FireParticleInterval[runner] += frame;
      if (gRAC_HOR_FireParticleInterval[runner] < 500) return;
      gRAC_HOR_HaveFireParticle = false;
      break;
    case cut_in_over: events.show_spurt(runner, true); break;
    case effect_on:
      if (gRacRunHor[runner] < effect_until) return;
      events.show_spurt(runner, false);
      break;
    default: return;
  }
  ++state;
}

}  // namespace

int MainF::Draw_FireOn(int lHorseNo, int lAddSpeed, RaceEvents& events) {
  if (gRacHORFire[lHorseNo] < 1 || gRacHORFire[lHorseNo] > 4) return lAddSpeed;
  const Spurt spurt = spurt_of(lHorseNo);
  const float at = gRacRunHor[lHorseNo];
  float &delay = gRAC_HOR_FireStart[lHorseNo], &run = gRAC_HOR_FireDistance[lHorseNo];
  if (at < spurt.from + delay) {
    if (delay == 0) delay = static_cast<float>(PubF::Rnd_below(5000));
    return lAddSpeed;
  }
  show(lHorseNo, spurt.effect_until, events);
  if (gRAC_HOR_FireParticleStart[lHorseNo] <= cut_in) return lAddSpeed;
  const bool over = run >= 20000;
  if (!over && at < spurt.in_bends_from && RacecourceF::CheckisRound(lHorseNo)) return lAddSpeed;
  gRAC_HOR_FireOn[lHorseNo] = 1;
  if (over) return lAddSpeed;
  run += static_cast<float>(lAddSpeed);
  return to_int(static_cast<float>(lAddSpeed) * spurt.faster);
}
