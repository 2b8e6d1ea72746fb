/*
 * Turns places into picture coordinates, and finds the patch of level ground that seems an upright
 * sign from the eye.
 */
#include "content/scenes/racecourse/sight_line.h"

#include <algorithm>
#include <glm/geometric.hpp>

using Vec3 = glm::vec3;

Vec3 SightLine::in_picture(Vec3 place) const {
  const Vec3 way = place - eye;
  // Behind the eye the depth is held at 0.01, so the division keeps its sign.
  const float depth = std::max(glm::dot(way, ahead), 0.01f);
  return {glm::dot(way, right) / (glm::dot(right, right) * depth), glm::dot(way, up) / (glm::dot(up, up) * depth),
          depth};
}

std::array<Vec3, 4> SightLine::painted(Vec3 middle, float half_width, float half_height) const {
  constexpr float flattest = 0.11f;
  const Vec3 way = glm::normalize(middle - eye), level = glm::normalize(way * Vec3(1, 0, 1));
  // A gaze falling by 0.2 stretches the sign five times. The limit stops this at about nine.
  const Vec3 aside = Vec3(level.z, 0, -level.x) * half_width, away = level * (half_height / std::max(-way.y, flattest));
  return {middle - aside + away, middle + aside + away, middle + aside - away, middle - aside - away};
}
