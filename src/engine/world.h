// How the frame drives the 3D scene. Screens use engine/object.h.
#pragma once

namespace World {
void start(bool drawn);                // drawn: false where there is no graphics context, and nothing is drawn
void update(float seconds);            // animations and particles
void draw(int width, int height);      // the shown camera, into the current frame buffer
void clear();                          // all objects go: another scene comes
void stop();
}  // namespace World
