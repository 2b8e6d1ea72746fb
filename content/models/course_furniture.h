// The small things of a race day. All face +z; vehicles show it their side.
#pragma once
#include <glm/vec3.hpp>

#include "engine/world/model.h"

Model make_marquee(glm::vec3 stripes);
Model make_parasol(glm::vec3 color);                // with the people under it
Model make_flag(glm::vec3 upper, glm::vec3 lower);  // a pennant
Model make_floodlight(float height, int lamps);     // lamps: in a row
Model make_screen();
Model make_hurdle();
Model make_goal();
Model make_car(glm::vec3 color);

struct VanSize {
  float length, width;
  int decks;
};
Model make_van(VanSize size, glm::vec3 color, glm::vec3 stripe);
