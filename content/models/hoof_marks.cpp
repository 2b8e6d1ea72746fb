#include "content/models/hoof_marks.h"

#include "content/models/solid.h"

const Model& hoof_marks() {
  static const Model model = [] {
    constexpr float half_width = 0.16f, half_length = 0.27f, y = 0.03f;
    Model made;
    made.surfaces.resize(1);
    for (const auto& [x, z] : {Point{-0.16f, -3.5f}, {0.14f, -2.4f}, {0.2f, -0.5f}, {-0.12f, 0.8f}}) {
      const float left = x - half_width, right = x + half_width, back = z - half_length, front = z + half_length;
      add_board(made, {{left, y, front}, {right, y, front}, {right, y, back}, {left, y, back}}, {0, 1, 0}, {});
    }
    return made;
  }();
  return model;
}
