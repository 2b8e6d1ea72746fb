#include "content/models/trees.h"

#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <vector>

#include "content/models/dice.h"
#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;

struct Lobe {
  Vec3 middle, half;  // metres
};
struct Growth {
  float trunk, thick;  // metres: as high as it is bare, and half its width
  std::vector<Lobe> lobes;
  int tufts;   // a lobe
  float size;  // of a tuft, half of it
  Vec3 color, bark;
  float shade;  // half the width of the dark place below
};

const std::array<Growth, tree_kinds>& growths() {
  static const std::array<Growth, tree_kinds> all{
      Growth{2.6f,
             0.30f,
             {{{0, 6.2f, 0}, {2.6f, 2.3f, 2.6f}},
              {{2.0f, 4.9f, 0.6f}, {1.9f, 1.6f, 1.9f}},
              {{-1.7f, 5.1f, 1.2f}, {1.9f, 1.6f, 1.9f}},
              {{0.1f, 4.8f, -1.9f}, {2.0f, 1.6f, 1.9f}}},
             17,
             1.15f,
             {0.88f, 0.96f, 0.80f},
             {0.32f, 0.26f, 0.20f},
             4.4f},
      Growth{2.0f,
             0.24f,
             {{{0, 5.3f, 0}, {2.2f, 3.2f, 2.2f}}, {{0.5f, 3.6f, 0.3f}, {2.1f, 1.6f, 2.1f}}},
             30,
             1.05f,
             {1.06f, 1.10f, 0.78f},
             {0.36f, 0.30f, 0.24f},
             3.2f},
      Growth{1.2f,
             0.22f,
             {{{0, 4.2f, 0}, {1.05f, 3.0f, 1.05f}}, {{0, 8.2f, 0}, {0.85f, 2.9f, 0.85f}}},
             26,
             0.85f,
             {0.72f, 0.88f, 0.74f},
             {0.38f, 0.34f, 0.28f},
             1.7f},
      Growth{2.4f,
             0.13f,
             {{{0, 6.4f, 0}, {1.3f, 2.1f, 1.3f}},
              {{0.8f, 4.4f, 0.3f}, {1.2f, 1.5f, 1.2f}},
              {{-0.8f, 4.7f, -0.3f}, {1.2f, 1.5f, 1.2f}}},
             14,
             0.80f,
             {1.14f, 1.16f, 0.70f},
             {0.84f, 0.83f, 0.78f},
             2.0f},
      Growth{1.0f,
             0.20f,
             {{{0, 2.5f, 0}, {2.1f, 1.1f, 2.1f}},
              {{0, 4.2f, 0}, {1.6f, 1.2f, 1.6f}},
              {{0, 6.0f, 0}, {1.05f, 1.3f, 1.05f}},
              {{0, 7.8f, 0}, {0.5f, 1.2f, 0.5f}}},
             13,
             0.80f,
             {0.50f, 0.70f, 0.66f},
             {0.34f, 0.24f, 0.18f},
             2.5f},
      Growth{0.1f,
             0.08f,
             {{{0, 0.9f, 0}, {1.5f, 0.9f, 1.2f}}, {{1.3f, 0.7f, 0.2f}, {1.1f, 0.7f, 1.0f}}},
             14,
             0.62f,
             {0.94f, 1.04f, 0.80f},
             {0.30f, 0.25f, 0.20f},
             2.0f},
  };
  return all;
}

// A tuft always looks at the camera. It takes the light as the crown does there.
void add_tuft(Model& made, Vec3 middle, Vec3 out, float size, float roll, Vec3 color) {
  constexpr Point corners[] = {{-1, 1}, {1, 1}, {1, -1}, {-1, -1}};
  const auto first = std::uint32_t(made.vertices.size());
  for (const Point corner : corners) {
    const Point turned{corner.x * std::cos(roll) - corner.y * std::sin(roll),
                       corner.x * std::sin(roll) + corner.y * std::cos(roll)};
    made.vertices.push_back({.position = middle,
                             .normal = out,
                             .uv = {0.5f + 0.48f * corner.x, 0.5f - 0.48f * corner.y},
                             .color = color * (1 + 0.12f * turned.y),
                             .spread = {turned.x * size, turned.y * size}});
  }
  for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3}) made.surfaces[1].corners.push_back(first + corner);
}

