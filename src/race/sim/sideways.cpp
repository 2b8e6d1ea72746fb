/*
 * Moves runners across the course in two phases: requests for the next interval gather in
 * Aside::next, and start_moves turns them into to_go, split over the steps that make_moves takes
 * one by one. BallOut and drift_to_rail add to to_go directly, so their cm are shared out by the
 * start_moves that follows. Room is looked up again at each step, since the neighbours move too.
 */
#include "race/sim/sideways.h"

#include <algorithm>

#include "core/number.h"
#include "core/random.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "state/race_track.h"

using namespace RunV;

namespace RunF {

Aside& aside(int runner, Side side) {
  return side == Side::in ? gRacRunRemindRight[runner] : gRacRunRemindLeft[runner];
}

void CalSideMove(int lHorseNo, int lMove, Side side) {
  const auto ask = [&](int runner) { aside(runner, side).next = std::max(aside(runner, side).next, lMove); };
  Room room = CheckSideHorse(lHorseNo, lMove, side);
  if (room.runner && lMove - room.cm < 1) return;
  ask(lHorseNo);
  // The rest of the move is passed along the row: of 30 cm with 10 free, the next runner is asked
  // for 20, and with 5 free there, the one beyond it for 15. At most four others are asked.
  for (int asked = 1; room.runner; ++asked) {
    lMove -= room.cm;
    if (lMove < 1) return;
    ask(room.runner);
    if (asked == 4) return;
    room = CheckSideHorse(room.runner, lMove, side);
  }
}

void HorseSideMove(int lHorseNo, int lMove, Side side) {
  const int move = CheckSideHorse(lHorseNo, lMove, side).cm;
  gRacRunVer[lHorseNo] += static_cast<float>(side == Side::in ? -move : move);
  float &horse_head = MainF::gHorseHeadMoveLeftRight[lHorseNo],
        &jockey_head = MainF::gJockeyHeadMoveLeftRight[lHorseNo];
  // Only moves over 2 cm draw random numbers, two each, so this threshold also decides how many
  // draws are made.
  if (move <= 2) {
    horse_head = 0;
    if (side == Side::in) jockey_head = 0;
    return;
  }
  const float to_left = (side == Side::out) == (MainF::gTrack_LeftRight == 1) ? 1.f : -1.f;
  horse_head = to_left * std::min(static_cast<float>(move) / 10 * (2 - 0.5f * PubF::Rnd()), 2.f);
  jockey_head = to_left * (2 * PubF::Rnd() - 2.5f);
}

void BallOut(int lHorseNo) {
  const float at = gRacRunHor[lHorseNo];
  if (gRacStraight || at < gRacControlLFStart || at > gRacControlLFEnd) return;
  int drift = 0;
  constexpr int below_ceiling[] = {140, 130, 120, 110, 100, 50};
  // Each margin passed adds 4: under a ceiling of 1700, a speed of 1590 passes three and gives 12,
  // which a gRacHORTurnRound of 80 makes 18.
  for (const int margin : below_ceiling)
    if (gRacRunCurSpeed[lHorseNo] > static_cast<float>(gRacRunCurMaxSpeed[lHorseNo] - margin)) drift += 4;
  if (drift == 0) return;
  int& to_go = gRacRunRemindLeft[lHorseNo].to_go;
  const float share = 1.5f - static_cast<float>(gRacHORTurnRound[lHorseNo] / 100);  // whole hundreds: only 100 helps
  to_go = to_int(share * static_cast<float>(drift) + static_cast<float>(to_go));
}

void drift_to_rail(int runner) {
  const float at = gRacRunHor[runner];
  if (gRacStraight || at < 2000 || at > gRacFirstDistance[2]) return;
  const int drift = gRacDistance == 1200 ? 50 : gRacDistance == 1650 || gRacDistance == 2000 ? 60 : 10;
  int& to_go = gRacRunRemindRight[runner].to_go;
  if (to_go < drift) to_go += drift;
}

void start_moves(int runner) {
  Aside &out = gRacRunRemindLeft[runner], &in = gRacRunRemindRight[runner];
  for (Aside* const side : {&out, &in}) {
    side->to_go = std::max(side->to_go, side->next);
    side->next = 0;
  }
  // Opposite plans cancel: 30 out and 12 in leave 18 out.
  if (const int both = std::min(out.to_go, in.to_go); both > 0 && out.to_go != in.to_go) {
    out.to_go -= both;
    in.to_go -= both;
  }
  for (Aside* const side : {&out, &in}) {
    // 37 cm become ten steps of 3, seven of them 1 cm longer.
    side->step = std::max(side->to_go, 0) / gRacRunCount;
    side->longer = std::max(side->to_go, 0) % gRacRunCount;
  }
}

void make_moves(int runner) {
  const Side side = gRacRunRemindLeft[runner].to_go > 0 ? Side::out : Side::in;
  Aside& moves = aside(runner, side);
  if (moves.to_go <= 0) return;
  const int move = moves.step + (moves.longer > 0);
  if (moves.longer > 0) --moves.longer;
  // The cm are used up even when a neighbour blocks them; they are not tried again.
  moves.to_go -= move;
  if (move > 0) HorseSideMove(runner, move, side);
}

}  // namespace RunF
