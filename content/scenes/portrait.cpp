#include "content/scenes/portrait.h"

#include <cmath>
#include <glm/trigonometric.hpp>

#include "content/scenes/plain.h"
#include "engine/platform/device.h"

void build_portrait_scene(Vec3 eye, Vec3 aim, float field_of_view, float design_x) {
  build_plain_scene();
  const Point screen = Device::screen_size();
  const float half_width = std::tan(glm::radians(field_of_view / 2)) * screen.x / screen.y;
  Object camera = find_object("Main Camera");
  camera.set_field_of_view(field_of_view);
  camera.set_position(eye);
  camera.look_at(aim);
  camera.turn_about(eye, -glm::degrees(std::atan((design_x / 640 - 1) * half_width)));
}
