// Plain solids for things that were built, not born: boards, posts and boxes in one colour each.
#pragma once
#include <glm/vec3.hpp>

#include "engine/model.h"

struct Paint {
  glm::vec3 color{1};
  std::uint8_t bone = 0;
};

void add_box(Model& model, glm::vec3 low, glm::vec3 high, const Paint& paint);
void add_tube(Model& model, glm::vec3 from, glm::vec3 to, float radius, int sides, const Paint& paint);
// Four corners, clockwise as seen from outside; the picture lies over it whole.
void add_board(Model& model, std::size_t surface, const glm::vec3 (&corners)[4], glm::vec3 normal, const Paint& paint);
