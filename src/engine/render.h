// Draws the 3D scene with OpenGL ES. Everything goes one way: models, text, particles, shadows and the sky are meshes
// with a picture, and those that share both are drawn in one call.
#pragma once
#include <glm/mat4x4.hpp>
#include <span>

#include "engine/node.h"

struct Air {
  Color sky{0.5f, 0.6f, 0.7f, 1}, equator{0.4f, 0.4f, 0.4f, 1}, ground{0.2f, 0.2f, 0.15f, 1};  // ambient light
  Sky look = Sky::none;
  Color fog{0, 0, 0, 1};
  float fog_from = 0, fog_to = 0;
};

namespace Render {
bool start();  // false when the graphics context cannot run our shaders
void stop();
void clear();                 // forgets the models of the scene
void forget(Camera& camera);  // and the picture it draws into

void begin_frame();                                                    // the objects stand where they will be drawn
void view(std::size_t camera, int width, int height, const Air& air);  // into the current frame buffer; 0: nothing
void view_to_picture(std::size_t camera, const Air& air);
Texture make_target(std::string_view name, Camera& camera, int width, int height);
Pixels photograph(std::size_t camera, int width, int height, const Air& air);
}  // namespace Render
