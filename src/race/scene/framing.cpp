#include "race/scene/framing.h"

#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec2.hpp>

#include "engine/world/node.h"

namespace {

using Vec2 = glm::vec2;

// Half the picture, a metre ahead; wider screens only see more.
Vec2 half_picture(const CameraView& view) {
  return std::tan(glm::radians(view.field_of_view / 2)) * Vec2(16 / 9.0f, 1);
}

}  // namespace

Vec3 angles_along(Vec3 way) {
  return glm::degrees(Vec3(std::atan2(-way.y, std::hypot(way.x, way.z)), std::atan2(way.x, way.z), 0));
}

Vec3 turn_to_runners(const CameraView& view, std::span<const Vec3> runners, Vec3 middle) {
  const auto bearing = [&](Vec3 place) {  // of the saddle: degrees of yaw and pitch from the middle of the picture
    const Vec3 off = angles_along(place + Vec3(0, 1.4f, 0) - view.eye) - view.angles;
    return Vec2(std::remainder(off.y, 360.0f), off.x);
  };
  const Vec2 half = glm::degrees(glm::atan(half_picture(view)));
  Vec2 least(0);
  for (const Vec3& runner : runners) {
    const bool leads = &runner == &runners.front();
    const Vec2 seen = bearing(runner);
    Vec2 room(0.3f, seen.y < 0 ? 0.36f : 0.55f);  // the overlay covers the top and the bottom
    if (leads) {
      // He may be at the very edge when the field trails him into the picture.
      const float further_out = (seen.x - bearing(middle).x) * glm::sign(seen.x);
      room.x = glm::mix(0.3f, 0.92f, glm::smoothstep(-3.0f, 4.0f, further_out));
    }
    const Vec2 beyond = seen - glm::clamp(seen, -room * half, room * half);
    if (leads || glm::length(beyond) < glm::length(least)) least = beyond;
  }
  return {least.y, least.x, 0};
}

Vec3 eye_over_aim(const CameraView& view) {
  const glm::quat rotation(rotation_of(view.angles));
  const Vec3 seen = glm::inverse(rotation) * (view.aim - view.eye);
  const float distance = glm::length(seen);
  const Vec2 room = 0.35f * distance * half_picture(view), aside = glm::clamp(Vec2(seen), -room, room);
  return view.aim - rotation * Vec3(aside, std::sqrt(distance * distance - glm::dot(aside, aside)));
}
