#include "race/sim/neighbours.h"

#include <algorithm>

#include "core/number.h"
#include "state/race_course.h"
#include "state/race_run.h"

using namespace RunV;

namespace {
constexpr float lane = gRunHorseActualHeight, length = gRunHorseActualWidth;
}

Room RunF::CheckSideHorse(int lHorseNo, int lMove, Side side) {
  const float hor = gRacRunHor[lHorseNo], ver = gRacRunVer[lHorseNo];
  const float behind = hor - length, ahead = hor + length;
  const bool in = side == Side::in;
  const float moved = ver + static_cast<float>(in ? -lMove : lMove);
  // A long move is stopped by whoever is next to him, even if it would lead past.
  const bool far = static_cast<float>(lMove) > lane;
  const float next_from = in ? ver - 2 * lane : ver, next_to = in ? ver : ver + 2 * lane;
  Room room{lMove, 0};
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    if (gRacRunHor[i] < behind || gRacRunHor[i] > ahead || i == lHorseNo) continue;
    const float at = gRacRunVer[i];
    const bool overlaps = moved + lane >= at && moved <= at + lane;
    if (!overlaps && !(far && next_from <= at && at <= next_to)) continue;
    const float gap = in ? ver - (at + lane + 1) : at - (ver + lane + 1);
    if (gap < static_cast<float>(room.cm)) room = {std::max(to_int(gap), 0), i};
  }
  const float limit = in ? ver - gRunRaceCourseTop : gRunRaceCourseBottom - (ver + lane);
  if (static_cast<float>(room.cm) > limit) room.cm = to_int(limit);  // below 0 for who starts beyond the outer limit
  return room;
}

Way RunF::CheckFrontHorse(int lHorseNo, float lMove, float lAdjVer) {
  const float hor = gRacRunHor[lHorseNo], ver = gRacRunVer[lHorseNo] + lAdjVer;
  const float nearest = hor + length, furthest = nearest + lMove;  // where a nose is whose tail is in the way
  Way way{lMove, 0};
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    if (gRacRunHor[i] <= nearest || gRacRunHor[i] > furthest) continue;
    if (ver + lane < gRacRunVer[i] || ver > gRacRunVer[i] + lane) continue;
    const float free = gRacRunHor[i] - nearest - 1;
    if (way.cm > free) way = {std::max(free, 0.f), i};
  }
  return way;
}

float RunF::CheckFrontHorseDistance(int lHorseNo) {
  const float hor = gRacRunHor[lHorseNo], ver = gRacRunVer[lHorseNo];
  float nearest = 2000;
  for (int i = 1; i <= gNoofRacingHorse; ++i) {
    const float ahead = gRacRunHor[i] - hor;
    if (ahead <= 0 || ahead >= nearest || ver + lane < gRacRunVer[i] || ver > gRacRunVer[i] + lane) continue;
    nearest = ahead;
  }
  return nearest;
}
