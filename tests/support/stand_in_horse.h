// A plain animal of tubes with bones, for tests and benchmarks that must not wait for the real models. Forward is +z.
#pragma once
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>

#include "engine/world/model.h"

struct Ring {
  glm::vec3 middle;
  float radius;
  std::uint8_t bone;
};

// A tube through the rings, with as many sides and as many steps between two rings as asked for.
inline void add_tube(Model& model, const std::vector<Ring>& rings, unsigned sides, unsigned steps) {
  const auto first = static_cast<std::uint32_t>(model.vertices.size());
  const auto rows = static_cast<std::uint32_t>((rings.size() - 1) * steps + 1);
  for (std::uint32_t row = 0; row < rows; ++row) {
    const std::size_t i = std::min<std::size_t>(row / steps, rings.size() - 2);
    const float share = float(row) / float(steps) - float(i);
    const Ring &from = rings[i], &to = rings[i + 1];
    const glm::vec3 along = glm::normalize(to.middle - from.middle);
    const glm::vec3 across =
        glm::normalize(glm::cross(along, std::abs(along.x) > 0.9f ? glm::vec3(0, 1, 0) : glm::vec3(1, 0, 0)));
    const glm::vec3 other = glm::cross(along, across);
    for (std::uint32_t side = 0; side <= sides; ++side) {
      const float turn = 2 * std::numbers::pi_v<float> * float(side) / float(sides);
      const glm::vec3 out = across * std::cos(turn) + other * std::sin(turn);
      model.vertices.push_back(
          {.position = glm::mix(from.middle, to.middle, share) + out * glm::mix(from.radius, to.radius, share),
           .normal = out,
           .uv = {float(side) / float(sides), float(row) / float(rows)},
           .bones = {from.bone, to.bone},
           .weights = {1 - share, share}});
    }
  }
  for (std::uint32_t row = 0; row + 1 < rows; ++row)
    for (std::uint32_t side = 0; side < sides; ++side) {
      const std::uint32_t a = first + row * (sides + 1) + side, b = a + sides + 1;
      auto& corners = model.surfaces[0].corners;
      corners.insert(corners.end(), {a, a + 1, b, b, a + 1, b + 1});
    }
}

inline Model stand_in_horse(unsigned sides = 12, unsigned steps = 4) {
  Model model;
  model.surfaces.push_back({.corners = {}, .tint = {0.55f, 0.33f, 0.18f, 1}});
  model.bones = {{"body", -1, {0, 1.2f, 0}}, {"neck", 0, {0, 1.5f, 0.8f}}, {"head", 1, {0, 2, 1.3f}}};
  add_tube(model,
           {{{0, 1.3f, -0.95f}, 0.05f, 0},
            {{0, 1.3f, -0.8f}, 0.28f, 0},
            {{0, 1.22f, 0}, 0.32f, 0},
            {{0, 1.3f, 0.7f}, 0.28f, 0},
            {{0, 1.5f, 0.95f}, 0.2f, 1},
            {{0, 1.9f, 1.3f}, 0.13f, 1},
            {{0, 2.0f, 1.45f}, 0.12f, 2},
            {{0, 1.75f, 1.8f}, 0.07f, 2},
            {{0, 1.72f, 1.84f}, 0.01f, 2}},
           sides, steps);
  for (const glm::vec3 hip :
       {glm::vec3(0.17f, 1.2f, 0.6f), {-0.17f, 1.2f, 0.6f}, {0.17f, 1.2f, -0.7f}, {-0.17f, 1.2f, -0.7f}}) {
    const auto upper = static_cast<std::uint8_t>(model.bones.size()), lower = static_cast<std::uint8_t>(upper + 1);
    const glm::vec3 knee{hip.x, 0.6f, hip.z}, hoof{hip.x, 0, hip.z};
    model.bones.push_back({"leg", 0, hip});
    model.bones.push_back({"shin", upper, knee});
    add_tube(
        model,
        {{hip, 0.13f, upper}, {knee, 0.06f, lower}, {hoof + glm::vec3(0, 0.1f, 0), 0.04f, lower}, {hoof, 0.06f, lower}},
        sides, steps);
  }
  const auto gait = [](float reach) {
    return [reach](float phase, Model::Pose pose) {
      for (std::size_t leg = 0; leg < 4; ++leg) {
        const float turn = 2 * std::numbers::pi_v<float> * (phase + 0.25f * float(leg));
        pose[3 + leg * 2].degrees.x = reach * std::sin(turn);
        pose[4 + leg * 2].degrees.x = reach * std::max(0.0f, std::cos(turn));
      }
    };
  };
  model.states = {{.name = "Stand"},
                  {.name = "Gallop", .length = 0.5f, .pose = gait(45)},
                  {.name = "Walk", .length = 1, .pose = gait(20)},
                  {.name = "Nod",
                   .length = 0.4f,
                   .pose = [](float phase, Model::Pose pose) { pose[1].degrees.x = 60 * phase; },
                   .loops = false,
                   .then = "Stand"}};
  model.leads = {{"Action", 0, "Stand"},
                 {"Action", 1, "Gallop"},
                 {"Action", 2, "Walk"},
                 {"Action", 3, "Nod"},
                 {"Move", 1, "Walk"}};
  model.bends = {{"HeadLR", 1, {0, 30, 0}}, {"HeadLR", 2, {0, 20, 0}}};
  return model;
}
