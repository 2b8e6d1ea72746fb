// The window and its graphics context.
#pragma once
#include "core/geometry.h"
#include "engine/platform/pixels.h"

namespace Window {
bool has_display();
bool open(int width, int height, bool window);  // without a window it draws off screen; false when it cannot draw
void close();
bool has_graphics_card();  // false where the processor draws
Point size();              // in pixels
int refresh_rate();        // of its display, in frames a second
void show();               // what was drawn
Pixels read();             // the same, as long as it was not shown
}  // namespace Window
