// Bent sheets, for what is neither flat nor alive: cloth, leather, and things that were turned on a lathe.
#pragma once
#include <functional>
#include <glm/vec3.hpp>

#include "engine/world/model.h"

struct SheetSpot {
  glm::vec3 place;
  Point uv{};
  glm::vec3 color{1};
};

// It is told for two shares from 0 to 1. Its front is where the first runs to the right and the second down.
void add_sheet(Model& model, std::size_t surface, int columns, int rows,
               const std::function<SheetSpot(float, float)>& at);
