// What hangs and stands about in the stable. Things on a wall look along +z.
#pragma once
#include <glm/vec3.hpp>

#include "engine/world/model.h"

namespace Stable {

enum Surface { wood, plain, bedding, stone, light, cloth };

void add_rug(Model& model, glm::vec3 hook, int pattern);  // folded over a bar; pattern 0 to 2
void add_bridle(Model& model, glm::vec3 hook, glm::vec3 leather);
void add_saddle(Model& model, glm::vec3 hook);
void add_bucket(Model& model, glm::vec3 foot);
void add_bale(Model& model, glm::vec3 foot, float yaw);  // about 1 x 0.4 x 0.5 m
void add_loose_hay(Model& model, glm::vec3 middle, float reach);

}  // namespace Stable
