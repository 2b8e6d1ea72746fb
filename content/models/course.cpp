#include "content/models/course.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vec2.hpp>
#include <glm/vec4.hpp>
#include <map>
#include <numbers>
#include <string>

#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;

constexpr Vec3 white{0.96f, 0.96f, 0.94f}, green{0.10f, 0.30f, 0.19f}, steel{0.55f, 0.58f, 0.60f},
    brick{0.60f, 0.33f, 0.24f}, concrete{0.72f, 0.71f, 0.68f};

Model solid() {
  Model made;
  made.surfaces.resize(1);
  return made;
}

// The same numbers every time, so that a tree is the same tree tomorrow.
class Dice {
 public:
  explicit Dice(std::uint32_t seed) : state_(seed * 2654435761u + 1) {}
  float next() {  // 0 to 1
    state_ = state_ * 1664525 + 1013904223;
    return float(state_ >> 8) / float(1 << 24);
  }
  float between(float low, float high) { return low + (high - low) * next(); }

 private:
  std::uint32_t state_;
};

struct Crown {
  float trunk, radius, height;  // metres: the bare trunk, half its width, and from there to the top
  int tufts;
  Vec3 color;
};
constexpr Crown crowns[] = {{2.4f, 3.2f, 6.0f, 66, {0.92f, 1.0f, 0.85f}},
                            {1.6f, 1.7f, 9.0f, 60, {0.72f, 0.88f, 0.78f}},
                            {-0.6f, 1.9f, 2.6f, 34, {1.02f, 1.05f, 0.80f}}};

// Tufts of leaves that look out of the crown. They take the light as the crown does, not as their own faces would.
Model make_tree(const Crown& crown, std::uint32_t seed) {
  Model made;
  made.surfaces.resize(3);
  made.surfaces[1].thin = true;
  made.surfaces[2].tint = {0.15f, 0.18f, 0.08f, 0.5f};  // the shade below, with spots of sun
  const float shade = crown.radius * 1.5f;
  add_board(made, 2, {{-shade, 0.03f, shade}, {shade, 0.03f, shade}, {shade, 0.03f, -shade}, {-shade, 0.03f, -shade}},
            {0, 1, 0}, {});
  const float top = crown.trunk + crown.height, thick = 0.045f * top;
  add_tube(made, {0, -0.2f, 0}, {0, crown.trunk + crown.height * 0.5f, 0}, 0.5f * thick, 6, {{0.33f, 0.26f, 0.20f}});
  Dice dice(seed);
  for (int i = 0; i < crown.tufts; ++i) {
    // Evenly spread over the ball, a golden turn apart.
    const float rise = 1 - 2 * (float(i) + 0.5f) / float(crown.tufts), turn = 2.3999632f * float(i);
    const float flat = std::sqrt(1 - rise * rise), deep = dice.between(0.62f, 0.95f);
    const Vec3 out{flat * std::cos(turn), rise, flat * std::sin(turn)};
    const Vec3 half{crown.radius, crown.height * 0.5f, crown.radius};
    const Vec3 middle = Vec3(0, crown.trunk + crown.height * 0.5f, 0) + out * half * deep;
    const float size = crown.radius * dice.between(0.42f, 0.60f), roll = dice.between(0, 6.28f);
    const Vec3 face =
        glm::normalize(out + Vec3(dice.between(-0.5f, 0.5f), dice.between(-0.2f, 0.6f), dice.between(-0.5f, 0.5f)));
    const Vec3 flat_one = glm::normalize(glm::cross(face, Vec3(0.1f, 1, 0.2f))),
               flat_other = glm::cross(face, flat_one);
    const Vec3 one = (flat_one * std::cos(roll) + flat_other * std::sin(roll)) * size;
    const Vec3 other = (flat_other * std::cos(roll) - flat_one * std::sin(roll)) * size;
    const Vec3 color =
        crown.color * (0.72f + 0.28f * (rise * 0.5f + 0.5f)) * (0.55f + 0.5f * deep) * dice.between(0.9f, 1.1f);
    add_board(made, 1, {middle - one - other, middle + one - other, middle + one + other, middle - one + other},
              glm::normalize(out + Vec3(0, 0.25f, 0)), {color});
  }
  return made;
}

