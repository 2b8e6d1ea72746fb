// How the frame drives the 3D scene. Screens use engine/world/object.h.
#pragma once

struct Model;

namespace World {
void start(bool drawn);            // drawn: false where there is no graphics context, and nothing is drawn
void update(float seconds);        // animations and particles, after the scene's own update
void draw(int width, int height);  // clears the current frame buffer and draws the shown camera's view into it
void clear();                      // all objects go: another scene comes
void stop();

// The graphics get a model, a picture or a shader ready when they first draw it, which stalls that frame. A scene that
// must run smoothly calls this once it is built, and has it done for all that it holds, hidden or not.
void rehearse();
// For a screen that leads to such a scene and has time: each call gets one more shader ready, until there are enough.
void practise();

// The graphics keep the only copy of the model's corners, until the scene ends. Without graphics they stay.
void take_corners(Model& model);
}  // namespace World
