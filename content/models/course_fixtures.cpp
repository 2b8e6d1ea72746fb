#include "content/models/course_fixtures.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <memory>

#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;

constexpr Vec3 white{1.05f, 1.05f, 1.02f}, steel{0.72f, 0.75f, 0.78f}, rubber{0.10f, 0.10f, 0.11f},
    gold{1.15f, 0.88f, 0.30f}, red{0.85f, 0.10f, 0.10f};
constexpr std::size_t marks = 1, wires = 2;  // the surfaces

Model marked_model() {
  Model made;
  made.surfaces = {{}, {.corners = {}, .picture = "course_marks", .thin = true}};
  return made;
}

Rect stall_mark(int number) { return {float((number - 1) % 8) / 8, float(5 + (number - 1) / 8) / 8, 0.125f, 0.125f}; }

// For who looks at it from the side that `facing` (1 or -1) gives along z.
void add_mark(Model& made, Vec3 middle, float half_width, float half_height, float facing, Rect cell, Vec3 color) {
  const Vec3 right{-facing * half_width, 0, 0}, up{0, half_height, 0};
  add_board(made, {middle - right + up, middle + right + up, middle + right - up, middle - right - up}, {0, 0, facing},
            {.color = color, .surface = marks});
  for (Model::Vertex& corner : std::span(made.vertices).last(4))
    corner.uv = {cell.x + corner.uv.x * cell.width, cell.y + corner.uv.y * cell.height};
}

constexpr float gate_front = 0.12f, gate_back = -3.25f, gate_high = 3.25f;

// Between two horses: padded where their flanks are, open above, so that the riders are seen.
void add_partition(Model& made, float x, Vec3 livery) {
  for (const float z : {gate_front, gate_back})
    add_wire(made, {x, 0.35f, z}, {x, gate_high, z}, 0.04f, {.color = steel, .surface = wires});
  add_box(made, {x - 0.05f, 0.92f, gate_back}, {x + 0.05f, 1.22f, gate_front}, {livery * 1.15f});
  add_wire(made, {x, 0.55f, gate_back}, {x, 0.55f, gate_front}, 0.03f, {.color = steel, .surface = wires});
  add_beam(made, {x, 1.25f, gate_back}, {x, 1.25f, gate_front}, 0.13f, 0.06f, {white});
  add_wire(made, {x, 1.25f, -0.75f}, {x, 2.15f, gate_front}, 0.03f, {.color = white, .surface = wires});
  add_wire(made, {x, gate_high, gate_back}, {x, gate_high, gate_front}, 0.035f, {.color = steel, .surface = wires});
}

// The two doors of a stall meet in a point before the horse's nose.
void add_door(Model& made, float middle, float side, Vec3 livery) {
  const Vec3 hinge{middle + side * 0.44f, 0, gate_front}, tip{middle + side * 0.02f, 0, gate_front + 0.3f}, up{0, 1, 0};
  const auto bone = std::uint8_t(made.bones.size());
  made.bones.push_back({side < 0 ? "left door" : "right door", 0, hinge});
  add_beam(made, hinge + up * 0.98f, tip + up * 0.98f, 0.05f, 0.56f, {white, bone});
  add_beam(made, hinge + up * 1.30f, tip + up * 1.30f, 0.07f, 0.10f, {livery * 1.15f, bone});
  add_tube(made, hinge + up * 1.95f, tip + up * 1.80f, 0.02f, 3, {white, bone});
  for (const float share : {0.33f, 0.66f, 1.0f}) {
    const Vec3 foot = glm::mix(hinge, tip, share);
    add_tube(made, foot + up * 1.3f, foot + up * (1.95f - 0.15f * share), 0.014f, 3, {white, bone});
  }
}

