#include "content/scenes/ground.h"

#include <cmath>

#include "content/models/dice.h"
#include "content/models/surfaces.h"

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

Object plant(Object where, Tree kind, glm::vec3 place, int number) {
  Dice dice{std::uint32_t(number)};
  Object one = where.add("Tree", &tree(kind));
  one.set_local_position(place);
  one.set_local_angles({0, dice.between(0, 360), 0});
  const float size = dice.between(0.8f, 1.35f);
  one.set_scale({size, size * dice.between(0.88f, 1.15f), size});
  for (const int material : {1, 2}) one.set_texture(leaves(), material);
  const float light = dice.between(0.82f, 1.12f), dry = dice.between(0.85f, 1.18f);
  one.set_tint({light * dry, light, light * dice.between(0.8f, 1.05f), 1}, 1);
  return one;
}
