#include "content/models/trophies.h"

#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>
#include <utility>

#include "content/models/horse.h"
#include "content/models/lathe.h"
#include "content/models/scenery.h"
#include "content/models/sheet.h"
#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;
constexpr float pi = std::numbers::pi_v<float>;
constexpr Vec3 gold{1.0f, 0.70f, 0.20f}, silver{0.80f, 0.84f, 0.90f}, bronze{0.75f, 0.40f, 0.24f},
    ebony{0.16f, 0.08f, 0.05f}, ruby{0.75f, 0.06f, 0.08f}, sapphire{0.08f, 0.26f, 0.70f};
constexpr float plinth = 0.13f;  // its height

Vec3 on_circle(float turn) { return {std::sin(turn), std::cos(turn), 0}; }  // clockwise from the top

// The shelf is always seen from one side, so what the metal mirrors can be painted on: the lamps above, the window to
// the left, and the dark of the room between them.
void polish(Model& model) {
  for (Model::Vertex& vertex : model.vertices) {
    const Vec3 mirrored = glm::reflect(Vec3(0, 0, 1), vertex.normal);
    const auto gleam = [&](Vec3 from, float power) {
      return std::pow(glm::max(glm::dot(mirrored, glm::normalize(from)), 0.0f), power);
    };
    const float room = 0.52f + 0.22f * mirrored.y + 0.14f * std::sin(5 * mirrored.x + 3.6f);
    const float window = gleam({-0.75f, 0.2f, -0.6f}, 5), lamps = gleam({0.5f, 0.7f, -0.5f}, 4);
    vertex.color = vertex.color * (room + 0.75f * window + 0.55f * lamps + 0.3f * gleam({0.9f, -0.3f, 0}, 3)) +
                   glm::length(vertex.color) * 0.22f * window * window;
    vertex.normal = Vec3(0);
  }
}

void add_plinth(Model& model, Vec3 metal) {
  add_turned(model, {}, {{0, plinth}, {0.11f, plinth}, {0.125f, 0.12f}, {0.13f, 0.03f}, {0.15f, 0.02f}, {0.15f, 0}},
             ebony);
  add_turned(model, {}, {{0.127f, 0.098f}, {0.133f, 0.09f}, {0.134f, 0.058f}, {0.13f, 0.05f}}, metal);
}

// From the plinth up to a height
void add_stem(Model& model, float top, Vec3 metal) {
  const float knob = (top + plinth) / 2 + 0.01f;
  add_turned(model, {},
             {{0.04f, top},
              {0.018f, knob + 0.03f},
              {0.038f, knob + 0.008f},
              {0.038f, knob - 0.008f},
              {0.018f, knob - 0.028f},
              {0.035f, plinth + 0.03f},
              {0.085f, plinth + 0.015f},
              {0.095f, plinth}},
             metal);
}

void add_handles(Model& model, Vec3 middle, Vec3 radii, Vec3 metal) {
  for (const float side : {-1.0f, 1.0f})
    add_rod(model, 0.011f, metal, [&](float share) {
      const Vec3 at = middle + radii * on_circle(4.3f * share - 0.7f) * Vec3(1.15f - 0.5f * share, 1, 1);
      return Vec3(side * (at.x - 0.035f * share), at.y, 0);
    });
}

void add_goblet(Model& model, Vec3 metal) {
  add_stem(model, 0.3f, metal);
  add_turned(model, {},
             {{0, 0.72f},
              {0.025f, 0.69f},
              {0.012f, 0.665f},
              {0.06f, 0.645f},
              {0.11f, 0.61f},
              {0.125f, 0.595f},
              {0.105f, 0.58f},
              {0.1f, 0.5f},
              {0.108f, 0.42f},
              {0.095f, 0.35f},
              {0.06f, 0.31f},
              {0.03f, 0.295f}},
             metal);
  add_handles(model, {0.135f, 0.48f, 0}, {0.065f, 0.1f, 0}, metal);
  add_ball(model, {0, 0.46f, -0.1f}, {0.032f, 0.04f, 0.016f}, ruby);
}

void add_cup(Model& model, Vec3 metal) {
  add_stem(model, 0.32f, metal);
  add_turned(model, {},
             {{0.145f, 0.62f},
              {0.152f, 0.61f},
              {0.138f, 0.595f},
              {0.134f, 0.52f},
              {0.122f, 0.44f},
              {0.098f, 0.38f},
              {0.062f, 0.335f},
              {0.03f, 0.315f}},
             metal);
  add_handles(model, {0.155f, 0.5f, 0}, {0.058f, 0.085f, 0}, metal);
}

void add_star(Model& model, Vec3 middle, float radius, Vec3 metal) {
  const Vec3 peak = middle - Vec3(0, 0, 0.3f * radius);
  const auto corner = [&](int n) { return middle + on_circle(pi / 5 * float(n)) * radius * (n % 2 ? 0.45f : 1.0f); };
  for (int n = 0; n < 10; ++n) {
    const Vec3 a = corner(n), b = corner(n + 1);
    add_board(model, {peak, a, b, b}, glm::normalize(glm::cross(a - peak, b - peak)), {metal * 1.15f});
  }
}

