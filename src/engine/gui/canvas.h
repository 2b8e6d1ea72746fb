// Draws the GUI with OpenGL ES in a handful of calls: its pictures and letters lie together in the pages of an atlas,
// and are cut at their clip before they get to the graphics card.
#pragma once
#include "engine/gui/gui_pass.h"
#include "engine/pictures/pictures.h"

namespace Canvas {
bool start();  // false when the graphics context cannot run our shader
void stop();
inline bool on = false;

void end_scene();  // the next one shows other pictures: the graphics let go of these

void begin();  // a new frame
void draw();   // all that was added since, into the current frame buffer

// In the GUI's colour
void add(const Box& box, const Spot& spot);
void add(const Box& box, Picture& picture, Rect part, bool blend);
void add_plain(const Box& box);
}  // namespace Canvas
