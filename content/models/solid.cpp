#include "content/models/solid.h"

#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>

namespace {

std::uint32_t add_corner(Model& model, glm::vec3 place, glm::vec3 normal, Point uv, const Paint& paint) {
  model.vertices.push_back(
      {.position = place, .normal = normal, .uv = uv, .color = paint.color, .bones = {paint.bone}});
  return std::uint32_t(model.vertices.size()) - 1;
}

}  // namespace

void add_board(Model& model, std::size_t surface, const glm::vec3 (&corners)[4], glm::vec3 normal, const Paint& paint) {
  constexpr Point uv[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
  const auto first = std::uint32_t(model.vertices.size());
  for (std::size_t i = 0; i < 4; ++i) add_corner(model, corners[i], normal, uv[i], paint);
  for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3}) model.surfaces[surface].corners.push_back(first + corner);
}

void add_box(Model& model, glm::vec3 low, glm::vec3 high, const Paint& paint) {
  const glm::vec3 middle = (low + high) * 0.5f, half = (high - low) * 0.5f;
  for (int side = 0; side < 6; ++side) {
    const int axis = side / 2;
    glm::vec3 out(0), across(0), up(0);
    out[axis] = side % 2 ? 1.0f : -1.0f;
    across[(axis + 1) % 3] = out[axis];
    up[(axis + 2) % 3] = 1;
    add_board(model, 0,
              {middle + (out - across - up) * half, middle + (out + across - up) * half,
               middle + (out + across + up) * half, middle + (out - across + up) * half},
              out, paint);
  }
}

void add_tube(Model& model, glm::vec3 from, glm::vec3 to, float radius, int sides, const Paint& paint) {
  const glm::vec3 way = glm::normalize(to - from);
  const glm::vec3 one =
      glm::normalize(glm::cross(way, std::abs(way.y) > 0.9f ? glm::vec3(0, 0, 1) : glm::vec3(0, 1, 0)));
  const glm::vec3 other = glm::cross(way, one);
  const auto first = std::uint32_t(model.vertices.size()), count = std::uint32_t(sides);
  for (int i = 0; i < sides; ++i) {
    const float turn = 2 * std::numbers::pi_v<float> * float(i) / float(sides);
    const glm::vec3 out = one * std::cos(turn) + other * std::sin(turn);
    for (const glm::vec3 end : {from, to}) add_corner(model, end + out * radius, out, {}, paint);
  }
  for (std::uint32_t i = 0; i < count; ++i) {
    const std::uint32_t a = first + 2 * i, b = first + 2 * ((i + 1) % count);
    for (const std::uint32_t corner : {a, b, b + 1, a, b + 1, a + 1}) model.surfaces[0].corners.push_back(corner);
  }
}
