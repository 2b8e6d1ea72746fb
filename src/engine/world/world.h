// How the frame drives the 3D scene. Screens use engine/world/object.h.
#pragma once

namespace World {
void start(bool drawn);            // drawn: false where there is no graphics context, and nothing is drawn
void update(float seconds);        // animations and particles, after the scene's own update
void draw(int width, int height);  // clears the current frame buffer and draws the shown camera's view into it
void clear();                      // all objects go: another scene comes
void stop();
}  // namespace World
