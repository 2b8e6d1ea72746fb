// Rain, sparks, confetti and what hooves throw up: small squares that turn towards the camera.
#pragma once
#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>
#include <vector>

#include "core/geometry.h"

struct Particle {
  glm::vec3 place, speed;
  float age, life;  // seconds
  float size;       // metres
  float growth;     // metres a second
  float weight;     // metres a second, each second
  float stretch;    // metres long for each metre a second; 0: round
  Color color;
  bool glows;    // whatever the light
  bool in_view;  // it goes with the camera
};

namespace Particles {
void emit(std::size_t node, float seconds);
void update(float seconds);
void follow(const glm::mat4& camera, float field_of_view);  // the one on the screen: the rain falls in its view
void clear();
inline std::vector<Particle> all;
}  // namespace Particles
