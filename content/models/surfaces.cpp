#include "content/models/surfaces.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "content/models/dice.h"

namespace {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;

// Everything here is made of strokes: a blade of grass, a leaf, a straw, a line in the wood. The sides are powers of 2.
class Painting {
 public:
  Painting(int size, Vec3 ground, float alpha = 1) : Painting(size, size, ground, alpha) {}
  Painting(int width, int height, Vec3 ground, float alpha) : pixels_{width, height, {}} {
    for (int i = 0; i < width * height; ++i)
      for (const float part : {ground.r, ground.g, ground.b, alpha}) pixels_.rgba.push_back(byte(part));
  }

  // From one end to the other, as wide as told in its middle, and round the edges of the picture.
  void stroke(Vec2 from, Vec2 way, float width, Vec3 color, float strength = 1) {
    const float length = std::max(glm::length(way), 0.01f), reach = width / 2 + 1;
    const Vec2 along = way / length, low = glm::min(from, from + way) - reach,
               high = glm::max(from, from + way) + reach;
    for (int y = int(std::floor(low.y)); y <= int(high.y); ++y)
      for (int x = int(std::floor(low.x)); x <= int(high.x); ++x) {
        const Vec2 place = Vec2(float(x), float(y)) - from;
        const float away = std::abs(place.x * along.y - place.y * along.x), on = glm::dot(place, along) / length;
        if (away > reach || on < 0 || on > 1) continue;
        const float half = width * std::sqrt(on * (1 - on)) + 0.3f;
        blend(x, y, color, strength * std::clamp(half - away + 0.5f, 0.0f, 1.0f));
      }
  }

  Texture finish(const char* name) const { return make_picture(name, pixels_); }

 private:
  static std::uint8_t byte(float value) { return std::uint8_t(std::clamp(value, 0.0f, 1.0f) * 255); }

  void blend(int x, int y, Vec3 color, float share) {
    if (share <= 0) return;
    const int place = (y & (pixels_.height - 1)) * pixels_.width + (x & (pixels_.width - 1));
    std::uint8_t* const pixel = &pixels_.rgba[std::size_t(place) * 4];
    for (int part = 0; part < 3; ++part)
      pixel[part] = std::uint8_t(glm::mix(float(pixel[part]), std::clamp(color[part], 0.0f, 1.0f) * 255, share));
    pixel[3] = std::max(pixel[3], byte(share));
  }

  Pixels pixels_;
};

// The opacity depends on the place, which runs from -1 to 1.
Texture white(const char* name, float (*opacity)(Vec2 place)) {
  constexpr int size = 64;
  Pixels pixels{size, size, {}};
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x) {
      const Vec2 place = Vec2(float(x), float(y)) * (2.0f / (size - 1)) - 1.0f;
      pixels.rgba.insert(pixels.rgba.end(), {255, 255, 255, std::uint8_t(255 * opacity(place))});
    }
  return make_picture(name, pixels);
}

Texture grass(const char* name, float length, Vec3 low, Vec3 high) {
  constexpr int size = 256, count = 4500;
  Painting painting(size, low);
  Dice dice(3);
  for (int i = 0; i < count; ++i) {
    const float turn = dice.between(0, 6.2831853f), shade = dice.next();
    const Vec2 way = Vec2(std::cos(turn), std::sin(turn)) * (length * dice.between(0.5f, 1.2f));
    painting.stroke({dice.between(0, size), dice.between(0, size)}, way, dice.between(1.2f, 2.4f),
                    glm::mix(low, high, shade * std::min(1.0f, 0.35f + float(i) / count)));
  }
  return painting.finish(name);
}

}  // namespace

Texture turf() {
  static const Texture picture = grass("turf", 9, {0.215f, 0.365f, 0.125f}, {0.42f, 0.60f, 0.25f});
  return picture;
}

Texture meadow() {
  static const Texture picture = grass("meadow", 16, {0.27f, 0.36f, 0.15f}, {0.58f, 0.62f, 0.33f});
  return picture;
}

// The upper ones are lighter. Between them one sees through.
Texture leaves() {
  static const Texture picture = [] {
    constexpr int size = 128, count = 420;
    Painting painting(size, {0.20f, 0.32f, 0.12f}, 0);
    Dice dice(11);
    for (int i = 0; i < count; ++i) {
      const float turn = dice.between(0, 6.2831853f), out = 50 * std::sqrt(dice.next()),
                  own = dice.between(0, 6.2831853f);
      const Vec2 middle = Vec2(64) + out * Vec2(std::cos(turn), std::sin(turn));
      const Vec2 way = 13.0f * Vec2(std::cos(own), std::sin(own));
      const float light = 0.45f + 0.45f * float(i) / count + 0.22f * (64 - middle.y) / 64 + dice.between(-0.08f, 0.08f);
      painting.stroke(middle - way / 2.0f, way, 7, Vec3(0.42f, 0.60f, 0.24f) * light);
    }
    return painting.finish("leaves");
  }();
  return picture;
}

