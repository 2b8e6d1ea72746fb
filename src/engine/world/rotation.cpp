#include "engine/world/rotation.h"

#include <cmath>

glm::dquat rotation_of(Vec3 degrees) {
  const glm::dvec3 turn = glm::radians(glm::dvec3(degrees));
  return glm::angleAxis(turn.y, glm::dvec3(0, 1, 0)) * glm::angleAxis(turn.x, glm::dvec3(1, 0, 0)) *
         glm::angleAxis(turn.z, glm::dvec3(0, 0, 1));
}

Vec3 angles_of(const glm::dquat& rotation) {
  const glm::dvec3 right = rotation * glm::dvec3(1, 0, 0);
  const glm::dvec3 up = rotation * glm::dvec3(0, 1, 0);
  const glm::dvec3 forward = rotation * glm::dvec3(0, 0, 1);
  const double level = std::hypot(forward.x, forward.z);
  const double pitch = std::atan2(-forward.y, level);
  // Looking straight up or down, yaw and roll are the same turn: it counts as yaw.
  const bool straight = level < 1e-7;
  const double yaw = straight ? std::atan2(-right.z, right.x) : std::atan2(forward.x, forward.z);
  const double roll = straight ? 0 : std::atan2(right.y, up.y);
  return glm::degrees(glm::dvec3(pitch, yaw, roll));
}
