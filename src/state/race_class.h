// The classes of races that have a name; those below are for horses of lower ratings.
#pragma once

namespace RaceClass {
enum : int { g3 = 6, g2, g1 };
}
