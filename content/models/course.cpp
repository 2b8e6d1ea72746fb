#include "content/models/course.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <map>
#include <numbers>
#include <string>

#include "content/models/dice.h"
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

Model make_grandstand() {
  Model made = solid();
  made.surfaces.resize(2);
  made.surfaces[1].thin = true;
  constexpr float wide = 28, step = 0.9f;
  constexpr int rows = 12;
  Dice dice(7);
  for (int row = 0; row < rows; ++row) {
    const float back = -step * float(row), low = 1.6f + 0.5f * float(row);
    add_box(made, {-wide, low - 0.5f, back - step}, {wide, low, back}, {concrete * (0.85f + 0.02f * float(row))});
    const float people = 1.75f, start = dice.next(), z = back - 0.5f;
    add_board(
        made,
        {{wide - 0.5f, low + people, z}, {0.5f - wide, low + people, z}, {0.5f - wide, low, z}, {wide - 0.5f, low, z}},
        {0, 0.3f, 0.95f}, {.color = Vec3(dice.between(0.85f, 1.1f)), .surface = 1});
    const std::array uv{Point{start, 0}, Point{start + 5, 0}, Point{start + 5, 0.98f}, Point{start, 0.98f}};
    for (std::size_t i = 0; i < uv.size(); ++i) made.vertices.end()[std::ptrdiff_t(i) - 4].uv = uv[i];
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
          add_board(made, {{0, 5.1f, front}, rim(i), rim(i + 1), rim(i + 2)}, {0, 0, z > 0 ? 1.0f : -1.0f}, {color});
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
