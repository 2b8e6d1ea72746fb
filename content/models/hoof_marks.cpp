#include "content/models/hoof_marks.h"

#include "content/models/solid.h"

const Model& hoof_marks() {
  static const Model model = [] {
    constexpr float half_width = 0.16f, half_length = 0.27f;
    Model made;
    made.surfaces.resize(1);
    for (const auto& [x, z] : {Point{-0.16f, -2.3f}, {0.14f, -1.2f}, {0.2f, 0.7f}, {-0.12f, 2.0f}}) {
      const float left = x - half_width, right = x + half_width, back = z - half_length, front = z + half_length;
      add_board(made, {{left, 0, front}, {right, 0, front}, {right, 0, back}, {left, 0, back}}, {0, 1, 0}, {});
    }
    return made;
  }();
  return model;
}
