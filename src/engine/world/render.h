// Draws the 3D scene with OpenGL ES. Everything goes one way: models, texts, particles, shadows and the sky are meshes
// with a picture.
#pragma once
#include "engine/world/node.h"
#include "engine/world/sky.h"

namespace Render {

struct Air {
  Color sky{0.5f, 0.6f, 0.7f, 1}, equator{0.4f, 0.4f, 0.4f, 1}, ground{0.2f, 0.2f, 0.15f, 1};  // ambient light
  Sky look = Sky::none;
  Color fog{0, 0, 0, 1};
  float fog_from = 0, fog_to = 0;  // metres
  float fill = 0;                  // light from the camera
  float seconds = 0;               // since the scene began

  bool foggy() const { return fog_to > fog_from; }
};

bool start();  // false when the graphics context cannot run our shaders
void end_scene();
void stop();

// The view of a camera, into the current frame buffer. Without a camera the picture is empty.
void view(const Node* camera, int width, int height, const Air& air);

// While it is on, views draw a sample of all that is in the scene, in sight or not, a triangle each.
void rehearse(bool on);

// Draws a triangle that nobody sees, in one more of the ways that a scene may need, until all have been used.
void practise();

// Cameras that draw into a picture of their own.
Texture open_picture(const Node& node, Node::Camera& camera, int width, int height);
Texture open_blurred(Node::Camera& camera, int width, int height);
void close_picture(Node::Camera& camera);  // both
void view_to_picture(const Node& camera, const Air& air);
Pixels photograph(const Node& camera, int width, int height, const Air& air);

}  // namespace Render
