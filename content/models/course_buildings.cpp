#include "content/models/course_buildings.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

#include "content/models/dice.h"
#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;

constexpr Vec3 white{1.02f, 1.02f, 0.98f}, glass{0.18f, 0.26f, 0.33f}, timber{0.36f, 0.26f, 0.19f};
constexpr float windows_picture = 24;

Model plain_model() {
  Model made;
  add_surface(made);
  return made;
}

// Through the whole house, so that it shows before and behind.
void add_opening(Model& made, float x, float floor, float depth, const HouseStyle& style, bool door) {
  const float low = floor + (door ? 0 : 1), high = floor + 2.3f;
  add_box(made, {x - 0.72f, low - 0.1f, -depth - 0.05f}, {x + 0.72f, high + 0.1f, depth + 0.05f}, {white});
  if (door) {
    add_box(made, {x - 0.6f, low, -depth - 0.1f}, {x + 0.6f, 1.3f, depth + 0.1f}, {style.roof * 0.9f});
    add_box(made, {x - 0.6f, 1.3f, -depth - 0.1f}, {x + 0.6f, high, depth + 0.1f}, {glass * 0.5f});
    return;
  }
  for (const float left : {x - 0.6f, x + 0.04f})
    add_box(made, {left, low, -depth - 0.1f}, {left + 0.56f, high, depth + 0.1f}, {glass});
}

// Lit shops all round, and signs that hang over the street.
void add_shops(Model& made, Vec3 half) {
  constexpr Vec3 signs[] = {{1.1f, 0.2f, 0.25f}, {0.2f, 0.8f, 0.7f}, {1.1f, 0.8f, 0.2f}, {0.8f, 0.3f, 1.0f}};
  const std::size_t first = made.vertices.size();
  add_walls(made, {-half.x - 0.1f, 0.1f, -half.z - 0.1f}, {half.x + 0.1f, 3.3f, half.z + 0.15f},
            {.surface = add_surface(made, "course_shops"), .picture = 3.2f, .shines = true});
  for (Model::Vertex& corner : std::span(made.vertices).subspan(first)) corner.uv.x = std::round(corner.uv.x) / 4;
  Dice dice{std::uint32_t(half.x)};
  for (float x = 1 - half.x; x < half.x; x += 7)
    add_box(made, {x, 4, half.z}, {x + 0.3f, dice.between(6, 9), half.z + 1.3f},
            {.color = signs[int(dice.next() * 4)], .shines = true});
}

}  // namespace

void add_walls(Model& model, Vec3 low, Vec3 high, const Paint& paint) {
  const Vec3 feet[] = {{high.x, low.y, high.z}, {low.x, low.y, high.z}, low, {high.x, low.y, low.z}};
  const Vec3 rise{0, high.y - low.y, 0};
  for (std::size_t i = 0; i < 4; ++i) {
    const Vec3 left = feet[i], right = feet[(i + 1) % 4];
    add_board(model, {left + rise, right + rise, right, left}, glm::normalize(glm::cross(rise, right - left)), paint);
  }
}

void add_gable_roof(Model& model, Vec3 low, Vec3 high, Vec3 roof, Vec3 gable) {
  constexpr int courses = 6;
  const float middle = (low.z + high.z) / 2;
  for (const float side : {-1.0f, 1.0f}) {
    const float eaves = side > 0 ? high.z : low.z, left = side > 0 ? high.x : low.x, right = low.x + high.x - left;
    const auto at = [&](float x, int course) {
      return glm::mix(Vec3(x, high.y, middle), Vec3(x, low.y, eaves), float(course) / courses);
    };
    const Vec3 normal = glm::normalize(Vec3(0, high.z - middle, side * (high.y - low.y)));
    for (int course = 0; course < courses; ++course)
      add_board(model, {at(left, course), at(right, course), at(right, course + 1), at(left, course + 1)}, normal,
                {roof * (course % 2 ? 0.93f : 1.03f)});
    const Vec3 top{left, high.y, middle};
    add_board(model, {top, top, {left, low.y, eaves}, {left, low.y, 2 * middle - eaves}}, {side, 0, 0}, {gable});
  }
  add_box(model, low - Vec3(0, 0.2f, 0), {high.x, low.y, high.z}, {white * 0.9f});
}

