#include "content/models/exercise.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>

#include "content/models/scenery.h"
#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;
constexpr float pi = std::numbers::pi_v<float>;

enum Surface { wood, plain, ground, grass, surfaces };
constexpr Vec3 white{0.93f, 0.95f, 0.95f}, blue{0.25f, 0.55f, 0.66f}, steel{0.62f, 0.66f, 0.68f},
    green{0.10f, 0.30f, 0.20f};
constexpr float water = 1.15f, wide = 1.9f, rim = 1.5f, length = 24;  // of the pool

Paint solid(Vec3 color) { return {.color = color, .surface = plain}; }

Model started() {
  Model made;
  made.surfaces.resize(surfaces);
  return made;
}

Model make_pool() {
  Model made = started();
  const float end = length / 2;
  for (const float side : {-1.0f, 1.0f}) {
    const float from = side * end, to = side * (end + 70);
    add_box(made, {-wide - 1.6f, -0.4f, std::min(from, to)}, {wide + 1.6f, rim, std::max(from, to)},
            solid({0.80f, 0.78f, 0.72f}));
    const float edge = side * wide, out = side * (wide + 1.6f);
    add_box(made, {std::min(edge, out), -0.4f, -end}, {std::max(edge, out), rim, end}, solid({0.80f, 0.78f, 0.72f}));
    for (int i = 0; i < 24; ++i) {  // a row of tiles
      const float z = -end + length * float(i) / 24;
      add_box(made, {edge - 0.02f, rim - 0.26f, z + 0.03f}, {edge + 0.02f, rim - 0.04f, z + length / 24 - 0.03f},
              solid(i % 2 ? white : blue));
    }
    for (const float height : {rim + 0.5f, rim + 0.95f})
      add_tube(made, {out, height, -end}, {out, height, end}, 0.035f, 6, solid(white));
    for (float z = -end; z <= end; z += 3)
      add_tube(made, {out, rim, z}, {out, rim + 0.95f, z}, 0.035f, 6, solid(white));
  }
  return made;
}

// Waves across the way, which move on by one length while the clip lasts.
Model make_water() {
  constexpr float wave = 1.5f;
  constexpr int rows = int(length / wave) * 4;
  Model made;
  made.surfaces.push_back({.corners = {}, .tint = {0.20f, 0.58f, 0.72f, 0.72f}});
  for (int row = 0; row <= rows; ++row)
    for (int column = 0; column <= 4; ++column) {
      const float z = length * (float(row) / rows - 0.5f), x = wide * (float(column) / 2 - 1);
      const float slope = 0.35f * std::sin(2 * pi * (z / wave) + 1.3f * float(column));
      made.vertices.push_back({.position = {x, water, z},
                               .normal = glm::normalize(Vec3(0.3f * slope, 1, slope)),
                               .color = Vec3(1 + 0.35f * slope),
                               .gloss = 1});
      if (row == rows || column == 4) continue;
      const auto a = std::uint32_t(row * 5 + column), b = a + 5;
      for (const std::uint32_t corner : {a, b, b + 1, a, b + 1, a + 1}) made.surfaces[0].corners.push_back(corner);
    }
  made.bones = {{"water", -1, {}}};
  made.states = {{.name = "flow", .length = 1.1f, .pose = [](float phase, Model::Pose pose) {
                    pose[0].shift.z = wave * (0.5f - phase);
                  }}};
  return made;
}

// From a post in the middle an arm reaches over each horse, with a gate before it and one behind.
Model make_arms() {
  Model made = started();
  const Vec3 middle(-walk_radius, 0, 0);
  add_tube(made, middle, middle + Vec3(0, 3.4f, 0), 0.22f, 12, solid(green));
  for (int i = 0; i < 6; ++i) {
    const float turn = 2 * pi * (float(i) + 0.5f) / 6;
    const auto out = [&](float far, float height) {
      return middle + Vec3(std::cos(turn) * far, height, std::sin(turn) * far);
    };
    add_beam(made, out(0, 3.1f), out(walk_radius + 1.4f, 2.7f), 0.10f, 0.14f, solid(green));
    for (const float height : {0.9f, 1.3f, 1.7f, 2.1f})
      add_tube(made, out(walk_radius - 1.2f, height), out(walk_radius + 1.2f, height), 0.025f, 6, solid(steel));
    for (const float far : {walk_radius - 1.2f, walk_radius + 1.2f})
      add_tube(made, out(far, 0.9f), out(far, 2.7f), 0.03f, 6, solid(steel));
  }
  return made;
}

Model make_ring() {
  Model made = started();
  constexpr int steps = 48;
  const auto at = [&](float far, int step, float height) {
    const float turn = 2 * pi * float(step) / steps;
    return Vec3(std::cos(turn) * far, height, std::sin(turn) * far);
  };
  struct Ring {
    float inner, outer;
    std::size_t surface;
  };
  for (const Ring& ring : {Ring{0, 5.4f, grass}, Ring{5.4f, 8.6f, ground}, Ring{8.6f, 900, grass}})
    for (int i = 0; i < steps; ++i)
      add_board(made, {at(ring.outer, i, 0), at(ring.inner, i, 0), at(ring.inner, i + 1, 0), at(ring.outer, i + 1, 0)},
                {0, 1, 0}, {.surface = ring.surface});
  for (Model::Vertex& vertex : made.vertices) vertex.uv = {vertex.position.x / 3, vertex.position.z / 3};
  for (int i = 0; i < steps; ++i)
    for (const float far : {5.3f, 8.7f}) {
      const Vec3 from = at(far, i, 1), to = at(far, i + 1, 1), more = 0.003f * (to - from);  // or the joints would gape
      add_beam(made, from - more, to + more, 0.05f, 0.10f, solid(white));
      if (i % 4 == 1) add_tube(made, at(far, i, 0), at(far, i, 1.05f), 0.05f, 6, solid(white));
    }
  return made;
}

}  // namespace

const Model& swimming_pool() { return scenery(make_pool); }
const Model& pool_water() { return scenery(make_water); }
const Model& walker_arms() { return scenery(make_arms); }
const Model& walker_ring() { return scenery(make_ring); }
