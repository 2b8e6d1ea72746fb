// Who is in a runner's way: at his sides, and ahead.
#pragma once

enum class Side { in, out };  // toward the rail, away from it

struct Room {
  int cm;      // that he can move
  int runner;  // the nearest one in the way, 0 for none
};

struct Way {
  float cm;
  int runner;
};

namespace RunF {

Room CheckSideHorse(int lHorseNo, int lMove, Side side);
Way CheckFrontHorse(int lHorseNo, float lMove, float lAdjVer = 0);  // lAdjVer: so far outward of his own lane
float CheckFrontHorseDistance(int lHorseNo);                        // from nose to nose; 2000 when nobody is ahead

}  // namespace RunF