void add_spire(Model& model, Vec3 foot, float scale, Vec3 roof) {
  const auto part = [&](float low, float high, float radius, float top_radius, Vec3 color) {
    add_cone(model, foot + Vec3(0, low * scale, 0), (high - low) * scale, radius * scale, top_radius * scale, 8,
             {color});
  };
  part(0, 3.4f, 2.6f, 2.6f, white);
  part(3.4f, 6, 2.15f, 2.15f, Vec3(0.14f, 0.18f, 0.22f));
  part(6, 7, 2.6f, 2.9f, white);
  part(7, 8.4f, 3.1f, 1.7f, roof);
  part(8.4f, 17, 1.7f, 0.05f, roof);
  for (int i = 0; i < 8; ++i) {
    const float turn = std::numbers::pi_v<float> / 4 * (float(i) + 0.5f);
    const Vec3 post = foot + Vec3(2.4f * std::cos(turn), 3.4f, 2.4f * std::sin(turn)) * scale;
    add_tube(model, post, post + Vec3(0, 2.7f * scale, 0), 0.3f * scale, 4, {white});
  }
}

Model make_house(const HouseStyle& style) {
  Model made = plain_model();
  const Vec3 half = style.size / 2.0f;
  const float eaves = style.size.y, ridge = eaves + half.z * style.pitch;
  add_walls(made, {-half.x, -0.3f, -half.z}, {half.x, eaves, half.z}, {style.wall});
  add_gable_roof(made, {-half.x - 0.3f, eaves, -half.z - 0.6f}, {half.x + 0.3f, ridge, half.z + 0.6f}, style.roof,
                 style.wall);
  const Vec3 stack{style.stable ? 0 : half.x * 0.55f, ridge, 0};
  if (style.spires)
    for (const float side : {-1.0f, 1.0f}) add_spire(made, {side * half.x / 2, ridge - 0.4f, 0}, 0.26f, style.roof);
  else
    add_box(made, stack - Vec3(0.5f, 1, 0.4f), stack + Vec3(0.5f, 1, 0.4f), {style.wall * 0.9f});
  if (style.stable) add_cone(made, stack + Vec3(0, 1, 0), 1, 1.1f, 0, 4, {style.roof});
  const int bays = int(style.size.x / 3);
  for (float floor = 0; floor < eaves; floor += 3)
    for (int bay = 0; bay < bays; ++bay)
      add_opening(made, style.size.x * (float(bay) + 0.5f) / float(bays) - half.x, floor, half.z, style,
                  style.stable || (floor == 0 && bay == bays / 2));
  add_shade(made, half.x * 1.45f, half.z * 1.7f);
  return made;
}

Model make_block(Vec3 size, const std::string& picture, Vec3 color, bool lit) {
  Model made = plain_model();
  const Vec3 half = size / 2.0f;
  const Paint windows{.color = color, .surface = add_surface(made, picture), .picture = windows_picture, .shines = lit};
  const Paint stone{color * (lit ? 0.25f : 0.8f)};
  // A middle part that stands out, and rises above the wings.
  for (const Vec3 reach : {Vec3(half.x, size.y - 6, half.z - 1.5f), Vec3(half.x - 4.5f, size.y, half.z)}) {
    add_walls(made, {-reach.x, 3, -reach.z}, reach, windows);
    add_box(made, {-reach.x - 0.3f, reach.y, -reach.z - 0.3f}, reach + Vec3(0.3f, 1, 0.3f), stone);
  }
  add_box(made, {-3, size.y, -2.5f}, {2, size.y + 4.5f, 2.5f}, stone);
  add_box(made, {-half.x, -1, -half.z}, {half.x, 3.4f, half.z + 0.05f}, stone);
  if (lit) add_shops(made, half);
  return made;
}

