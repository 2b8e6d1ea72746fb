/*
 * Paints a sky as a panorama, one full turn wide, with the zenith in the top row and the horizon
 * in the bottom one. look_of picks the colours, color_of lays gradient, stars and clouds over each
 * other for a pixel, and paint_sky turns the result into bytes. All randomness is a hash of
 * coordinates, so equal arguments give an equal picture.
 */
#include "engine/sky.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vec2.hpp>
#include <numbers>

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

// Unsigned, so that the products wrap around instead of overflowing. The low 16 bits give a value
// from 0 to 1, both included.
float noise_at(int x, int y) {
  auto mixed = static_cast<std::uint32_t>(x) * 374761393u + static_cast<std::uint32_t>(y) * 668265263u;
  mixed = (mixed ^ (mixed >> 13)) * 1274126177u;
  return static_cast<float>((mixed ^ (mixed >> 16)) & 0xffff) / 65535;
}

float smooth_noise(glm::vec2 place) {
  const glm::vec2 corner = glm::floor(place), in = place - corner;
  // Flat at both ends, so no creases show along the lattice: 0.25 becomes 0.0625 * 2.5 = 0.156.
  const glm::vec2 share = in * in * (3.0f - 2.0f * in);
  const int x = static_cast<int>(corner.x), y = static_cast<int>(corner.y);
  return glm::mix(glm::mix(noise_at(x, y), noise_at(x + 1, y), share.x),
                  glm::mix(noise_at(x, y + 1), noise_at(x + 1, y + 1), share.x), share.y);
}

// The weights 1/2 to 1/32 add up to 0.969, so the sum stays below 1. The shift keeps the lattices
// of the octaves from lining up.
float cloud_noise(glm::vec2 place) {
  float sum = 0, weight = 0.5f;
  for (int octave = 0; octave < 5; ++octave, weight /= 2) {
    sum += weight * smooth_noise(place);
    place = place * 2.03f + 17.0f;
  }
  return sum;
}

// Clouds lie on a flat layer above, so they crowd together towards the horizon.
Vec3 color_of(const Look& look, int x, int y) {
  const float turn = static_cast<float>(x) / width * 2 * std::numbers::pi_v<float>;
  const float height_above = (static_cast<float>(height - y) - 0.5f) / height;  // 0 the horizon, 1 the zenith
  Vec3 color = glm::mix(look.horizon, look.zenith, 1 - std::pow(1 - height_above, 2.2f));
  // The brightness needs a second hash with x and y swapped, for the one that chose the star is
  // always close to 0.
  if (noise_at(x * 7, y * 13) < look.stars) color += noise_at(y, x) * height_above * 2;

  const float lift = height_above * std::numbers::pi_v<float> / 2;
  // Cosine over sine is how far away the view meets the layer. The 0.12 keeps that finite at the
  // horizon, at most 1.4 / 0.12 = 11.7, and the 40 then keeps both coordinates positive. Going
  // round in a circle makes the left and right edges meet.
  const glm::vec2 place =
      glm::vec2(std::sin(turn), std::cos(turn)) * (1.4f * std::cos(lift) / (std::sin(lift) + 0.12f)) + 40.0f;
  const float density = cloud_noise(place);
  // More cover lowers the threshold: at 0.42 clouds begin at a density of 0.55, at 0.95 already at
  // 0.26.
  const float cloud = glm::smoothstep(0.78f - look.cover * 0.55f, 1.02f - look.cover * 0.55f, density);
  const float thick = glm::smoothstep(0.5f, 0.9f, density);
  const float near = glm::smoothstep(0.0f, 0.25f, height_above);
  return glm::mix(color, glm::mix(look.cloud, look.cloud_base, thick), cloud * near * 0.92f);
}

}  // namespace

Color horizon_of(Sky sky) {
  const Vec3 horizon = look_of(sky).horizon;
  return {horizon.r, horizon.g, horizon.b, 1};
}

Pixels paint_sky(Sky sky, Color horizon) {
  Look look = look_of(sky);
  look.horizon = {horizon.r, horizon.g, horizon.b};
  Pixels pixels{width, height, {}};
  pixels.rgba.reserve(std::size_t{width} * height * 4);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      // The noise goes in before the fraction is cut off, so 100.3 becomes 101 in about three
      // pixels of ten. The clamp leaves room for it: 254.7 + 1 still fits a byte.
      const Vec3 color = glm::clamp(color_of(look, x, y), 0.0f, 0.999f) * 255.0f + noise_at(x, y);  // no stripes
      for (const float part : {color.r, color.g, color.b, 255.0f}) pixels.rgba.push_back(std::uint8_t(part));
    }
  return pixels;
}
