// What the program asks of the graphics. Its functions stand before the driver's, and pass everything on: so nothing
// that is drawn goes uncounted.
#pragma once

struct DrawCounts {
  long draws = 0, triangles = 0, binds = 0;  // of textures and programs
};
DrawCounts take_draw_counts();   // since the last time
void only_count_draws(bool on);  // nothing is drawn then, and frames are quick
