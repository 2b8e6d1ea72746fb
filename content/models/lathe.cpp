/*
 * Bends flat sheets into round shapes: each function hands add_sheet a grid size and a lambda that
 * turns u and v into a place in space. One share, u, goes once round through the shared helper,
 * while v runs along the shape.
 */
#include "content/models/lathe.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

#include "content/models/sheet.h"

namespace {
constexpr float pi = std::numbers::pi_v<float>;
glm::vec3 around(float share) { return {std::cos(2 * pi * share), 0, std::sin(2 * pi * share)}; }
}  // namespace

void add_turned(Model& model, glm::vec3 foot, const std::vector<glm::vec2>& outline, glm::vec3 color) {
  const int steps = static_cast<int>(outline.size()) - 1;
  add_sheet(model, 0, 24, steps, [&](float u, float v) {
    const float along = v * float(steps);
    // At v = 1 the step must stay one below the last point, as step + 1 is read too: five points
    // give 4 steps, so it is held at 3 and the mix ends on point 4.
    const auto step = std::size_t(std::min(int(along), steps - 1));
    const glm::vec2 at = glm::mix(outline[step], outline[step + 1], along - float(step));
    return SheetSpot{foot + around(u) * at.x + glm::vec3(0, at.y, 0), {}, color};
  });
}

void add_ball(Model& model, glm::vec3 middle, glm::vec3 radii, glm::vec3 color) {
  const bool small = radii.x < 0.03f;
  add_sheet(model, 0, small ? 6 : 18, small ? 4 : 10, [&](float u, float v) {
    return SheetSpot{middle + radii * (around(u) * std::sin(pi * v) + glm::vec3(0, std::cos(pi * v), 0)), {}, color};
  });
}

void add_rod(Model& model, float radius, glm::vec3 color, const std::function<glm::vec3(float)>& curve) {
  add_sheet(model, 0, 6, 20, [&](float u, float v) {
    // The curve is also asked 0.01 before 0 and after 1, and must not stand still there, or
    // normalize divides by zero.
    const glm::vec3 way = glm::normalize(curve(v + 0.01f) - curve(v - 0.01f)), round = around(u);
    const glm::vec3 aside{-way.y, way.x, 0};
    return SheetSpot{curve(v) + radius * (aside * round.x + glm::vec3(0, 0, round.z)), {}, color};
  });
}
