#include "race/sim/jockey.h"

#include "race/sim/neighbours.h"
#include "race/sim/six_bends.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;
using enum Ride;

namespace {

bool six_bends_course() { return gRacLand == six_bends::land; }
int room(int runner, int move, Side side) { return RunF::CheckSideHorse(runner, move, side).cm; }

// cm by which a runner of the six-bend course slows down for its bends
int cut_for_bend(int runner) {
  constexpr int percent[] = {0, 2, 3, 5, 2, 2, 8};
  return six_bends_course() ? percent[RunF::CheckisRound_HV(gRacRunHor[runner])] * gRacHORMaxSpeed[runner] / 100 : 0;
}

// Push or ease, to stay so far below the ceiling
Ride keep_pace(int runner, float margin, bool hard) {
  const float speed = gRacRunCurSpeed[runner];
  const float wanted =
      static_cast<float>(gRacRunCurMaxSpeed[runner]) - (margin + static_cast<float>(cut_for_bend(runner)));
  if (speed < wanted - 20) return hard ? push_hard : push;
  if (speed < wanted - 5) return push;
  return speed > wanted ? ease : none;
}

// Aside as far as there is room, but not on a straight course
Ride move_in_freely(int runner) {
  if (gRacStraight) return none;
  if (room(runner, 80, Side::in) >= 41) return in_hard;
  return room(runner, 40, Side::in) > 0 ? in : none;
}
Ride on_a_bend_course(Ride ride) { return gRacStraight ? none : ride; }

// He goes there unless it is the limit of the course that stops him: who is in the way will make room.
Ride press(int runner, Side side) {
  const Room room = RunF::CheckSideHorse(runner, 10, side);
  if (room.cm != 10 && !room.runner) return none;
  return on_a_bend_course(side == Side::in ? in_hard : out_hard);
}

bool near_ceiling(int runner) {
  return six_bends_course() || gRacRunCurSpeed[runner] >= static_cast<float>(gRacRunCurMaxSpeed[runner] - 160);
}

int position(int runner) {
  const float at = gRacRunHor[runner];
  int position = 1;
  for (int i = 1; i <= gNoofRacingHorse; ++i) position += gRacRunHor[i] > at || (gRacRunHor[i] == at && i < runner);
  return position;
}

// Somebody runs so close ahead that he must look for a way out. Those in front look further ahead.
bool boxed_in(int runner) { return RunF::CheckFrontHorseDistance(runner) <= (position(runner) <= 6 ? 1280.f : 720.f); }

// The next runner ahead has got away.
bool left_behind(int runner) {
  bool leads = true;
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    const float ahead = gRacRunHor[i] - gRacRunHor[runner];
    if (ahead < 0 || (ahead == 0 && i >= runner)) continue;
    if (ahead <= 400) return false;
    leads = false;
  }
  return !leads;
}

Ride move_in_early(int runner) {
  if (!near_ceiling(runner)) return none;
  if (gRacRunHor[runner] > gRacRunDistance[1])
    return gRacUserActionStopLR[runner] == 0 && room(runner, 40, Side::in) >= 1 ? move_in_freely(runner) : none;
  if (room(runner, 80, Side::in) > 40) return on_a_bend_course(in_hard);
  return room(runner, 40, Side::in) >= 1 ? on_a_bend_course(in) : none;
}

Ride early(int runner) {
  const float at = gRacRunHor[runner], margin = gRacHorRunningMethodAdj1[runner];
  if (const Ride ride = move_in_early(runner); ride != none) return ride;
  if (at > gRacFirstDistance[six_bends_course() ? 2 : 4])
    return keep_pace(runner, gRacHorRunningMethodAdj2[runner], false);
  const bool slower = !six_bends_course() && at >= gRacFirstDistance[2] && left_behind(runner);
  return keep_pace(runner, slower ? margin + 10 : margin, true);
}

// The last metres before the home straight: each looks for the place from which he wants to finish.
Ride find_place(int runner) {
  const float ver = gRacRunVer[runner];
  const bool behind_another = RunF::CheckFrontHorseDistance(runner) <= 1280;
  switch (gRacRunTRPos[runner]) {
    case 1:
      if (ver > 164) return press(runner, Side::in);
      return behind_another && room(runner, 10, Side::in) == 10 ? move_in_freely(runner) : none;
    case 2:
      if (ver < 164 && behind_another) return press(runner, Side::out);
      return ver > 330 ? press(runner, Side::in) : none;
    case 3: return ver < 330 && behind_another ? press(runner, Side::out) : none;
    default:
      if (gRacRunHor[runner] < gRacHorRunningMethodLeftMove[runner]) return none;
      return boxed_in(runner) ? press(runner, Side::out) : none;
  }
}

// On the six-bend course he goes for a gap, and then stays on that side.
Ride find_gap(int runner) {
  if (gRacRunHor[runner] < gRacControlLFStart + 6000 || !boxed_in(runner)) return none;
  Ride& side = gRacHorSelectLR[runner];
  if (room(runner, 30, Side::in) == 30 && side != out) {
    side = in;
    return on_a_bend_course(in_hard);
  }
  const Room outside = RunF::CheckSideHorse(runner, 10, Side::out);
  if (outside.cm == 10 && side != in) {
    side = out;
    return on_a_bend_course(out_hard);
  }
  return outside.runner ? on_a_bend_course(out_hard) : none;
}

Ride move_in_late(int runner) {
  if (!near_ceiling(runner) || gRacUserActionStopLR[runner] > 0) return none;
  const int move = room(runner, 40, Side::in);
  if (move <= 0) return none;
  const bool clear = gRacRunHor[runner] < gRacControlLFStart - 10000 ||
                     RunF::CheckFrontHorse(runner, 600, static_cast<float>(-move)).cm == 600;
  return clear ? move_in_freely(runner) : none;
}

Ride late(int runner) {
  const bool zone = gRacRunHor[runner] >= gRacControlLFStart;
  const Ride ride = !zone ? move_in_late(runner) : six_bends_course() ? find_gap(runner) : find_place(runner);
  return ride == none ? keep_pace(runner, gRacHorRunningMethodAdj3[runner], true) : ride;
}

Ride whip(int runner) {
  const bool room_out = room(runner, 20, Side::out) == 20, room_in = room(runner, 20, Side::in) == 20;
  Ride& last = gRacHorTempLastClickLR[runner];
  const Ride usual = gRacComputerDefaultHitLR[runner];
  if (room_out != room_in)
    last = room_in ? whip_in : whip_out;
  else if (room_in || last == none)
    last = usual;
  return last;
}

}  // namespace

Ride RunF::ComputerControl(int lHorseNo) {
  const float at = gRacRunHor[lHorseNo];
  if (at <= gRacFirstDistance[1]) return keep_pace(lHorseNo, gRacHorRunningMethodAdj1[lHorseNo], true);
  if (at <= gRacRunDistance[3]) return early(lHorseNo);
  if (at <= gRacControlLFEnd) return late(lHorseNo);
  return whip(lHorseNo);
}