Model make_grandstand() {
  Model made = solid();
  constexpr float wide = 28, step = 0.9f;
  constexpr int rows = 12;
  Dice dice(7);
  for (int row = 0; row < rows; ++row) {
    const float back = -step * float(row), low = 1.6f + 0.5f * float(row);
    add_box(made, {-wide, low - 0.5f, back - step}, {wide, low, back}, {concrete * (0.85f + 0.02f * float(row))});
    // The crowd: a coat and a face each.
    for (float x = -wide + 0.8f; x < wide - 0.8f; x += dice.between(0.75f, 1.9f)) {
      const Vec3 coat = (Vec3(dice.next(), dice.next(), dice.next()) * 0.45f + 0.3f) * dice.between(0.4f, 1.3f);
      const float z = back - 0.5f, tall = dice.between(0.62f, 0.95f), half = 0.23f;
      const auto front = [&](float bottom, float upper, float across, Vec3 color) {
        add_board(made, 0,
                  {{x - across, bottom, z}, {x + across, bottom, z}, {x + across, upper, z}, {x - across, upper, z}},
                  {0, 0.3f, 0.95f}, {color});
      };
      front(low, low + tall, half, coat);
      front(low + tall, low + tall + 0.26f, 0.11f, Vec3(0.85f, 0.64f, 0.50f) * dice.between(0.5f, 1.05f));
    }
  }
  const float back = -step * rows, roof = 1.6f + 0.5f * rows + 4.2f;
  add_box(made, {-wide, 0, 0}, {wide, 1.1f, 0.3f}, {white});
  add_box(made, {-wide - 0.5f, 0, back - 5}, {wide + 0.5f, roof, back}, {brick});
  for (int floor = 0; floor < 2; ++floor)
    for (float x = -wide + 2; x < wide; x += 4)
      add_box(made, {x - 1.4f, roof - 3.2f - 3 * float(floor), back - 0.05f},
              {x + 1.4f, roof - 1.4f - 3 * float(floor), back + 0.06f}, {{0.22f, 0.33f, 0.42f}});
  add_box(made, {-wide - 1, roof, back - 5.5f}, {wide + 1, roof + 0.45f, 1.5f}, {white});
  add_box(made, {-wide - 1, roof - 0.5f, 1.2f}, {wide + 1, roof, 1.5f}, {green});
  for (float x = -wide; x <= wide; x += 14) add_tube(made, {x, 0, -1.2f}, {x, roof, -1.2f}, 0.16f, 6, {white});
  return made;
}

Model make_gate(int stalls) {
  Model made = solid();
  constexpr float wide = 1.1f, deep = 3.3f, high = 2.5f;
  const float half = wide * float(stalls) / 2;
  made.bones.push_back({"frame", -1, {}});
  for (int i = 0; i <= stalls; ++i) {
    const float x = -half + wide * float(i);
    for (const float z : {0.25f, -deep})
      add_box(made, {x - 0.05f, 0, z - 0.05f}, {x + 0.05f, high, z + 0.05f}, {green});
    add_box(made, {x - 0.045f, 0.75f, -deep}, {x + 0.045f, 1.75f, 0.2f}, {white});  // padded
  }
  add_box(made, {-half - 0.1f, high, -deep - 0.1f}, {half + 0.1f, high + 0.12f, 0.35f}, {green});
  add_box(made, {-half - 0.1f, high + 0.12f, 0.2f}, {half + 0.1f, high + 0.75f, 0.32f}, {green});
  for (const float x : {-half - 0.9f, half + 0.9f})
    for (const float z : {0.0f, -deep})
      add_tube(made, {x - 0.12f, 0.5f, z}, {x + 0.12f, 0.5f, z}, 0.5f, 10, {{0.12f, 0.12f, 0.13f}});
  for (int i = 0; i < stalls; ++i)
    for (const float side : {-1.0f, 1.0f}) {
      const float middle = -half + wide * (float(i) + 0.5f), hinge = middle + side * (wide / 2 - 0.06f);
      const auto bone = std::uint8_t(made.bones.size());
      made.bones.push_back({side < 0 ? "left door" : "right door", 0, {hinge, 0, 0.25f}});
      const float edge = middle + side * 0.01f;
      add_box(made, {std::min(hinge, edge), 0.65f, 0.22f}, {std::max(hinge, edge), 2.0f, 0.28f}, {steel, bone});
    }
  const auto swing = [](float phase, Model::Pose pose) {
    const float open = 105 * (1 - (1 - phase) * (1 - phase));
    for (std::size_t bone = 1; bone < pose.size(); ++bone) pose[bone].degrees.y = bone % 2 ? -open : open;
  };
  made.states = {{.name = "idle"}, {.name = "OpenGate", .length = 0.35f, .pose = swing, .loops = false, .fade = 0}};
  return made;
}

// ---- pictures

template <class Color>
Texture painted(const char* name, int width, int height, Color&& color_at) {
  Pixels pixels{width, height, {}};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      const glm::vec4 color = glm::clamp(color_at(x, y), 0.0f, 1.0f) * 255.0f;
      for (int part = 0; part < 4; ++part) pixels.rgba.push_back(std::uint8_t(color[part]));
    }
  return make_picture(name, pixels);
}

