/*
 * Samples a function over a grid and appends the spots to a model as vertices, two triangles to a
 * cell; the surface must exist already.
 */
#include "content/models/sheet.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

void add_sheet(Model& model, std::size_t surface, int columns, int rows,
               const std::function<SheetSpot(float, float)>& at) {
  for (int row = 0; row <= rows; ++row)
    for (int column = 0; column <= columns; ++column) {
      constexpr float step = 0.01f;
      const float u = float(column) / float(columns), v = float(row) / float(rows);
      const SheetSpot spot = at(u, v);
      // Keeps the differences off rows 0 and 1, where they could vanish; u isn't held in, so the
      // function must answer from -0.01 to 1.01.
      const float inner = glm::clamp(v, 2 * step, 1 - 2 * step);  // an edge may be a point
      const glm::vec3 out = glm::cross(at(u + step, inner).place - at(u - step, inner).place,
                                       at(u, inner + step).place - at(u, inner - step).place);
      // The vertex below isn't written yet, but its number is certain: with 4 columns, 0 has 5
      // below it.
      const auto own = std::uint32_t(model.vertices.size()), below = own + std::uint32_t(columns) + 1;
      model.vertices.push_back(
          {.position = spot.place, .normal = glm::normalize(out), .uv = spot.uv, .color = spot.color});
      if (row == rows || column == columns) continue;
      for (const std::uint32_t corner : {own, own + 1, below + 1, own, below + 1, below})
        model.surfaces[surface].corners.push_back(corner);
    }
}
