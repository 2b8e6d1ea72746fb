// What a jockey's decision does to his horse, and how it looks.
#include <cmath>

#include "core/number.h"
#include "core/random.h"
#include "race/sim/jockey.h"
#include "race/sim/neighbours.h"
#include "race/sim/sideways.h"
#include "race/sim/six_bends.h"
#include "race/sim/speed.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;
using enum Ride;
using namespace RiderImage;

namespace {

float below_ceiling(int runner, int margin) { return static_cast<float>(gRacRunCurMaxSpeed[runner] - margin); }

// Past gRacRunDistance[4] a plain push counts as hard. Before gRacFirstDistance[1] it has the
// strength and the cost of a hard one, but keeps its own picture and is not remembered as hard.
void push_horse(int runner, bool hard) {
  const float at = gRacRunHor[runner], limit = below_ceiling(runner, at > gRacRunDistance[4] ? 80 : 50);
  const bool all_out = hard || at >= gRacRunDistance[4];
  const bool strongly = all_out || at < gRacFirstDistance[1];
  gRacRunImageNo[runner] = all_out ? drives : pushes;
  RunF::AddSpeed(runner, static_cast<float>(strongly ? PubF::Rnd_below(4) + 19 : PubF::Rnd_below(3) + 4), limit);
  RunF::ReduceTopPower(runner, strongly ? 5 : 1);
  // carry_out reads this at the next push: after a hard push, plain ones stay hard until another
  // action overwrites it.
  gRacUserActionPrev[runner] = all_out ? push_hard : none;
}

// cm to go aside, and what it costs
struct Effort {
  int move, reserve;
};
// Between gRacControlLFStart and gRacControlLFEnd going aside costs reserve, and a horse with a
// low gRacHORTurnRound is carried further out. At 60, clumsy is 20: an easy move out is 80 cm, a
// hard one 90, 100 or 110, the more the closer the speed is to the ceiling.
Effort effort_aside(int runner, Side side, bool hard) {
  const float at = gRacRunHor[runner];
  if (at >= gRacControlLFEnd) return {hard ? 100 : 80, 0};
  if (at < gRacControlLFStart) return {hard ? 80 : 40, 0};
  if (side == Side::in) return hard ? Effort{40, 2} : Effort{20, 1};
  const int clumsy = to_int(std::floor(static_cast<float>(100 - gRacHORTurnRound[runner]) * 0.5f));
  if (!hard) return {clumsy + 60, 1};
  const float speed = gRacRunCurSpeed[runner];
  return {clumsy + 30 + (speed > below_ceiling(runner, 50) ? 60 : speed > below_ceiling(runner, 100) ? 50 : 40), 2};
}

// Half wobbles after a bump, by the cm for which there was no room
int bump(int blocked) { return blocked < 10 ? 0 : blocked <= 20 ? 2 : blocked <= 40 ? 4 : blocked <= 60 ? 6 : 8; }

void move_aside(int runner, Side side, bool hard) {
  const int image = side == Side::out ? goes_out : goes_in;
  int &shown = gRacUserImagePrev[runner], &intervals = gRacUserLeftImageCount[runner];
  // The picture is chosen anew when its intervals are used up or the side changes; otherwise rides
  // from carry_out stands. Adding hard needs the picture of the hard move to follow that of the
  // easy one in RiderImage.
  if (intervals <= 0 || (shown != image && shown != image + 1)) {
    gRacRunImageNo[runner] = shown = image + hard;
    intervals = hard ? 5 : 3;
  }
  const auto [move, reserve] = effort_aside(runner, side, hard);
  RunF::ReduceTopPower(runner, static_cast<float>(reserve));
  gRacUserActionPrev[runner] = none;
  // The whole move is booked even where there is less room, and what is missing becomes the
  // wobble: of 80 cm with room for 45, 35 are missing and bump gives 4.
  RunF::aside(runner, side).to_go += move;
  (side == Side::out ? gRacRunLeftBoom : gRacRunRightBoom)[runner] =
      bump(move - RunF::CheckSideHorse(runner, move, side).cm);
}

void ease_off(int runner) {
  const float at = gRacRunHor[runner], bend = gRacRunDistance[3];
  const bool between = at > bend && at < gRacControlLFStart;
  // Tested before the general case below, because the six-bend course slows by 8 instead of 4 on
  // this stretch.
  if (between || (gRacLand == six_bends::land && at < bend))
    RunF::ReduceSpeed(runner, 8);
  else if (at >= gRacControlLFStart && at < gRacRunDistance[4])
    RunF::ReduceSpeed(runner, 2);
  else if (at < bend)
    RunF::ReduceSpeed(runner, 4);
  // The reserve pays even where no branch above has slowed the horse.
  RunF::ReduceTopPower(runner, 1);
  gRacUserActionPrev[runner] = none;
}

// How far a horse drifts under the whip, by how well it can be controlled
int drift(int control) {
  if (control < 0 || control > 100) return 0;
  return control <= 10 ? 12 : control <= 30 ? 10 : control <= 50 ? 8 : control <= 70 ? 6 : control <= 90 ? 4 : 2;
}

// The picture of a whip that drives the horse out; chance: 0 to 99
int whip_image(float at, int chance) {
  struct Share {
    int below, image;
  };
  // Each limit includes the shares before it: here a chance of 75 passes 71, stops at 86 and gives
  // whips_out_high. The last limit, 101, lies above every chance, and that is what ends the
  // search.
  static constexpr Share last_200[] = {{71, whips_out_behind}, {86, whips_out_high}, {101, drives}};
  static constexpr Share last_300[] = {
      {41, whips_out_behind}, {71, whips_out_high}, {86, whips_out_shoulder}, {101, drives}};
  static constexpr Share straight[] = {
      {31, drives}, {61, whips_out_shoulder}, {91, whips_out_high}, {101, whips_out_behind}};
  if (at < gRacLastDistance[3] && at <= gRacRunDistance[4]) return rides;
  const Share* share = at >= gRacLastDistance[2] ? last_200 : at >= gRacLastDistance[3] ? last_300 : straight;
  while (chance >= share->below) ++share;
  return share->image;
}

void whip(int runner, Ride ride) {
  constexpr float strength = 30;
  const Side side = ride == whip_out ? Side::out : Side::in;
  const float at = gRacRunHor[runner];
  // A spent horse gains no speed and does not drift, yet the whip still costs it reserve below.
  if (!RunF::spent(runner)) {
    const int aside = at > gRacRunDistance[4] ? drift(gRacHORControl[runner]) : 0;
    RunF::aside(runner, side).to_go += aside;
    const bool blocked = aside > 0 && RunF::CheckSideHorse(runner, 10, side).cm == 0;
    RunF::AddSpeed(runner, blocked ? strength * 0.9f : strength, below_ceiling(runner, 0));
  }
  Ride& before = gRacUserActionPrev[runner];
  RunF::ReduceTopPower(runner, 10);
  // A change of side costs 15 instead of 10. The comparison needs the old value, so it comes
  // before the assignment.
  if (before == (ride == whip_out ? whip_in : whip_out)) RunF::ReduceTopPower(runner, 5);
  before = ride;

  int image = whip_image(at, to_int(std::floor(PubF::RndClick() * 100)));
  // Turns the picture into that of the inner side. This rests on the order in RiderImage: drives
  // and rides have to lie below whips_out_high, or they would be shifted too.
  if (side == Side::in && image >= whips_out_high) image += image == whips_out_shoulder ? 1 : 2;
  int& last = gRacRunLastImageNo[runner];
  // Two different whip pictures do not follow each other directly: drives comes between them and
  // is remembered, so that the next one is free again.
  if (image != last && image != drives && last != drives) image = drives;
  gRacRunImageNo[runner] = last = image;
}

// A horse that is left alone gets a little faster where nobody runs close ahead.
void run_freely(int runner) {
  const float at = gRacRunHor[runner];
  if (at <= 2000 || at >= gRacRunDistance[4] || RunF::CheckFrontHorseDistance(runner) < 520) return;
  const int method = gRacHORRunningMethod[runner];
  // A control of 30 gives 0.8; a method outside 1 to 4 starts from 0. With the 0.1 of the stretch
  // below, and crowded at a gRacRunVer of 100, 0.8 becomes 1.3.
  float faster = method >= 1 && method <= 4 ? static_cast<float>(gRacHORControl[runner]) / -100 + 1 + 0.1f : 0;
  if (at > gRacLastDistance[8] && at < gRacControlLFStart) faster += 0.1f;
  const auto crowded = [&](Side side) { return RunF::CheckSideHorse(runner, 10, side).cm < 10; };
  if (at < gRacControlLFStart && (crowded(Side::in) || crowded(Side::out)))
    faster += gRacRunVer[runner] > 164 ? 0.2f : 0.4f;
  if (faster > 0) RunF::AddSpeed(runner, faster, below_ceiling(runner, 80));
}

// Nobody keeps his top speed without being driven.
void slow_down(int runner) {
  const float speed = gRacRunCurSpeed[runner];
  if (gRacRunHor[runner] < gRacRunDistance[4]) {
    // Up to the home straight the horse's own maximum is the measure, after that the current
    // ceiling.
    if (speed > static_cast<float>(gRacHORMaxSpeed[runner] - 80)) RunF::ReduceSpeed(runner, 5);
  } else if (speed > below_ceiling(runner, 150)) {
    RunF::ReduceSpeed(runner, 20);
  }
}

}  // namespace

void RunF::carry_out(int runner, Ride ride) {
  // Set first, because the actions replace it only where they have a picture of their own.
  gRacRunImageNo[runner] = rides;
  switch (ride) {
    // Pushes and whips return at once, so that slow_down takes speed only from a horse that is not
    // driven.
    case push: push_horse(runner, gRacUserActionPrev[runner] == push_hard); return;
    case push_hard: push_horse(runner, true); return;
    case whip_out:
    case whip_in: whip(runner, ride); return;
    case out:
    case out_hard: move_aside(runner, Side::out, ride == out_hard); break;
    case in:
    case in_hard: move_aside(runner, Side::in, ride == in_hard); break;
    case ease: ease_off(runner); break;
    case none: gRacUserActionPrev[runner] = none; run_freely(runner);
  }
  slow_down(runner);
}
