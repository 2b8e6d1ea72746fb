// From where a camera will stand to what it will film. Nothing is put up in between.
#pragma once
#include <glm/vec3.hpp>

struct SightLine {
  glm::vec3 eye, aim;
};
