#include "content/scenes/portrait.h"

#include <algorithm>
#include <cmath>
#include <glm/trigonometric.hpp>

#include "content/scenes/plain.h"
#include "engine/platform/device.h"
#include "engine/scene.h"

namespace {

float aspect() { return Device::screen_size().x / Device::screen_size().y; }

}  // namespace

float portrait_half_width(float field_of_view) {
  return std::tan(glm::radians(field_of_view / 2)) * std::max(aspect(), 1280.0f / 720);
}

float portrait_field_of_view(float field_of_view) {
  return 2 * glm::degrees(std::atan(portrait_half_width(field_of_view) / aspect()));
}

void build_portrait_scene(Vec3 eye, Vec3 aim, float field_of_view, float design_x) {
  build_plain_scene();
  fit_to_screen([=, camera = find_object("Main Camera")]() mutable {
    const float half_width = portrait_half_width(field_of_view);
    camera.set_field_of_view(portrait_field_of_view(field_of_view));
    camera.set_position(eye);
    camera.look_at(aim);
    camera.turn_about(eye, -glm::degrees(std::atan((design_x / 640 - 1) * half_width)));
  });
}
