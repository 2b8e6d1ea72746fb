#include "content/scenes/ground.h"

#include <cmath>

#include "content/models/dice.h"
#include "content/models/surfaces.h"
#include "content/scenes/put.h"

Model flat_ground(glm::vec2 size, float picture_size, int fields) {
  Model made;
  made.surfaces.resize(1);
  Dice dice(9);
  const auto row = std::uint32_t(fields) + 1;
  for (std::uint32_t i = 0; i < row * row; ++i) {
    const glm::vec3 place((float(i % row) / float(fields) - 0.5f) * size.x, 0,
                          (float(i / row) / float(fields) - 0.5f) * size.y);
    made.vertices.push_back({.position = place,
                             .uv = {place.x / picture_size, -place.z / picture_size},
                             .color = glm::vec3(dice.between(0.88f, 1.08f))});
    if (i % row == row - 1 || i / row == row - 1) continue;
    for (const std::uint32_t corner : {i, i + row, i + row + 1, i, i + row + 1, i + 1})
      made.surfaces[0].corners.push_back(corner);
  }
  return made;
}

namespace {

// They rise behind the woods, and the air between makes them blue.
Model make_hills() {
  Model made;
  made.surfaces.resize(1);
  constexpr std::uint32_t steps = 96;
  for (std::uint32_t i = 0; i <= steps; ++i) {
    const float turn = 6.2831853f * float(i % steps) / steps;
    const float height = 34 + 16 * std::sin(3 * turn + 1) + 11 * std::sin(7 * turn) + 5 * std::sin(17 * turn + 2);
    for (const float far : {500.0f, 900.0f})
      made.vertices.push_back({.position = {far * std::cos(turn), far > 600 ? height : -2, far * std::sin(turn)},
                               .normal = {-0.3f * std::cos(turn), 1, -0.3f * std::sin(turn)},
                               .color = {0.33f, 0.45f, 0.26f}});
    if (i == steps) continue;
    for (const std::uint32_t corner : {0, 1, 3, 0, 3, 2}) made.surfaces[0].corners.push_back(2 * i + corner);
  }
  return made;
}

}  // namespace

void add_horizon(Object where) {
  static const Model hills = make_hills();
  where.add("Hills", &hills);
  where.add("Woods", &woods()).set_texture(leaves(), 1);
}

Object plant(Object where, Tree kind, glm::vec3 place, int number) {
  Dice dice{std::uint32_t(number)};
  Object one = put(where, "Tree", tree(kind), place, dice.between(0, 360));
  const float size = dice.between(0.8f, 1.35f);
  one.set_scale({size, size * dice.between(0.88f, 1.15f), size});
  for (const int material : {1, 2}) one.set_texture(leaves(), material);
  const float light = dice.between(0.82f, 1.12f), dry = dice.between(0.85f, 1.18f);
  one.set_tint({light * dry, light, light * dice.between(0.8f, 1.05f), 1}, 1);
  return one;
}