void add_wheels(Model& made, float x, Vec3 livery) {
  add_beam(made, {x, 0.86f, gate_back}, {x, 0.86f, gate_front}, 0.12f, 0.14f, {livery});  // above the tyres
  for (const float z : {gate_front - 0.5f, gate_back + 0.5f}) {
    add_tube(made, {x, 0.62f, z}, {x, gate_high, (z + (gate_front + gate_back) / 2) / 2}, 0.055f, 4, {livery});
    add_disc(made, {x, 0.36f, z}, {0.13f, 0, 0}, 0.42f, 16, {rubber});
    add_disc(made, {x, 0.36f, z}, {0.145f, 0, 0}, 0.22f, 12, {white});
  }
}

// A lattice girder carries the stalls, with the board of their numbers before it.
void add_girder(Model& made, float left, float right, Vec3 livery) {
  constexpr float middle = (gate_front + gate_back) / 2, top = gate_high + 0.75f;
  add_box(made, {left, gate_high - 0.1f, gate_front}, {right, gate_high + 0.55f, gate_front + 0.08f}, {livery});
  add_beam(made, {left, gate_high + 0.58f, gate_front}, {right, gate_high + 0.58f, gate_front}, 0.2f, 0.06f, {white});
  add_beam(made, {left, gate_high, gate_back}, {right, gate_high, gate_back}, 0.1f, 0.2f, {livery});
  add_wire(made, {left, top, middle}, {right, top, middle}, 0.06f, {.color = white, .surface = wires});
  const int bays = int((right - left) / 1.9f);
  for (int i = 0; i < 2 * bays; ++i) {
    const auto x = [&](int at) { return glm::mix(left, right, float(at) / float(2 * bays)); };
    for (const float z : {gate_front, gate_back})
      add_wire(made, {x(i + i % 2), gate_high, z}, {x(i + 1 - i % 2), top, middle}, 0.03f,
               {.color = white, .surface = wires});
  }
}

// Its doors cast no shadow that one would miss.
std::shared_ptr<const Model> without_doors(const Model& gate) {
  const auto shadow = std::make_shared<Model>();
  shadow->vertices = gate.vertices;
  shadow->bones = gate.bones;
  shadow->surfaces.resize(gate.surfaces.size());
  shadow->for_shadows = true;
  for (const std::uint32_t corner : gate.surfaces[0].corners)
    if (gate.vertices[corner].bones[0] == 0) shadow->surfaces[0].corners.push_back(corner);
  return shadow;
}

void swing_doors(float phase, Model::Pose pose) {
  const float open = 62 * (1 - (1 - phase) * (1 - phase));
  for (std::size_t bone = 1; bone < pose.size(); ++bone) pose[bone].degrees.y = bone % 2 ? -open : open;
}

// An arch in the form of a horseshoe, in a bed of roses.
void add_horseshoe(Model& made, Vec3 livery) {
  constexpr int steps = 22;
  const auto at = [](int step) {
    const float turn = glm::radians(-52 + 284 * float(step) / steps);
    return Vec3(1.75f * std::cos(turn), 2.35f + 2.0f * std::sin(turn), -0.3f);
  };

  for (int step = 0; step < steps; ++step) {
    const Vec3 way = (at(step + 1) - at(step)) * 0.12f;
    add_tube(made, at(step) - way, at(step + 1) + way, 0.27f, 8, {gold * 0.9f});
    if (step % 2) add_disc(made, at(step), {0, 0, 0.29f}, 0.11f, 10, {livery});
  }
  add_box(made, {-2.3f, -0.3f, -0.8f}, {2.3f, 0.8f, 0.25f}, {livery});
  for (const float y : {0.1f, 0.72f}) add_box(made, {-2.34f, y, -0.84f}, {2.34f, y + 0.09f, 0.29f}, {gold});
  for (float x = -1.8f; x < 2; x += 0.9f) add_disc(made, {x, 0.46f, 0.25f}, {0, 0, 0.03f}, 0.12f, 4, {gold});
  add_box(made, {-2.2f, 0.8f, -0.7f}, {2.2f, 1.25f, 0.18f},
          {.color = Vec3(1.2f), .surface = add_surface(made, "course_roses"), .picture = 1.6f});
}

}  // namespace

