#include "engine/world/sky.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vec2.hpp>
#include <numbers>
#include <vector>

#include "engine/world/vec3.h"

namespace {

constexpr int width = 1024, height = 256;

struct Look {
  Vec3 horizon, zenith;
  Vec3 cloud, cloud_base;
  float cover;  // 0..1 of the sky
  float stars;  // their share of the pixels
};

Look look_of(Sky sky) {
  switch (sky) {
    case Sky::sunny: return {{0.80f, 0.90f, 0.97f}, {0.22f, 0.47f, 0.82f}, {1, 1, 1}, {0.80f, 0.85f, 0.92f}, 0.42f, 0};
    case Sky::sunny2:
      return {{0.93f, 0.91f, 0.86f}, {0.36f, 0.58f, 0.84f}, {1, 0.98f, 0.95f}, {0.80f, 0.80f, 0.84f}, 0.58f, 0};
    case Sky::rain:
      return {{0.70f, 0.73f, 0.76f}, {0.50f, 0.54f, 0.60f}, {0.66f, 0.69f, 0.73f}, {0.42f, 0.45f, 0.50f}, 0.95f, 0};
    case Sky::night:
      return {
          {0.16f, 0.19f, 0.30f}, {0.02f, 0.03f, 0.09f}, {0.16f, 0.18f, 0.26f}, {0.08f, 0.09f, 0.15f}, 0.35f, 0.0007f};
    case Sky::none: break;
  }
  return {};
}

float noise_at(int x, int y) {
  auto mixed = static_cast<std::uint32_t>(x) * 374761393u + static_cast<std::uint32_t>(y) * 668265263u;
  mixed = (mixed ^ (mixed >> 13)) * 1274126177u;
  return static_cast<float>((mixed ^ (mixed >> 16)) & 0xffff) / 65535;
}

float smooth_noise(glm::vec2 place) {
  const glm::vec2 corner = glm::floor(place), in = place - corner;
  const glm::vec2 share = in * in * (3.0f - 2.0f * in);
  const int x = static_cast<int>(corner.x), y = static_cast<int>(corner.y);
  return glm::mix(glm::mix(noise_at(x, y), noise_at(x + 1, y), share.x),
                  glm::mix(noise_at(x, y + 1), noise_at(x + 1, y + 1), share.x), share.y);
}

float cloud_noise(glm::vec2 place) {
  float sum = 0, weight = 0.5f;
  for (int octave = 0; octave < 5; ++octave, weight /= 2) {
    sum += weight * smooth_noise(place);
    place = place * 2.03f + 17.0f;
  }
  return sum;
}

struct Patch {
  Vec3 color;
  float clear;  // of clouds
};

// Clouds lie on a flat layer above, so they crowd together towards the horizon.
Patch patch_at(const Look& look, float turn, float height_above) {  // 0 the horizon, 1 the zenith
  const Vec3 color = glm::mix(look.horizon, look.zenith, 1 - std::pow(1 - height_above, 2.2f));
  const float lift = height_above * std::numbers::pi_v<float> / 2;
  const glm::vec2 place =
      glm::vec2(std::sin(turn), std::cos(turn)) * (1.4f * std::cos(lift) / (std::sin(lift) + 0.12f)) + 40.0f;
  const float density = cloud_noise(place);
  const float cloud = glm::smoothstep(0.78f - look.cover * 0.55f, 1.02f - look.cover * 0.55f, density) *
                      glm::smoothstep(0.0f, 0.25f, height_above) * 0.92f;
  const float thick = glm::smoothstep(0.5f, 0.9f, density);
  return {glm::mix(color, glm::mix(look.cloud, look.cloud_base, thick), cloud), 1 - cloud};
}

}  // namespace

Color horizon_of(Sky sky) {
  const Vec3 horizon = look_of(sky).horizon;
  return {horizon.r, horizon.g, horizon.b, 1};
}

// Clouds are soft: every other pixel is reckoned, and those between are in between.
Pixels paint_sky(Sky sky, Color horizon) {
  Look look = look_of(sky);
  look.horizon = {horizon.r, horizon.g, horizon.b};
  constexpr int columns = width / 2, rows = height / 2 + 1;
  std::vector<Patch> patches;
  patches.reserve(std::size_t{columns} * rows);
  for (int row = 0; row < rows; ++row)
    for (int column = 0; column < columns; ++column)
      patches.push_back(patch_at(look, 2 * std::numbers::pi_v<float> * float(column) / columns,
                                 std::max(1 - (2 * float(row) + 0.5f) / height, 0.0f)));
  Pixels pixels{width, height, {}};
  pixels.rgba.reserve(std::size_t{width} * height * 4);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      const auto patch = [&](int row, int column) -> const Patch& {
        return patches[std::size_t(row * columns + column % columns)];
      };
      const Patch &one = patch(y / 2, x / 2), &other = patch((y + 1) / 2, (x + 1) / 2);
      Vec3 color = (one.color + other.color) * 0.5f;
      if (noise_at(x * 7, y * 13) < look.stars) color += noise_at(y, x) * one.clear * 2 * (1 - float(y) / height);
      color = glm::clamp(color, 0.0f, 0.999f) * 255.0f + noise_at(x, y);  // no stripes
      for (const float part : {color.r, color.g, color.b, 255.0f}) pixels.rgba.push_back(std::uint8_t(part));
    }
  return pixels;
}
