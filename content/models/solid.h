// Plain solids for things that were built, not born: boards, posts and boxes.
#pragma once
#include <glm/vec3.hpp>
#include <initializer_list>

#include "engine/world/model.h"

struct Paint {
  glm::vec3 color{1};
  std::uint8_t bone = 0;
  std::size_t surface = 0;
  float picture =
      0;  // metres that the surface's picture is wide; it runs along a box's edges. 0: it lies over it whole
  bool shines = false;  // by itself, whatever the light
};

void add_box(Model& model, glm::vec3 low, glm::vec3 high, const Paint& paint);
// A beam from here to there; its width lies level.
void add_beam(Model& model, glm::vec3 from, glm::vec3 to, float width, float height, const Paint& paint);
void add_tube(Model& model, glm::vec3 from, glm::vec3 to, float radius, int sides, const Paint& paint);
// Thin tubes, for a surface of that form: through some points, or straight.
struct WirePoint {
  glm::vec3 place, way;
};
void add_wire(Model& model, std::initializer_list<WirePoint> points, float radius, const Paint& paint);
void add_wire(Model& model, glm::vec3 from, glm::vec3 to, float radius, const Paint& paint);
// Four corners, clockwise as seen from outside; the first is at the picture's upper left.
void add_board(Model& model, const glm::vec3 (&corners)[4], glm::vec3 normal, const Paint& paint);
// A wheel or a round sign: closed at both ends, which lie half_axis from its middle.
void add_disc(Model& model, glm::vec3 middle, glm::vec3 half_axis, float radius, int sides, const Paint& paint);
// Upright, with a radius of its own at the top: a spire, a tent, a tower. With four sides they face along the axes.
void add_cone(Model& model, glm::vec3 foot, float height, float radius, float top_radius, int sides,
              const Paint& paint);

// Gives the model one more surface, and says which it is.
std::size_t add_surface(Model& model, const std::string& picture = "", bool thin = false);
// A soft dark patch on the ground, so that the thing does not seem to float.
void add_shade(Model& model, float half_width, float half_depth);
