// The game's own time, which moves once a frame.
#pragma once

namespace Engine {
float delta();      // seconds of the last frame
double run_time();  // seconds since the start

// For the frame
void reset_clock();
void advance_clock(float seconds);
}  // namespace Engine
