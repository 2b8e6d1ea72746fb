// From where a camera will stand to what it will film. Nothing is put up in between.
#pragma once
#include <array>
#include <glm/vec3.hpp>

struct SightLine {
  glm::vec3 eye, aim;
  glm::vec3 ahead{0, 0, 1}, right{1, 0, 0}, up{0, 1, 0};  // of its picture; the last two reach its edges a metre ahead

  // x and y: from -1 to 1 within the picture; z: how far ahead
  glm::vec3 in_picture(glm::vec3 place) const;
  glm::vec3 way_to(float x, float y) const { return ahead + right * x + up * y; }
  // The corners, clockwise from the upper left, of what must be painted on the ground to seem so large from here.
  std::array<glm::vec3, 4> painted(glm::vec3 middle, float half_width, float half_height) const;
};