Rect distance_mark(int metres) {
  const int cell = metres / 100 - 1;
  return {float(cell % 4) / 4, float(cell / 4) / 8, 0.25f, 0.125f};
}

Model make_starting_gate(std::span<const float> stalls, Vec3 livery) {
  constexpr float half = 0.48f;
  Model made = marked_model();
  made.surfaces.push_back({.corners = {}, .thin = true, .form = Model::Form::wire});
  made.bones.push_back({"frame", -1, {}});
  std::vector<float> sorted(stalls.begin(), stalls.end());
  std::ranges::sort(sorted);
  for (std::size_t i = 0; i < sorted.size(); ++i) {
    add_partition(made, sorted[i] - half, livery);
    const bool last = i + 1 == sorted.size(), before_gap = !last && sorted[i + 1] - sorted[i] > 3 * half;
    if (last || before_gap) add_partition(made, sorted[i] + half, livery);
    if (before_gap) add_wheels(made, (sorted[i] + sorted[i + 1]) / 2, livery);
    for (const float side : {-1.0f, 1.0f}) add_door(made, sorted[i], side, livery);
  }
  for (std::size_t i = 0; i < stalls.size(); ++i)
    add_mark(made, {stalls[i], gate_high + 0.22f, gate_front + 0.1f}, 0.29f, 0.29f, 1, stall_mark(int(i) + 1), white);
  const float left = sorted.front() - half - 0.3f, right = sorted.back() + half + 0.3f;
  for (const float x : {left, right}) add_wheels(made, x, livery);
  add_girder(made, left, right, livery);
  made.far = without_doors(made);
  made.states = {{.name = "idle"},
                 {.name = "OpenGate", .length = 0.3f, .pose = swing_doors, .loops = false, .fade = 0}};
  return made;
}

Model make_winning_post(Vec3 livery, bool festive) {
  Model made = marked_model();
  add_box(made, {-0.3f, -0.3f, -0.08f}, {0.3f, 2.7f, 0.08f}, {white});
  add_box(made, {-0.05f, 0, -0.09f}, {0.05f, 2.7f, 0.09f}, {rubber});  // the judge sights along this
  add_box(made, {-0.55f, -0.3f, -0.2f}, {0.55f, 0.5f, 0.2f}, {livery});
  add_disc(made, {0, 3.15f, 0}, {0, 0, 0.10f}, 0.62f, 20, {red});
  add_disc(made, {0, 3.15f, 0}, {0, 0, 0.12f}, 0.38f, 20, {white});
  if (festive) add_horseshoe(made, livery);
  return made;
}

const Model& finish_mirror() {
  static const Model model = [] {
    Model made = marked_model();
    add_box(made, {-0.16f, -0.3f, -0.06f}, {0.16f, 2.3f, 0.06f}, {rubber});
    add_box(made, {-0.1f, 0.3f, 0}, {0.1f, 2.2f, 0.07f}, {{0.85f, 1.0f, 1.15f}});
    return made;
  }();
  return model;
}

Model make_distance_pole(int metres, Vec3 livery) {
  Model made = marked_model();
  for (int band = 0; band < 5; ++band)
    add_tube(made, {0, 0.5f * float(band) - 0.3f, 0}, {0, 0.5f * float(band) + 0.2f, 0}, 0.07f, 6,
             {band % 2 ? red : white});
  add_box(made, {-0.66f, 2.2f, -0.04f}, {0.66f, 2.92f, 0.04f}, {white});
  add_box(made, {-0.61f, 2.25f, -0.05f}, {0.61f, 2.87f, 0.05f}, {livery});
  for (const float facing : {-1.0f, 1.0f})
    add_mark(made, {0, 2.56f, 0.07f * facing}, 0.58f, 0.29f, facing, distance_mark(metres), white);
  return made;
}
