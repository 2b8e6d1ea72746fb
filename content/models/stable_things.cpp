#include "content/models/stable_things.h"

#include <cmath>
#include <functional>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <numbers>

#include "content/models/dice.h"
#include "content/models/sheet.h"
#include "content/models/solid.h"

namespace Stable {
namespace {

using Vec3 = glm::vec3;
constexpr float pi = std::numbers::pi_v<float>;
constexpr Vec3 steel{0.78f, 0.80f, 0.82f}, brass{0.95f, 0.72f, 0.30f}, hay{1.0f, 0.84f, 0.46f};

void add_cord(Model& model, int steps, float radius, Vec3 color, const std::function<Vec3(float)>& at) {
  for (int i = 0; i < steps; ++i)
    add_tube(model, at((float(i) - 0.06f) / float(steps)), at((float(i) + 1.06f) / float(steps)), radius, 4,
             {.color = color, .surface = plain});
}

// A strap that hangs from a point: narrow above, round below.
void add_loop(Model& model, Vec3 top, float width, float length, float radius, Vec3 color) {
  add_cord(model, 14, radius, color, [&](float share) {
    const float turn = 2 * pi * share, down = 0.5f - 0.5f * std::cos(turn);
    return top + Vec3(width * std::sin(turn) * (0.45f + 0.55f * down), -length * down, -0.03f * down);
  });
}

void add_stalk(Model& model, Vec3 from, Vec3 way, Vec3 color) {
  const Vec3 half = glm::normalize(glm::cross(way, Vec3(0.3f, 1, 0.5f))) * 0.005f;
  const auto first = std::uint32_t(model.vertices.size());
  for (const Vec3 place : {from - half, from + half, from + way})
    model.vertices.push_back({.position = place, .color = color});
  for (const std::uint32_t corner : {0, 1, 2, 0, 2, 1}) model.surfaces[plain].corners.push_back(first + corner);
}

// As a sine or a cosine, but towards the corners of a square.
float squared(float wave, float power) { return std::copysign(std::pow(std::abs(wave), power), wave); }

}  // namespace

void add_rug(Model& model, Vec3 hook, int pattern) {
  constexpr float width = 0.68f, out = 0.11f, round = 0.035f, over = 0.14f;  // over: the share that lies on the bar
  const float length = 0.66f + 0.06f * float(pattern % 2), own = 2.1f * float(pattern);
  add_tube(model, hook + Vec3(-0.41f, 0, out), hook + Vec3(0.41f, 0, out), 0.014f, 6, {brass, 0, plain});
  for (const float x : {-0.39f, 0.39f})
    add_tube(model, hook + Vec3(x, 0, 0), hook + Vec3(x, 0, out), 0.012f, 5, {brass, 0, plain});
  // The half behind hangs lower, in the shade of the other.
  for (const bool front : {true, false})
    add_sheet(model, cloth, front ? 18 : 6, front ? 12 : 2, [&](float u, float v) {
      const float turn = pi * glm::clamp(v / over, 0.0f, 1.0f), down = glm::max(v - over, 0.0f) / (1 - over);
      const float fold = down * std::sin(17 * u + own + 1.5f * std::sin(6 * u + own) + down);
      const float x = width * (0.5f - u) * (1 - 0.07f * down), hem = 1 + 0.03f * std::sin(5 * u + own);
      const Vec3 place =
          front ? Vec3(x, round * std::sin(turn) - length * down * hem, out - round * std::cos(turn) + 0.026f * fold)
                : Vec3(x + 0.02f * v, -(length + 0.09f) * v, out - round - 0.01f);
      return SheetSpot{hook + place,
                       {(float(pattern) + 0.01f + 0.98f * u) / 3, 0.01f + 0.98f * v},
                       Vec3(front ? 1.15f + 0.3f * fold : 0.7f)};
    });
}

void add_bridle(Model& model, Vec3 hook, Vec3 leather) {
  add_disc(model, hook + Vec3(0, -0.035f, 0.04f), {0, 0, 0.04f}, 0.032f, 8, {brass, 0, plain});
  const Vec3 top = hook + Vec3(0, 0.005f, 0.06f);
  add_loop(model, top + Vec3(0, 0, 0.012f), 0.12f, 0.56f, 0.006f, leather * 1.7f);  // the reins
  for (const float side : {-1.0f, 1.0f}) {
    const Vec3 ring = top + Vec3(0.068f * side, -0.415f, 0);
    add_cord(model, 6, 0.010f, leather, [&](float share) {
      const float turn = pi / 2 * glm::min(3 * share, 1.0f);
      return top + Vec3(0.064f * side * std::sin(turn), -0.39f * share * std::abs(share), 0);
    });
    add_cord(model, 8, 0.005f, steel,
             [&](float share) { return ring + 0.028f * Vec3(std::cos(2 * pi * share), std::sin(2 * pi * share), 0); });
    add_tube(model, ring - Vec3(0.028f * side, 0, 0), top + Vec3(0, -0.425f, 0), 0.007f, 4, {steel, 0, plain});
  }
  const auto band = [&](float down, float radius, Vec3 color) {
    add_cord(model, 5, radius, color, [&](float share) {
      const float bow = std::sin(pi * share);
      return top + Vec3(-0.068f * std::cos(pi * share), -down - 0.022f * bow, 0.05f * bow);
    });
  };
  band(0.10f, 0.010f, {0.95f, 0.92f, 0.85f});  // over the brow
  band(0.28f, 0.014f, leather);                // and the nose
}

// On a bracket, with its back to the wall.
void add_saddle(Model& model, Vec3 hook) {
  constexpr Vec3 leather{0.42f, 0.20f, 0.09f};
  add_beam(model, hook - Vec3(0, 0.09f, 0), hook + Vec3(0, -0.09f, 0.5f), 0.06f, 0.08f, {Vec3(0.8f), 0, wood, 0.9f});
  const auto layer = [&](float lift, float length, float drop, float rise, Vec3 color) {
    for (const float face : {1.0f, -1.0f})
      add_sheet(model, plain, 12, 8, [&](float u, float v) {
        const float across = face * (1 - 2 * u), along = 2 * v - 1, far = across * across;
        const Vec3 place{(0.10f + 0.25f * drop + lift) * std::sin(1.5f * across),
                         lift - drop * far + rise * along * along * (1 - far) * (1 - 0.4f * along),
                         0.30f + length * along * (1 - 0.45f * far * far)};
        return SheetSpot{hook + place, {}, color * (face < 0 ? 0.5f : 1.1f - 0.35f * along * along * along * along)};
      });
  };
  layer(0, 0.27f, 0.40f, 0, {0.92f, 0.90f, 0.82f});  // the pad
  layer(0.02f, 0.22f, 0.34f, 0.02f, leather);
  layer(0.045f, 0.22f, 0.10f, 0.09f, leather * 0.6f);
  for (const float side : {-1.0f, 1.0f}) {
    const Vec3 end = hook + Vec3(0.225f * side, -0.42f, 0.32f);
    add_beam(model, hook + Vec3(0.19f * side, -0.06f, 0.32f), end, 0.03f, 0.008f, {leather * 0.5f, 0, plain});
    add_cord(model, 8, 0.007f, steel, [&](float share) {
      return end + Vec3(0, glm::max(0.07f * (std::cos(2 * pi * share) - 1), -0.11f), 0.055f * std::sin(2 * pi * share));
    });
  }
}

void add_bucket(Model& model, Vec3 foot) {
  const auto round = [&](float share, float radius, float height) {
    return foot + Vec3(radius * std::cos(2 * pi * share), height, radius * std::sin(2 * pi * share));
  };
  add_sheet(model, plain, 12, 1, [&](float u, float v) {
    return SheetSpot{round(u, 0.17f - 0.045f * v, 0.32f * (1 - v)), {}, steel * 0.75f};
  });
  add_sheet(model, plain, 12, 1, [&](float u, float v) {
    return SheetSpot{round(u, 0.168f * v, 0.31f), {}, {0.22f, 0.32f, 0.38f}};  // water
  });
  add_cord(model, 12, 0.009f, steel, [&](float share) { return round(share, 0.17f, 0.32f); });
  add_cord(model, 8, 0.005f, steel * 0.5f,
           [&](float share) { return round(share / 2, 0.185f, 0.30f - 0.13f * std::sin(pi * share)); });
}

void add_bale(Model& model, Vec3 foot, float yaw) {
  const Vec3 along(std::cos(glm::radians(yaw)), 0, std::sin(glm::radians(yaw))), across(-along.z, 0, along.x);
  const auto skin = [&](float turn, float x, float girth) {
    const float string = (std::abs(x) - 0.2f) / 0.05f, lump = std::sin(31 * x + 3 * turn) * std::sin(5 * turn + yaw);
    girth *= 1 - 0.07f * std::exp(-string * string) + 0.03f * lump;
    return foot + along * x + Vec3(0, 0.2f + 0.21f * girth * squared(std::cos(turn), 0.4f), 0) +
           across * (0.25f * girth * squared(std::sin(turn), 0.4f));
  };
  add_sheet(model, bedding, 16, 24, [&](float u, float v) {
    const float end = glm::max(std::abs(2 * v - 1) - 0.8f, 0.0f) / 0.2f;  // the last rows close the ends
    const float x =
        glm::clamp((2 * v - 1) / 0.8f, -1.0f, 1.0f) * 0.45f + std::copysign(0.04f * std::sqrt(end), v - 0.5f);
    const Vec3 place = skin(2 * pi * u, x, 1 - end * end);
    const float low = glm::smoothstep(0.0f, 0.3f, place.y - foot.y);
    const float deep = glm::dot(place, across);
    return SheetSpot{
        place, {1.1f * (x + 0.6f * deep), 1.1f * (place.y + deep)}, Vec3(1.25f, 1.25f, 1.05f) * (0.62f + 0.38f * low)};
  });
  for (const float x : {-0.2f, 0.2f})
    add_cord(model, 16, 0.007f, {0.75f, 0.28f, 0.12f}, [&](float share) { return skin(2 * pi * share, x, 1.02f); });
  Dice dice(std::uint32_t(100 + yaw));
  for (int i = 0; i < 150; ++i) {
    const float turn = dice.between(-2.2f, 2.2f), x = dice.between(-0.48f, 0.48f);
    const Vec3 from = skin(turn, x, 0.97f), to = skin(turn + dice.between(-0.3f, 0.3f), x, dice.between(1.08f, 1.3f));
    add_stalk(model, from, to - from + along * (dice.between(-0.12f, 0.12f) + 0.15f * x),
              hay * dice.between(0.7f, 1.15f));
  }
}

void add_loose_hay(Model& model, Vec3 middle, float reach) {
  Dice dice(7);
  for (int i = 0; i < 260; ++i) {
    const float turn = dice.between(0, 2 * pi), far = reach * std::sqrt(dice.next()), own = dice.between(0, 2 * pi);
    add_stalk(model, middle + Vec3(far * std::cos(turn), 0.012f, 0.55f * far * std::sin(turn)),
              Vec3(std::cos(own), 0.08f, std::sin(own)) * dice.between(0.12f, 0.28f), hay * dice.between(0.75f, 1.15f));
  }
}

}  // namespace Stable
