// Input, sampled once a frame: one pointer in screen pixels, and the back key.
#pragma once
#include <string>

#include "core/geometry.h"

namespace Pointer {
bool down();          // also for one frame when press and release came between two frames
Point place();        // where it is, or last was
bool back_pressed();  // the back key went down in this frame
void reset();         // forget what is held, until it is pressed anew

// What a test does in a player's place; it counts from the next frame on.
void press(Point place);
void move(Point place);
void release();
void press_back();
void type(const char* text);  // into the field that has the focus; "\b" deletes

// For the frame
void sample();
std::string take_typed();  // what was typed since the last frame; see Key for what is no letter
}  // namespace Pointer

// Keys that edit travel within the typed text.
namespace Key {
inline constexpr char left = 2, right = 6, home = 1, end = 5, back = '\b', enter = '\r', erase = 127;
}