Texture planks() {
  static const Texture picture = [] {
    constexpr int size = 256, boards = 4, wide = size / boards;
    Painting painting(size, {0.60f, 0.42f, 0.27f});
    Dice dice(5);
    for (int board = 0; board < boards; ++board) {
      const float top = float(board * wide), own = dice.between(0.88f, 1.1f);
      const auto across = [&](float y, float width, Vec3 color, float strength) {
        painting.stroke({-float(size), y}, {3.0f * size, dice.between(-3, 3)}, width, color, strength);
      };
      across(top + wide / 2.0f, wide * 1.05f, Vec3(0.62f, 0.43f, 0.27f) * own, 0.8f);
      for (int line = 0; line < 16; ++line)
        across(top + dice.between(3, wide - 3), dice.between(0.6f, 2.2f),
               Vec3(0.60f, 0.41f, 0.26f) * own * dice.between(0.62f, 1.2f), 0.45f);
      for (int knot = 0; knot < 2; ++knot) {
        const Vec2 place{dice.between(0, size), top + dice.between(14, wide - 14)};
        for (const float ring : {13.0f, 8.0f, 4.0f})
          painting.stroke(place - Vec2(ring, 0), {2 * ring, 0}, ring * 0.8f,
                          Vec3(0.60f, 0.40f, 0.25f) * own * (0.55f + 0.03f * ring), 0.5f);
      }
      painting.stroke({-float(size), top}, {3.0f * size, 0}, 3, {0.16f, 0.10f, 0.06f});
    }
    return painting.finish("planks");
  }();
  return picture;
}

Texture straw() {
  static const Texture picture = [] {
    constexpr int size = 256, count = 1500;
    Painting painting(size, {0.42f, 0.31f, 0.15f});
    Dice dice(17);
    for (int i = 0; i < count; ++i) {
      const float turn = dice.between(0, 3.1415927f);
      const float light = (0.55f + 0.5f * float(i) / count) * dice.between(0.8f, 1.15f);
      painting.stroke({dice.between(0, size), dice.between(0, size)},
                      Vec2(std::cos(turn), std::sin(turn)) * dice.between(18, 44), dice.between(1.5f, 3),
                      Vec3(0.92f, 0.76f, 0.42f) * light);
    }
    return painting.finish("straw");
  }();
  return picture;
}

Texture paving() {
  static const Texture picture = [] {
    constexpr int size = 256, rows = 8, high = size / rows;
    Painting painting(size, {0.40f, 0.36f, 0.31f});
    Dice dice(23);
    for (int row = 0; row < rows; ++row)
      for (float x = float(row % 2) * 22; x < size - 1;) {
        const float left = size - x + float(row % 2) * 22, y = float(row * high);
        const float wide = left < 110 ? left : dice.between(52, 78);
        const Vec3 color = Vec3(0.66f, 0.60f, 0.52f) * dice.between(0.86f, 1.08f);
        for (int line = 2; line < high - 2; ++line)
          painting.stroke({x + 2, y + float(line)}, {wide - 4, 0}, 2.5f, color * dice.between(0.95f, 1.05f));
        x += wide;
      }
    for (int i = 0; i < 900; ++i)
      painting.stroke({dice.between(0, size), dice.between(0, size)}, {dice.between(1, 7), dice.between(-2, 2)}, 1.5f,
                      Vec3(0.60f, 0.54f, 0.46f) * dice.between(0.6f, 1.25f), 0.35f);
    return painting.finish("paving");
  }();
  return picture;
}

Texture sand() {
  static const Texture picture = [] {
    constexpr int size = 256;
    Painting painting(size, {0.68f, 0.57f, 0.42f});
    Dice dice(29);
    for (int i = 0; i < 2600; ++i) {
      const Vec2 way{dice.between(-9, 9), dice.between(-5, 5)};
      painting.stroke({dice.between(0, size), dice.between(0, size)}, way, dice.between(1, 6),
                      Vec3(0.70f, 0.59f, 0.44f) * dice.between(0.78f, 1.16f), 0.4f);
    }
    return painting.finish("sand");
  }();
  return picture;
}

Texture glow() {
  static const Texture picture = white("glow", [](Vec2 place) {
    const Vec2 fade = glm::smoothstep(Vec2(1), Vec2(0.619f), glm::abs(place));
    return fade.x * fade.y;
  });
  return picture;
}

Texture dent() {
  static const Texture picture =
      white("dent", [](Vec2 place) { return glm::smoothstep(1.0f, 0.55f, glm::length(place)); });
  return picture;
}