Texture grass(const char* name, Vec3 low, Vec3 high) {
  Dice dice(3);
  std::array<float, 128> blade{};
  return painted(name, 128, 128, [&](int x, int) {
    float& own = blade[std::size_t(x)];  // blades run down over a few pixels
    own = dice.next() < 0.5f ? dice.next() : own * 0.8f;
    return glm::vec4(glm::mix(low, high, own), 1);
  });
}

}  // namespace

const Model& rail() {
  static const Model model = [] {
    Model made = solid();
    add_tube(made, {0, 1.12f, -0.03f}, {0, 1.12f, rail_length + 0.03f}, 0.065f, 6, {white});
    add_tube(made, {0.30f, 0, rail_length / 2}, {0.24f, 0.95f, rail_length / 2}, 0.035f, 4, {white});
    add_tube(made, {0.24f, 0.95f, rail_length / 2}, {0, 1.10f, rail_length / 2}, 0.035f, 4, {white});
    return made;
  }();
  return model;
}

const Model& tree(int kind) {
  static const std::array<Model, 3> models{make_tree(crowns[0], 1), make_tree(crowns[1], 2), make_tree(crowns[2], 3)};
  return models.at(std::size_t(kind));
}

const Model& grandstand() {
  static const Model model = make_grandstand();
  return model;
}

const Model& winning_post() {
  static const Model model = [] {
    Model made = solid();
    constexpr Vec3 red{0.80f, 0.10f, 0.10f};
    for (int i = 0; i < 6; ++i)
      add_tube(made, {0, 0.75f * float(i), 0}, {0, 0.75f * float(i + 1), 0}, 0.09f, 8, {i % 2 ? white : red});
    add_tube(made, {0, 5.1f, -0.05f}, {0, 5.1f, 0.05f}, 0.62f, 16, {red});
    constexpr int sides = 16;
    for (const float z : {-0.05f, 0.05f})
      for (const auto& [radius, color] : {std::pair{0.62f, red}, {0.40f, white}}) {
        const float front = z + (radius < 0.5f ? 0.2f * z : 0);
        for (int i = 0; i < sides; i += 2) {
          const auto rim = [&, r = radius](int at) {
            const float turn = 2 * std::numbers::pi_v<float> * float(at) / sides * (z > 0 ? 1.0f : -1.0f);
            return Vec3(r * std::cos(turn), 5.1f + r * std::sin(turn), front);
          };
          add_board(made, 0, {{0, 5.1f, front}, rim(i), rim(i + 1), rim(i + 2)}, {0, 0, z > 0 ? 1.0f : -1.0f}, {color});
        }
      }
    return made;
  }();
  return model;
}

const Model& starting_gate(int stalls) {
  static std::map<int, Model> models;
  const int count = std::clamp(stalls, 1, 20);
  const auto place = models.find(count);
  return place != models.end() ? place->second : models.emplace(count, make_gate(count)).first->second;
}

Texture turf() {
  static const Texture picture = grass("turf", {0.27f, 0.42f, 0.17f}, {0.37f, 0.53f, 0.24f});
  return picture;
}
Texture meadow() {
  static const Texture picture = grass("meadow", {0.33f, 0.42f, 0.20f}, {0.47f, 0.54f, 0.29f});
  return picture;
}

// Leaves lie over one another, the upper ones lighter. Between them one sees through.
Texture leaves() {
  static const Texture picture = [] {
    struct Leaf {
      glm::vec2 middle, way;
      float shade;
    };
    std::vector<Leaf> all;
    Dice dice(11);
    for (int i = 0; i < 150; ++i) {
      const float turn = dice.between(0, 6.2831853f), out = 25 * std::sqrt(dice.next()),
                  own = dice.between(0, 6.2831853f);
      all.push_back({{32 + out * std::cos(turn), 32 + out * std::sin(turn)},
                     {std::cos(own), std::sin(own)},
                     0.55f + 0.45f * float(i) / 150 + dice.between(-0.08f, 0.08f)});
    }
    return painted("leaves", 64, 64, [&](int x, int y) {
      glm::vec4 color{0.20f, 0.34f, 0.12f, 0};
      for (const Leaf& leaf : all) {
        const glm::vec2 from = glm::vec2(float(x), float(y)) - leaf.middle;
        const float along = glm::dot(from, leaf.way) / 5.5f,
                    across = (from.x * leaf.way.y - from.y * leaf.way.x) / 2.6f;
        if (along * along + across * across < 1) color = glm::vec4(Vec3(0.36f, 0.55f, 0.20f) * leaf.shade, 1);
      }
      return color;
    });
  }();
  return picture;
}
