// Input, sampled once a frame: one pointer in screen pixels, and the back key.
#pragma once
#include <string>

#include "core/geometry.h"

namespace Pointer {
bool down();          // also for one frame when press and release came between two frames
bool lifted();        // in this frame
Point place();        // where it is held, or was let go
bool back_pressed();  // the back key went down in this frame
int frame();          // the number of the frame that is being made

// In seconds. Nobody answers sooner to what has come up: a second quick tap meant what was there at the first.
inline float reaction_time = 0.3f;

struct Press {
  int number = 0;  // they count up
  Point place;
  int seen = 0;   // the last frame to which it may answer
  int frame = 0;  // the one that took it
};
const Press& last_press();

// What a test does in a player's place; it counts from the next frame on.
void press(Point place);
void move(Point place);
void release();
void press_back();
void type(const char* text);  // into the field that has the focus; "\b" deletes

// For the frame
void sample();
void frame_is_shown();
void reset();              // forget what is held, until it is pressed anew, and what waits
std::string take_typed();  // what was typed since the last frame; see Key for what is no letter
}  // namespace Pointer

// Keys that edit travel within the typed text.
namespace Key {
inline constexpr char left = 2, right = 6, home = 1, end = 5, back = '\b', enter = '\r', erase = 127;
}
