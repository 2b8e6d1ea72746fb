// A small turf oval under a sunny sky, to look at the horses: two straights and two half circles, run to the left.
#pragma once
#include <glm/vec3.hpp>

struct OnCourse {
  glm::vec3 place;
  float yaw;  // degrees, the way that the horses run
};
inline constexpr float course_length = 614.159f;  // along the inner rail
// metres run from the middle of the home straight, and metres out from the inner rail.
OnCourse on_course(float run, float out);

void build_gallery_course();