Model make_windmill() {
  constexpr Vec3 stone{0.80f, 0.74f, 0.62f}, hub{0, 9.6f, 3};
  Model made = plain_model();
  add_cone(made, {0, 0, 0}, 2.4f, 4.6f, 4.4f, 14, {stone * 0.85f});
  add_cone(made, {0, 2.4f, 0}, 0.2f, 4.4f, 2.8f, 14, {stone});
  add_cone(made, {0, 2.4f, 0}, 6.6f, 2.8f, 2.4f, 14, {stone});
  add_cone(made, {0, 9, 0}, 3.4f, 2.9f, 0, 14, {{0.30f, 0.31f, 0.36f}});
  add_box(made, {-0.6f, 2.6f, 2.4f}, {0.6f, 4.6f, 2.85f}, {timber});
  add_tube(made, {0, hub.y, 0}, hub + Vec3(0, 0, 0.3f), 0.25f, 6, {timber});
  for (int sail = 0; sail < 4; ++sail) {
    const float turn = 0.65f + 1.5708f * float(sail);
    const Vec3 out{std::cos(turn), std::sin(turn), 0}, across{-out.y, out.x, 0};
    add_tube(made, hub, hub + out * 7.4f, 0.13f, 4, {timber});
    add_tube(made, hub + out * 1.6f + across * 1.5f, hub + out * 7.2f + across * 1.5f, 0.07f, 3, {white});
    for (float on = 1.6f; on < 7.3f; on += 0.7f)
      add_tube(made, hub + out * on, hub + out * on + across * 1.5f, 0.09f, 3, {white});
  }
  add_shade(made, 7, 7);
  return made;
}

Model make_needle_tower() {
  Model made;
  const Paint windows{
      .color = Vec3(1.3f), .surface = add_surface(made, "course_glass_lit"), .picture = 48, .shines = true};
  float foot = 0;
  for (float radius = 30; radius > 3; radius *= 0.7f, foot += 46)
    add_cone(made, {0, foot, 0}, 46, radius, radius * 0.9f, 6, windows);
  add_cone(made, {0, foot, 0}, 70, 2.2f, 0.6f, 6, windows);
  return made;
}

Model make_iron_tower() {
  constexpr Vec3 iron{0.24f, 0.18f, 0.15f};
  constexpr float height = 190;
  Model made = plain_model();
  const auto reach = [](float y) { return 36 * std::exp(-y / 56); };
  for (float y = 0; y < height; y += 12)
    for (const float x : {-1.0f, 1.0f})
      for (const float z : {-1.0f, 1.0f}) {
        const auto at = [&](float high, float turned) { return Vec3(x * turned * reach(high), high, z * reach(high)); };
        add_tube(made, at(y, 1), at(y + 12, 1), 0.9f + reach(y) / 9, 4, {iron});
        if (y > 60) add_tube(made, at(y, 1), at(y + 12, -1), 0.7f, 3, {iron});
      }
  for (const float y : {34.0f, 70.0f, height - 8})
    add_box(made, {-reach(y) - 3.5f, y, -reach(y) - 3.5f}, {reach(y) + 3.5f, y + 5, reach(y) + 3.5f}, {iron});
  add_cone(made, {0, height, 0}, 18, 2, 0.3f, 4, {iron});
  return made;
}

// Blue with distance. Its snow reaches furthest down in the gullies.
Model make_volcano() {
  constexpr int sides = 60, rings = 12;
  constexpr Vec3 foot{0.50f, 0.62f, 0.72f}, rock{0.40f, 0.48f, 0.70f}, snow{1.15f, 1.18f, 1.25f};
  Model made = plain_model();
  Dice dice(5);
  std::vector<float> gullies(sides);
  for (float& depth : gullies) depth = dice.next();
  const auto corner = [&](int side, int ring) {
    const float turn = 2 * std::numbers::pi_v<float> * float(side) / sides, high = float(ring) / rings;
    const float gully = gullies[std::size_t(side % sides)],
                radius = 20 + 150 * (1 - high) + 130 * std::pow(1 - high, 3.0f);
    const Vec3 out{std::cos(turn), 0, std::sin(turn)};
    const Vec3 color = high > 0.74f - 0.22f * gully ? snow : glm::mix(foot, rock, std::min(2 * high, 1.0f));
    return Model::Vertex{.position = out * radius + Vec3(0, (126 - 3 * gully) * high, 0),
                         .normal = glm::normalize(out + Vec3(0, 1.4f, 0)),
                         .color = color * (1 - 0.12f * gully * high)};
  };
  for (int side = 0; side < sides; ++side)
    for (int ring = 0; ring < rings; ++ring) {
      const auto first = std::uint32_t(made.vertices.size());
      made.vertices.insert(made.vertices.end(), {corner(side, ring + 1), corner(side + 1, ring + 1),
                                                 corner(side + 1, ring), corner(side, ring)});
      for (const std::uint32_t each : {0, 1, 2, 0, 2, 3}) made.surfaces[0].corners.push_back(first + each);
    }
  return made;
}
