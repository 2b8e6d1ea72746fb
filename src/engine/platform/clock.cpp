/*
 * Holds the length of the last frame and the sum since the last reset, which advance_clock moves
 * on.
 */
#include "engine/platform/clock.h"

namespace {
float last_frame = 0;
double elapsed = 0;
}  // namespace

float Engine::delta() { return last_frame; }
double Engine::run_time() { return elapsed; }

void Engine::reset_clock() { elapsed = last_frame = 0; }

void Engine::advance_clock(float seconds) {
  last_frame = seconds;
  elapsed += seconds;
}
