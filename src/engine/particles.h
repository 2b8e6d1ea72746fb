// Rain, and what hooves throw up: small squares that turn towards the camera.
#pragma once
#include <glm/vec3.hpp>
#include <vector>

#include "engine/geometry.h"

struct Particle {
  glm::vec3 place, speed;
  float age, life;  // seconds
  float size;       // metres
  float growth;     // metres a second
  float weight;     // metres a second, each second
  float stretch;    // metres long for each metre a second; 0: round
  Color color;
};

namespace Particles {
void emit(std::size_t node, float seconds);
void update(float seconds);
void clear();
inline std::vector<Particle> all;
inline glm::vec3 eye{0}, ahead{0, 0, 1};  // the camera on the screen: the rain falls around it
}  // namespace Particles
