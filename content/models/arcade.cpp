#include "content/models/arcade.h"

#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <numbers>

#include "content/models/scenery.h"
#include "content/models/solid.h"

namespace Arcade {
namespace {

using Vec3 = glm::vec3;
constexpr float pi = std::numbers::pi_v<float>;
constexpr Paint brass{.color = {1.0f, 0.76f, 0.28f}}, lacquer{.color = {0.6f, 0.07f, 0.09f}},
    mahogany{.color = {0.26f, 0.11f, 0.06f}}, cream{.color = {1, 0.96f, 0.86f}}, black{.color = Vec3(0.05f)};
constexpr float half_length = 3.4f, half_depth = 1.1f, wall_height = 0.95f, top = table_height;

Model plain_model() {
  Model made;
  add_surface(made);
  return made;
}

// Over the lanes from front to back, for a share of 0 to 1
Vec3 on_arch(float share) {
  return {finish_x, top + 0.3f + 0.6f * std::sin(pi * share), -(half_depth - 0.04f) * std::cos(pi * share)};
}

void add_lanes(Model& model) {
  for (int lane = 1; lane <= lanes; ++lane) {
    const float z = lane_z(lane);
    const Paint baize{.color = Vec3(0.13f, 0.5f, 0.22f) * (lane % 2 ? 1.f : 0.84f)};
    add_box(model, {-half_length, top - 0.05f, z - 0.1f}, {half_length, top, z + 0.1f}, baize);
    add_box(model, {start_x - 0.1f, top, z - 0.01f}, {half_length - 0.4f, top + 0.004f, z + 0.01f}, black);
  }
  add_box(model, {start_x + 0.3f, top, -1}, {start_x + 0.34f, top + 0.002f, 1}, cream);
  for (int square = 0; square < 3 * 25; ++square) {
    const Vec3 corner(finish_x - 0.12f + 0.08f * float(square % 3), top, 0.08f * float(square / 3) - 1);
    add_box(model, corner, corner + Vec3(0.08f, 0.002f, 0.08f), square % 2 ? black : cream);
  }
}

void add_cabinet(Model& model) {
  add_box(model, {-half_length - 0.1f, 0, -half_depth}, {half_length + 0.1f, top - 0.05f, half_depth}, mahogany);
  for (const float side : {-1.f, 1.f}) {
    const float z = side * (half_depth - 0.04f), x = side * (half_length + 0.05f);
    add_box(model, {-half_length, top - 0.24f, z - 0.06f}, {half_length, top + 0.02f, z + 0.06f}, lacquer);
    add_box(model, {x - 0.08f, top - 0.24f, -half_depth - 0.03f}, {x + 0.08f, top + 0.06f, half_depth}, lacquer);
    add_tube(model, {x, top, half_depth}, {x, top + wall_height + 0.2f, half_depth}, 0.07f, 10, brass);
    add_tube(model, {finish_x, top, z}, {finish_x, top + 0.31f, z}, 0.022f, 8, brass);
  }
  for (const float y : {top + 0.02f, top - 0.24f})
    add_tube(model, {-half_length, y, -half_depth - 0.02f}, {half_length, y, -half_depth - 0.02f}, 0.018f, 8, brass);
  for (int piece = 0; piece < 20; ++piece)
    add_tube(model, on_arch(float(piece) / 20), on_arch(float(piece + 1) / 20), 0.018f, 6, brass);
}

void add_back_wall(Model& model) {
  const Paint painted{.surface = add_surface(model, "arcade_backdrop"), .shines = true};
  constexpr float panel = half_length / 2, high = top + wall_height, z = half_depth;
  for (const float x : {-2 * panel, -panel, 0.f, panel})
    add_board(model, {{x, high, z}, {x + panel, high, z}, {x + panel, top, z}, {x, top, z}}, {0, 0, -1}, painted);
  add_box(model, {-half_length, high, z - 0.05f}, {half_length, high + 0.2f, z + 0.05f}, lacquer);
  for (const float y : {high, high + 0.2f})
    add_tube(model, {-half_length, y, z - 0.05f}, {half_length, y, z - 0.05f}, 0.018f, 8, brass);
}

void add_bulb(Model& model, Vec3 place, float radius) {
  add_disc(model, place, {0, 0, 0.6f * radius}, radius, 10, {.shines = true});
}

Model make_bulbs(int set) {
  Model made = plain_model();
  for (int i = set; i < 42; i += 3) {
    const float x = 0.16f * float(i) - 3.28f;
    add_bulb(made, {x, top - 0.11f, -half_depth - 0.03f}, 0.03f);
    add_bulb(made, {x, top + wall_height + 0.1f, half_depth - 0.07f}, 0.04f);
    if (i <= 20) add_bulb(made, on_arch(float(i) / 20), 0.032f);
  }
  return made;
}

// Cloth in upright folds, whose light is painted on. Its hem can hang in bows.
void add_drape(Model& model, Vec3 corner, float width, float height, float bows, Vec3 color) {
  const int strips = int(width * 22);
  for (int strip = 0; strip <= strips; ++strip) {
    const float x = width * float(strip) / float(strips), fold = std::sin(17 * x + std::sin(4 * x));
    const float hem = height + bows * std::abs(std::sin(pi * x / 1.1f));
    const auto own = std::uint32_t(model.vertices.size());
    for (const float down : {0.f, 1.f})
      model.vertices.push_back({.position = corner + Vec3(x, -hem * down, -0.05f * fold),
                                .normal = Vec3(0),
                                .color = color * (0.72f + 0.28f * fold) * (0.6f + 0.5f * down)});
    if (strip == strips) continue;
    for (const std::uint32_t step : {0, 2, 3, 0, 3, 1}) model.surfaces[0].corners.push_back(own + step);
  }
}

constexpr Vec3 velvet{0.72f, 0.06f, 0.1f};

}  // namespace

const Model& table() {
  return scenery([] {
    Model made = plain_model();
    add_lanes(made);
    add_cabinet(made);
    add_back_wall(made);
    return made;
  });
}

const Model& bulbs(int set) { return scenery(make_bulbs, set); }

const Model& toy_pole() {
  return scenery([] {
    Model made = plain_model();
    add_box(made, {-0.07f, 0, -0.025f}, {0.07f, 0.016f, 0.025f}, brass);
    add_tube(made, {0, 0, 0}, {0, pole_height + 0.2f, 0}, 0.008f, 6, brass);
    return made;
  });
}

const Model& stage() {
  return scenery([] {
    Model made = plain_model();
    const auto step = [&](float radius, float height, const Paint& paint) {
      add_disc(made, {0, height / 2, 0}, {0, height / 2, 0}, radius, 48, paint);
    };
    for (int plank = 0; plank < 118; ++plank) {
      const float left = -31.12f + 0.34f * float(plank), right = left + 0.34f;
      add_board(made, {{left, 0, 3}, {right, 0, 3}, {right, 0, -9}, {left, 0, -9}}, {0, 1, 0},
                {.color = mahogany.color * (0.8f + 0.09f * float(plank * 3 % 5))});
    }
    add_drape(made, {-30, 6, 2.6f}, 38, 6, 0, {0.08f, 0.09f, 0.26f});
    add_drape(made, {-curtain_width, 4, -2.05f}, 2 * curtain_width, 1.07f, 0.16f, velvet);
    step(1.85f, 0.12f, mahogany);
    step(1.72f, 0.15f, brass);
    step(1.66f, stage_height - 0.04f, lacquer);
    step(1.69f, 0.02f, brass);
    add_disc(made, {0, stage_height - 0.025f, 0}, {0, 0.02f, 0}, 1.69f, 48, brass);
    step(1.58f, stage_height, {.color = {0.16f, 0.46f, 0.24f}});
    return made;
  });
}

const Model& curtain() {
  return scenery([] {
    Model made;
    add_surface(made, "", true);  // the right one is its mirror image
    add_drape(made, {0, 4, 0}, curtain_width, 4, 0, velvet);
    return made;
  });
}

const Model& rays() {
  return scenery([] {
    Model made;
    add_surface(made, "arcade_rays");
    made.surfaces[0].tint = {1, 0.86f, 0.5f, 0.95f};
    add_board(made, {{-4, 4, 0}, {4, 4, 0}, {4, -4, 0}, {-4, -4, 0}}, {0, 0, -1}, {.shines = true});
    return made;
  });
}

}  // namespace Arcade
