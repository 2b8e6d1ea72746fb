// Things that are round about an upright axis, and bent rods: cups, lamps, pots and their handles.
#pragma once
#include <functional>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <vector>

#include "engine/world/model.h"

// All go to the model's first surface. An outline tells radius and height, from the top down.
void add_turned(Model& model, glm::vec3 foot, const std::vector<glm::vec2>& outline, glm::vec3 color);
void add_ball(Model& model, glm::vec3 middle, glm::vec3 radii, glm::vec3 color);
// Along a curve that is told for a share from 0 to 1, and lies across the z axis.
void add_rod(Model& model, float radius, glm::vec3 color, const std::function<glm::vec3(float)>& curve);
