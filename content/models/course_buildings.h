// Houses, towers and landmarks about the racecourses. All face +z.
#pragma once
#include <glm/vec3.hpp>
#include <string>

#include "content/models/solid.h"

struct HouseStyle {
  glm::vec3 size;  // up to the eaves, 3 m a storey
  glm::vec3 wall, roof;
  float pitch = 0.7f;
  bool stable = false;  // with doors in place of windows
  bool spires = false;  // two, in place of the chimney
};
Model make_house(const HouseStyle& style);

// The picture shows 24 m of windows. lit: they shine by themselves.
Model make_block(glm::vec3 size, const std::string& picture, glm::vec3 color, bool lit);

Model make_windmill();
Model make_needle_tower();
Model make_iron_tower();
Model make_volcano();

// For others who build.
void add_walls(Model& model, glm::vec3 low, glm::vec3 high, const Paint& paint);  // four, with the picture upright
// Its ridge runs along x, at the height of `high`.
void add_gable_roof(Model& model, glm::vec3 low, glm::vec3 high, glm::vec3 roof, glm::vec3 gable);
void add_spire(Model& model, glm::vec3 foot, float scale, glm::vec3 roof);  // 17 m high at a scale of 1
