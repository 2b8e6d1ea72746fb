#include "race/sim/traffic.h"

#include <algorithm>

#include "core/number.h"
#include "race/sim/sideways.h"
#include "race/sim/speed.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;
using namespace RiderImage;

namespace {

void stay_out(int runner) { gRacUserActionStopLR[runner] = 5; }  // moves in again after so many intervals

// A move with a fraction never has room: rooms are whole.
bool has_room(int runner, float move, Side side) {
  return static_cast<float>(RunF::CheckSideHorse(runner, to_int(move), side).cm) == move;
}

// How he is seen in the next intervals: held up or moving out, unless he is seen so already
void show(int runner, int image, int intervals) {
  const int shown = gRacUserImagePrev[runner];
  const bool same = image == held_up ? shown == held_up : shown == goes_out || shown == goes_out_hard;
  if (gRacUserLeftImageCount[runner] > 0 && same) return;
  gRacUserLeftImageCount[runner] = intervals;
  gRacUserImagePrev[runner] = image;
}

void make_way(int runner, int move, float reserve) {
  RunF::CalSideMove(runner, move, Side::out);
  RunF::ReduceTopPower(runner, reserve);
}

// Home straight: he passes on one side, or the runner ahead goes to the other. Each will whip on that side from now on.
void pass_in_straight(int runner, int ahead) {
  if (RunF::CheckHorseTooSlow(ahead, true)) return make_way(ahead, 200, 50);
  if (RunF::CheckHorseTooSlow(ahead, false)) return make_way(ahead, 150, 20);
  const float at = gRacRunVer[runner], wide = gRacRunVer[ahead] - at;
  const float out = std::min(wide + 87, 87.f), in = std::min(87 - wide, 87.f);
  const auto go = [](int who, float move, Side side) {
    RunF::CalSideMove(who, to_int(move), side);
    gRacComputerDefaultHitLR[who] = side == Side::in ? Ride::whip_in : Ride::whip_out;
  };
  const auto can_pass = [&](float move, Side side) {
    return has_room(runner, move, side) &&
           RunF::CheckFrontHorse(runner, 320, side == Side::in ? -move : move).cm == 320;
  };
  const bool inside = wide > 0, no_way_inside = at - in < 1;
  if (inside && no_way_inside) {
    if (has_room(ahead, in, Side::out) || !has_room(runner, out, Side::out)) return go(ahead, in, Side::out);
    return go(runner, out, Side::out);
  }
  if (inside) {
    if (can_pass(in, Side::in)) return go(runner, in, Side::in);
    if (has_room(ahead, in, Side::out)) return go(ahead, in, Side::out);
    if (can_pass(out, Side::out)) return go(runner, out, Side::out);
    return go(runner, in, Side::in);
  }
  if (no_way_inside || can_pass(out, Side::out)) return go(runner, out, Side::out);
  if (has_room(ahead, out, Side::in)) return go(ahead, out, Side::in);
  if (can_pass(in, Side::in)) return go(runner, in, Side::in);
  go(runner, out, Side::out);
}

// Before the last bend a faster runner goes around the one ahead, if the runners outside make room.
void pass_midway(int runner, int ahead, float lost) {
  if (RunF::CheckHorseTooSlow(ahead, false)) {
    make_way(ahead, 100, 10);
    show(runner, goes_out_hard, 5);
    stay_out(ahead);
    return;
  }
  if (gRacRunCurSpeed[runner] - gRacRunCurSpeed[ahead] < 15) return;
  const float out = gRacRunVer[ahead] - gRacRunVer[runner] + 83;
  const int beside = RunF::CheckSideHorse(runner, to_int(out), Side::out).runner;
  if (beside) {
    const auto [room, further] = RunF::CheckSideHorse(beside, to_int(out), Side::out);
    if (static_cast<float>(room) == out) {
      stay_out(beside);
      RunF::ReduceTopPower(runner, 1);
    } else if (further && has_room(further, out, Side::out)) {
      stay_out(beside);
      stay_out(further);
      RunF::ReduceTopPower(runner, 2);
    } else {
      if (lost >= 3) show(runner, held_up, 5);
      return;
    }
  }
  show(runner, beside ? goes_out_hard : goes_out, 6);
  RunF::CalSideMove(runner, to_int(out), Side::out);
  stay_out(runner);
}

}  // namespace

void RunF::CalFrontMove(int lHorseNo, float lMove) {
  const auto [free, ahead] = CheckFrontHorse(lHorseNo, lMove);
  if (!ahead) return;
  const float at = gRacRunHor[lHorseNo];
  if (at >= gRacRunDistance[4]) {
    pass_in_straight(lHorseNo, ahead);
  } else if (at >= gRacRunDistance[1] && at <= gRacControlLFStart) {
    pass_midway(lHorseNo, ahead, lMove - free);
  } else if (at >= gRacControlLFStart && CheckHorseTooSlow(ahead, false)) {
    make_way(ahead, 100, 10);
    stay_out(ahead);
  }
}

void RunF::squeeze_by(int runner) {
  constexpr int step = 5;
  if (CheckFrontHorseDistance(runner) > 3 * gRunHorseActualWidth) return;
  const Side side = gRacStraight ? Side::in : Side::out;
  // Those in the way go first, the last one before all others; the same runner may stand here twice.
  Array<int, 8> chain{};
  int last = 0;
  chain[0] = runner;
  while (last < 7) {
    const Room room = CheckSideHorse(chain[last], step, side);
    if (room.cm >= step || !room.runner) break;
    chain[++last] = room.runner;
  }
  for (; last >= 0; --last) HorseSideMove(chain[last], step, side);
  gRacComputerDefaultHitLR[runner] = gRacStraight ? Ride::whip_in : Ride::whip_out;
}
