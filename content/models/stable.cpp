#include "content/models/stable.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

#include "content/models/scenery.h"
#include "content/models/solid.h"
#include "content/models/stable_things.h"

namespace {

using namespace Stable;
using Vec3 = glm::vec3;

constexpr float half = stall_width / 2, deep = 3.7f, doorway = 0.78f, sill = 1.35f, lintel = 2.0f;
constexpr float eaves = 3.1f, ridge = 5.0f, glass = 0.9f;  // the roof; half the width of its skylight
constexpr Vec3 iron{0.13f, 0.15f, 0.15f}, green{0.07f, 0.20f, 0.14f}, brass{0.85f, 0.62f, 0.25f},
    lime{1.75f, 1.68f, 1.55f};

Paint boards(Vec3 color = Vec3(1)) { return {.color = color * 1.3f, .surface = wood, .picture = 0.9f}; }
Paint solid(Vec3 color) { return {.color = color, .surface = plain}; }

Model started() {
  Model made;
  made.surfaces.resize(cloth);                   // only the wall with the rugs has that one
  made.surfaces[light].tint = {1, 1, 1, 0.99f};  // see-through
  return made;
}

// Light comes from the aisle and from above: the lower and the deeper, the darker.
void light_up(Model& model, const std::function<float(Vec3 place)>& light) {
  for (Model::Vertex& vertex : model.vertices)
    if (vertex.normal != Vec3(0)) vertex.color *= light(vertex.position);
}

void add_bars(Model& made, float from, float to, float low, float high, float z) {
  const int count = int((to - from) / 0.13f);
  for (int i = 1; i < count; ++i) {
    const float x = from + (to - from) * float(i) / float(count);
    add_tube(made, {x, low, z}, {x, high, z}, 0.011f, 4, solid(iron));
  }
}

// Boards below, bars above.
void add_front(Model& made, float from, float to) {
  add_box(made, {from, 0.02f, -0.03f}, {to, sill - 0.04f, 0.03f}, boards());
  add_box(made, {from, sill - 0.06f, -0.05f}, {to, sill, 0.05f}, boards({0.7f, 0.62f, 0.55f}));
  add_bars(made, from, to, sill, lintel, 0);
}

void add_lantern(Model& made, Vec3 place) {
  add_box(made, place + Vec3(-0.02f, 0.26f, -0.24f), place + Vec3(0.02f, 0.30f, 0.02f), solid(iron));
  add_box(made, place + Vec3(-0.075f, -0.01f, -0.075f), place + Vec3(0.075f, 0.01f, 0.075f), solid(iron));
  add_box(made, place + Vec3(-0.055f, 0.01f, -0.055f), place + Vec3(0.055f, 0.19f, 0.055f),
          {.color = {1.2f, 0.88f, 0.48f}, .surface = plain, .shines = true});
  for (const float x : {-0.056f, 0.056f})
    for (const float z : {-0.056f, 0.056f})
      add_tube(made, place + Vec3(x, 0, z), place + Vec3(x, 0.19f, z), 0.008f, 4, solid(iron));
  add_cone(made, place + Vec3(0, 0.19f, 0), 0.08f, 0.11f, 0.02f, 4, solid(iron));
}

void add_name_board(Model& made) {
  add_box(made, {-0.93f, 2.02f, 0.07f}, {0.93f, 2.36f, 0.09f}, solid(brass));
  add_box(made, {-0.91f, 2.04f, 0.08f}, {0.91f, 2.34f, 0.10f}, solid(green));
}

// The sun stands behind the stable and looks in.
void add_window(Model& made) {
  const float back = -deep + 0.06f;
  add_box(made, {-0.62f, 1.68f, back - 0.02f}, {0.62f, 2.52f, back + 0.03f}, boards({0.75f, 0.68f, 0.6f}));
  const auto add_pane = [&](float x, float low, float high, Vec3 color) {
    add_box(made, {x - 0.17f, low, back}, {x + 0.17f, high, back + 0.04f},
            {.color = color, .surface = plain, .shines = true});
  };
  for (const float x : {-0.38f, 0.0f, 0.38f}) {
    add_pane(x, 1.75f, 2.08f, {0.88f, 0.93f, 0.92f});
    add_pane(x, 2.12f, 2.45f, {0.68f, 0.83f, 0.96f});
  }
}

Model make_stall() {
  Model made = started();
  add_box(made, {-half - 0.1f, 0, -0.1f}, {-half + 0.1f, eaves + 0.2f, 0.1f}, boards({0.62f, 0.55f, 0.5f}));
  add_front(made, doorway, half - 0.1f);
  add_front(made, -half + 0.1f, -doorway);
  for (const float x : {-doorway, doorway})
    add_box(made, {x - 0.05f, 0, -0.06f}, {x + 0.05f, lintel, 0.06f}, boards({0.62f, 0.55f, 0.5f}));
  add_box(made, {-half, lintel, -0.08f}, {half, lintel + 0.12f, 0.08f}, boards({0.62f, 0.55f, 0.5f}));
  add_box(made, {-half, lintel + 0.12f, -0.03f}, {half, lintel + 0.62f, 0.03f}, boards({0.95f, 0.9f, 0.85f}));
  add_name_board(made);
  add_lantern(made, {-half, 2.28f, 0.30f});

  add_box(made, {-half - 0.04f, 0, -deep}, {-half + 0.04f, 1.55f, -0.1f}, boards({0.9f, 0.9f, 0.9f}));
  add_box(made, {-half, 0, -deep - 0.1f}, {half, 1.45f, -deep + 0.02f}, boards({0.9f, 0.9f, 0.9f}));
  add_box(made, {-half, 1.45f, -deep - 0.1f}, {half, eaves, -deep}, solid(lime));
  add_window(made);
  const Vec3 floor[] = {{-half, 0.03f, -0.1f}, {half, 0.03f, -0.1f}, {half, 0.03f, -deep}, {-half, 0.03f, -deep}};
  add_board(made, floor, {0, 1, 0}, {.surface = bedding, .picture = 2});
  light_up(made, [](Vec3 place) {
    const float inside = glm::smoothstep(0.0f, deep, -place.z);
    return (0.66f + 0.34f * glm::smoothstep(0.0f, 1.6f, place.y)) * (1 - 0.42f * inside);
  });
  return made;
}

Model make_door() {
  Model made = started();
  // The uprights reach a little farther: edges in one plane would flicker.
  add_box(made, {-0.79f, 0.09f, -0.025f}, {0.79f, 1.32f, 0.025f}, boards());
  for (const float y : {0.10f, 0.66f, 1.22f})
    add_box(made, {-0.79f, y, 0.02f}, {0.79f, y + 0.10f, 0.05f}, boards({0.72f, 0.64f, 0.56f}));
  for (const float x : {-0.80f, 0.70f})
    add_box(made, {x, 0.08f, 0.02f}, {x + 0.10f, 1.32f, 0.055f}, boards({0.72f, 0.64f, 0.56f}));
  add_box(made, {-0.82f, 1.32f, -0.04f}, {0.82f, 1.36f, 0.06f}, solid(iron));
  add_box(made, {0.62f, 0.86f, 0.05f}, {0.68f, 1.04f, 0.09f}, solid(brass));  // the handle
  light_up(made, [](Vec3 place) { return 0.72f + 0.28f * glm::smoothstep(0.0f, 1.3f, place.y); });
  return made;
}

Model make_trough() {
  Model made = started();
  constexpr int staves = 18;
  for (int i = 0; i < staves; ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * float(i) / staves, shade = 1 + 0.12f * float(i * 7 % 3);
    const Vec3 foot{0.225f * std::cos(angle), 0.02f, 0.225f * std::sin(angle)};
    add_cone(made, foot, 0.7f, 0.048f, 0.048f, 6, solid(shade * Vec3(0.5f, 0.31f, 0.16f)));
  }
  for (const float y : {0.16f, 0.56f}) add_tube(made, {0, y, 0}, {0, y + 0.04f, 0}, 0.28f, 24, solid(iron));
  const float r = 0.19f;
  add_board(made, {{-r, 0.62f, r}, {r, 0.62f, r}, {r, 0.62f, -r}, {-r, 0.62f, -r}}, {0, 1, 0},
            {.surface = bedding, .picture = 0.9f});
  return made;
}

Model make_bales() {
  Model made = started();
  add_bale(made, {0.47f, 0, 0.24f}, -3);
  add_bale(made, {1.48f, 0, 0.29f}, 6);
  add_bale(made, {0.92f, 0.39f, 0.26f}, -9);
  add_loose_hay(made, {0.95f, 0, 0.3f}, 1.3f);
  return made;
}

void add_tack(Model& made) {
  made.surfaces.push_back({.corners = {}, .picture = "stable_rugs"});
  constexpr Vec3 leathers[] = {{0.10f, 0.08f, 0.07f}, {0.30f, 0.12f, 0.06f}};
  for (int i = 0; i < 3; ++i) add_rug(made, {-1.35f + 0.88f * float(i), 1.32f, 0.03f}, i);
  for (int i = 0; i < 4; ++i) add_bridle(made, {-1.37f + 0.6f * float(i), 2.08f, 0.03f}, leathers[i % 2]);
  add_saddle(made, {1.35f, 1.45f, 0.03f});
  add_bucket(made, {1.45f, 0, 0.30f});
}

Model make_tack_wall() {
  Model made = started();
  add_box(made, {-half - 0.1f, 0, -0.1f}, {-half + 0.1f, eaves + 0.2f, 0.1f}, boards({0.62f, 0.55f, 0.5f}));
  add_box(made, {-half, 0, -0.05f}, {half, eaves, 0.03f}, boards({0.95f, 0.92f, 0.88f}));
  add_lantern(made, {-half, 2.28f, 0.30f});
  add_tack(made);
  light_up(made, [](Vec3 place) { return 0.66f + 0.34f * glm::smoothstep(0.0f, 1.8f, place.y); });
  return made;
}

Model make_end() {
  Model made = started();
  // Around the last stall's post, where that has one
  add_box(made, {-0.105f, 0, -0.105f}, {0.105f, eaves + 0.2f, 0.105f}, boards({0.62f, 0.55f, 0.5f}));
  add_box(made, {-0.05f, 0, -deep - 0.1f}, {0.05f, eaves, -0.1f}, boards({0.85f, 0.82f, 0.78f}));
  return made;
}

Model make_roof() {
  Model made = started();
  const float out = aisle_width / 2 + deep, start = -half, end = half;
  const float slope = (ridge - eaves) / out, rim = ridge - slope * glass;
  for (const float side : {-1.0f, 1.0f}) {
    // Seen from below only.
    const Vec3 a{start, eaves, side * out}, b{end, eaves, side * out}, c{end, rim, side * glass},
        d{start, rim, side * glass};
    const Vec3 down{0, -1, -0.3f * side};
    const Paint paint = boards({0.74f, 0.66f, 0.58f});
    if (side < 0)
      add_board(made, {a, b, c, d}, down, paint);
    else
      add_board(made, {b, a, d, c}, down, paint);
    add_box(made, {start, rim - 0.12f, side * glass - 0.05f}, {end, rim + 0.1f, side * glass + 0.05f},
            boards({0.55f, 0.48f, 0.42f}));
    add_beam(made, {start, eaves - 0.12f, side * out}, {start, ridge - slope * glass - 0.12f, side * glass}, 0.14f,
             0.24f, boards({0.55f, 0.48f, 0.42f}));
    add_beam(made, {start, eaves + 0.1f, side * 1.5f}, {start, ridge - slope - 0.2f, side * 0.2f}, 0.09f, 0.12f,
             boards({0.6f, 0.52f, 0.46f}));
  }
  add_box(made, {start - 0.09f, eaves, -aisle_width / 2}, {start + 0.09f, eaves + 0.22f, aisle_width / 2},
          boards({0.6f, 0.52f, 0.46f}));
  add_box(made, {start - 0.06f, eaves + 0.2f, -0.06f}, {start + 0.06f, ridge - 0.2f, 0.06f},
          boards({0.6f, 0.52f, 0.46f}));
  for (int i = 0; i < 4; ++i) {  // the skylight's frame
    const float x = start + stall_width * float(i) / 4;
    add_box(made, {x - 0.02f, rim + 0.02f, -glass}, {x + 0.02f, rim + 0.06f, glass}, solid(Vec3(0.9f)));
  }
  return made;
}

// The sun falls through the skylight and lies on the floor, in as many pieces as there are panes.
void add_sunshine(Model& made) {
  constexpr Vec3 warm{1.35f, 1.18f, 0.82f};
  const Paint paint{.color = warm, .surface = light, .shines = true};
  constexpr float near = 0.75f, far = 2.38f;
  for (int i = 0; i < 4; ++i) {
    const float left = -half + stall_width * float(i) / 4 + 0.03f, right = left + stall_width / 4 - 0.06f;
    add_board(made, {{left, 0.012f, far}, {right, 0.012f, far}, {right, 0.012f, near}, {left, 0.012f, near}}, {0, 1, 0},
              paint);
  }
}

Model make_floor() {
  Model made = started();
  constexpr int columns = 6, rows = 8;
  const float wide = aisle_width + 0.5f;  // well under the straw, which lies higher: one sees in under its edge
  for (int row = 0; row <= rows; ++row)
    for (int column = 0; column <= columns; ++column) {
      const float x = -half + stall_width * float(column) / columns, z = wide * (float(row) / rows - 0.5f);
      const float edge = std::abs(z) / (wide / 2);
      made.vertices.push_back({.position = {x, 0, z},
                               .uv = {x / (stall_width / 2), z / 2},
                               .color = Vec3(1.04f, 1.0f, 0.94f) * (1.05f - 0.42f * edge * edge * edge)});
      if (row == rows || column == columns) continue;
      const auto a = std::uint32_t(row * (columns + 1) + column), b = a + columns + 1;
      for (const std::uint32_t corner : {a, b, b + 1, a, b + 1, a + 1}) made.surfaces[stone].corners.push_back(corner);
    }
  add_sunshine(made);
  made.surfaces[light].tint.a = 0.30f;
  return made;
}

Model make_far_wall() {
  Model made = started();
  const float out = aisle_width / 2 + deep, gate = 1.7f, high = 2.9f;
  for (const float side : {-1.0f, 1.0f}) {
    const float from = side * gate, to = side * out;
    add_box(made, {-0.1f, 0, std::min(from, to)}, {0, eaves, std::max(from, to)}, boards({0.92f, 0.88f, 0.84f}));
    // The wings of the gate, folded back against the wall
    const float edge = from + side * gate;
    add_box(made, {0.03f, 0.05f, std::min(from, edge)}, {0.09f, high - 0.05f, std::max(from, edge)},
            boards({0.55f, 0.75f, 0.62f}));
    const float inside = from - side * 0.01f, outside = from + side * 0.16f;
    add_box(made, {-0.15f, 0, std::min(inside, outside)}, {0.06f, high, std::max(inside, outside)},
            boards({0.6f, 0.52f, 0.46f}));
  }
  add_box(made, {-0.1f, high, -gate}, {0.02f, ridge, gate}, boards({0.92f, 0.88f, 0.84f}));
  add_box(made, {-0.1f, eaves, -out}, {0, ridge, out}, boards({0.8f, 0.76f, 0.72f}));
  add_box(made, {-0.15f, high - 0.01f, -gate - 0.16f}, {0.08f, high + 0.18f, gate + 0.16f},
          boards({0.6f, 0.52f, 0.46f}));
  light_up(made, [](Vec3 place) { return 0.7f + 0.3f * glm::smoothstep(0.0f, 2.0f, place.y); });
  return made;
}

}  // namespace

const Model& stall() { return scenery(make_stall); }
const Model& stall_door() { return scenery(make_door); }
const Model& trough() { return scenery(make_trough); }
const Model& stable_end() { return scenery(make_end); }
const Model& tack_wall() { return scenery(make_tack_wall); }
const Model& roof_bay() { return scenery(make_roof); }
const Model& aisle_floor() { return scenery(make_floor); }
const Model& far_wall() { return scenery(make_far_wall); }
const Model& hay_bales() { return scenery(make_bales); }
