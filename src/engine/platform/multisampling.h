// Smooth edges: a picture is drawn with four samples a pixel, and their mean goes to the window. It has a frame buffer
// of its own, so that it can be switched while the game runs and costs nothing while it is off.
#pragma once

namespace Multisampling {
void begin(int width, int height);  // what is drawn from now on is smoothed, if the graphics can do that
void end();                         // the picture goes to the window, which is drawn into again
void release();                     // its memory, until the next begin
}  // namespace Multisampling