bool inside_another(const Growth& growth, const Lobe& own, Vec3 place) {
  for (const Lobe& lobe : growth.lobes)
    if (&lobe != &own && glm::length((place - lobe.middle) / lobe.half) < 0.75f) return true;
  return false;
}

Model grow(const Growth& growth, std::uint32_t seed) {
  Model made;
  made.surfaces.resize(3);
  made.surfaces[1].thin = true;
  made.surfaces[2].tint = {0.10f, 0.13f, 0.05f, 0.5f};  // the shade below, with spots of sun
  const float shade = growth.shade;
  add_board(made, {{-shade, 0.03f, shade}, {shade, 0.03f, shade}, {shade, 0.03f, -shade}, {-shade, 0.03f, -shade}},
            {0, 1, 0}, {.surface = 2});
  const Vec3 fork(0, growth.trunk, 0);
  add_tube(made, {0, -0.2f, 0}, fork, growth.thick, 7, {growth.bark});
  Dice dice(seed);
  float low = 1e9f, high = 0;
  for (const Lobe& lobe : growth.lobes) {
    add_tube(made, fork - Vec3(0, 0.1f, 0), lobe.middle, growth.thick * 0.5f, 5, {growth.bark * 0.8f});
    low = std::min(low, lobe.middle.y - lobe.half.y);
    high = std::max(high, lobe.middle.y + lobe.half.y);
  }
  for (const Lobe& lobe : growth.lobes)
    for (int i = 0; i < growth.tufts; ++i) {
      // Evenly spread over the lobe, a golden turn apart.
      const float rise = 1 - 2 * (float(i) + 0.5f) / float(growth.tufts), turn = 2.3999632f * float(i);
      const float flat = std::sqrt(1 - rise * rise), deep = dice.between(0.62f, 0.98f);
      const Vec3 out{flat * std::cos(turn), rise, flat * std::sin(turn)};
      const Vec3 place = lobe.middle + out * lobe.half * deep;
      if (inside_another(growth, lobe, place)) continue;
      const float light = 0.62f + 0.38f * (place.y - low) / (high - low);
      add_tuft(made, place, glm::normalize(out + Vec3(0, 0.35f, 0)), growth.size * dice.between(0.8f, 1.2f),
               dice.between(-0.5f, 0.5f), growth.color * light * (0.5f + 0.55f * deep) * dice.between(0.9f, 1.1f));
    }
  return made;
}

}  // namespace

const Model& tree(Tree kind) {
  static const std::vector<Model> models = [] {
    std::vector<Model> all;
    for (const Growth& growth : growths()) all.push_back(grow(growth, std::uint32_t(all.size()) + 1));
    return all;
  }();
  return models.at(std::size_t(kind));
}

const Model& woods() {
  static const Model model = [] {
    Model made;
    made.surfaces.resize(3);
    made.surfaces[1].thin = true;
    Dice dice(31);
    constexpr int count = 520;
    for (int i = 0; i < count; ++i) {
      const float turn = 6.2831853f * (float(i) + dice.next()) / count, far = dice.between(230, 320);
      const float size = dice.between(3.5f, 7), height = size * dice.between(0.5f, 1.1f);
      const Vec3 color = Vec3(0.62f, 0.74f, 0.62f) * dice.between(0.8f, 1.15f);
      add_tuft(made, {far * std::cos(turn), height, far * std::sin(turn)}, {0, 1, 0}, size, dice.between(-0.6f, 0.6f),
               color);
    }
    return made;
  }();
  return model;
}