void add_star_on_stem(Model& model, Vec3 metal) {
  add_stem(model, 0.42f, metal);
  add_star(model, {0, 0.52f, -0.045f}, 0.2f, metal);
}

void add_plate(Model& model, Vec3 metal) {
  constexpr Vec3 middle{0, 0.42f, 0};
  add_stem(model, 0.26f, metal);
  add_sheet(model, 0, 32, 12, [&](float u, float v) {
    const float depth = 0.035f * glm::smoothstep(0.2f, 0.45f, v) + 0.012f * v;
    return SheetSpot{middle + on_circle(2 * pi * u) * (0.2f * (1 - v)) + Vec3(0, 0, depth - 0.09f), {}, metal * 1.2f};
  });
  add_rod(model, 0.012f, gold,
          [&](float share) { return middle + on_circle(2 * pi * share) * 0.2f - Vec3(0, 0, 0.09f); });
  add_star(model, middle - Vec3(0, 0, 0.06f), 0.085f, gold);
}

void add_globe(Model& model, Vec3 metal) {
  constexpr Vec3 middle{0, 0.52f, 0};
  constexpr float radius = 0.16f;
  add_stem(model, 0.36f, metal);
  add_ball(model, middle, Vec3(radius), sapphire);
  for (const float meridian : {-1.5f, -0.55f, 0.0f, 0.55f, 1.5f})
    add_rod(model, std::abs(meridian) > 1 ? 0.013f : 0.005f, metal, [&](float share) {
      const Vec3 at = on_circle(pi * share) * radius;
      return middle + Vec3(at.x * std::sin(meridian), at.y, -at.x * std::cos(meridian));
    });
  for (const float parallel : {0.95f, pi / 2, pi - 0.95f}) {
    const Vec3 at = on_circle(parallel) * radius;
    add_turned(model, middle, {{at.x, at.y + 0.007f}, {at.x + 0.008f, at.y}, {at.x, at.y - 0.007f}}, metal);
  }
  add_star(model, middle + Vec3(0, 0.21f, 0), 0.055f, metal);
}

void add_crown(Model& model, Vec3 metal) {
  constexpr int points = 8;
  add_stem(model, 0.33f, metal);
  add_turned(model, {}, {{0.125f, 0.4f}, {0.138f, 0.385f}, {0.125f, 0.365f}, {0.08f, 0.34f}, {0.03f, 0.325f}}, metal);
  add_ball(model, {0, 0.5f, 0}, {0.125f, 0.12f, 0.125f}, ruby);
  add_ball(model, {0, 0.645f, 0}, Vec3(0.032f), metal);
  const auto rim = [](float u, float height) {
    const float radius = 0.125f + 0.26f * height;
    return Vec3(radius * std::cos(2 * pi * u), 0.4f + height, radius * std::sin(2 * pi * u));
  };
  add_sheet(model, 0, 4 * points, 2, [&](float u, float v) {
    return SheetSpot{rim(u, (1 - v) * (0.19f - 0.11f * std::abs(std::sin(pi * points * u)))), {}, metal};
  });
  for (int n = 0; n < points; ++n) {
    add_ball(model, rim(float(n) / points, 0.2f), Vec3(0.017f), silver * 1.3f);
    add_ball(model, rim(float(n) / points, 0.05f), Vec3(0.015f), n % 2 ? ruby : sapphire);
  }
}

// The stable's own horse, cast small and seen from its side
void add_horse(Model& model, Vec3 metal) {
  constexpr float size = 0.175f, ground = 0.27f;
  add_stem(model, ground - 0.01f, metal);
  add_box(model, {-0.19f, ground - 0.022f, -0.07f}, {0.19f, ground, 0.07f}, {metal});
  const Model& horse = stable_horse().far ? *stable_horse().far : stable_horse();
  const auto sideways = [](Vec3 way) { return Vec3(-way.z, way.y, way.x); };
  const auto first = std::uint32_t(model.vertices.size());
  for (const Model::Vertex& vertex : horse.vertices)
    model.vertices.push_back({.position = sideways(vertex.position) * size + Vec3(0.05f, ground, 0),
                              .normal = sideways(vertex.normal),
                              .color = metal * 1.1f});
  for (const Model::Surface& surface : horse.surfaces)
    for (const std::uint32_t corner : surface.corners) model.surfaces[0].corners.push_back(first + corner);
}

Model cast(void (*add_shape)(Model&, Vec3), Vec3 metal) {
  Model made;
  add_surface(made);
  add_plinth(made, metal);
  add_shape(made, metal);
  polish(made);
  add_shade(made, 0.22f, 0.2f);
  return made;
}

Model make_trophy(int kind) {
  const std::array<std::pair<void (*)(Model&, Vec3), Vec3>, 8> all{{{add_cup, gold},
                                                                    {add_star_on_stem, gold},
                                                                    {add_goblet, gold},
                                                                    {add_horse, gold},
                                                                    {add_plate, silver},
                                                                    {add_globe, gold},
                                                                    {add_crown, gold},
                                                                    {add_goblet, bronze}}};
  const auto& [add_shape, metal] = all.at(static_cast<std::size_t>(kind));
  return cast(add_shape, metal);
}

}  // namespace

const Model& trophy(Trophy kind) { return scenery(make_trophy, static_cast<int>(kind)); }
