#include "content/models/course_stands.h"

#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <numbers>

#include "content/models/course_buildings.h"
#include "content/models/dice.h"
#include "content/models/solid.h"

namespace {

using Vec3 = glm::vec3;
using Roof = StandStyle::Roof;

constexpr float pi = std::numbers::pi_v<float>;
constexpr float half = 28, tread = 0.95f, riser = 0.5f, bay = 14, aisle = 0.8f, storey = 3;
constexpr Vec3 white{1.02f, 1.02f, 1.0f}, concrete{0.74f, 0.73f, 0.70f};
constexpr std::size_t people = 1, windows = 2;  // the surfaces

class Stand {
 public:
  explicit Stand(const StandStyle& style) : style_(style), back_(-17 - 3 * float(style.tiers)) {
    add_surface(made_);
    add_surface(made_, crowd_picture, true);
    add_surface(made_, style.lit ? "course_glass_lit" : "course_glass");
  }

  Model build() {
    add_box(made_, {-half, -0.5f, -0.3f}, {half, 1.2f, 0}, {style_.wall});
    float floor = add_tier(0, 1.2f, 13);
    for (int tier = 1; tier < style_.tiers; ++tier) floor = add_tier(-5.5f - 3 * float(tier), floor + 0.8f, 7);
    add_building(floor);
    add_roof(floor + 1);
    return std::move(made_);
  }

 private:
  void add_row(float front, float floor, float light) {
    add_box(made_, {-half, floor - 2 * riser, front - tread}, {half, floor, front}, {concrete * light});
    for (float left = -half + aisle; left < half; left += bay) {
      const float width = bay - 2 * aisle;
      add_board(made_,
                {{left + width, floor + 0.8f, front - 0.85f},
                 {left, floor + 0.8f, front - 0.85f},
                 {left, floor, front - 0.6f},
                 {left + width, floor, front - 0.6f}},
                {0, 0.6f, 0.8f}, {style_.trim * light});
      const float empty = dice_.next() < 0.35f ? dice_.between(1, 4) : 0;  // seats
      add_people(made_, people, {left + (dice_.next() < 0.5f ? empty : 0), floor - 0.1f, front - 0.35f}, width - empty,
                 int(dice_.between(0, 36)), light * dice_.between(0.92f, 1.08f));
    }
  }

  // Rows of seats behind a parapet, and a storey of boxes above them. Says how high it reaches.
  float add_tier(float front, float floor, int rows) {
    // Two broad stripes: a ledge or a narrow one would flicker from afar.
    add_box(made_, {-half, floor - 0.3f, front}, {half, floor + 0.45f, front + 0.25f}, {white});
    add_box(made_, {-half, floor - 1, front}, {half, floor - 0.3f, front + 0.25f}, {style_.trim});
    for (int row = 0; row < rows; ++row)
      add_row(front - tread * float(row), floor + riser * float(row), 1.05f - 0.33f * float(row) / float(rows));
    const float top = floor + riser * float(rows), rear = front - tread * float(rows);
    for (const float x : {-half, half})
      add_beam(made_, {x, floor - 0.1f, front}, {x, top - 0.1f, rear}, 0.4f, 2, {style_.wall});
    add_box(made_, {-half, floor - 1.7f, back_}, {half, top, rear}, {style_.wall * 0.8f});
    add_walls(made_, {-half, top, back_}, {half, top + storey, rear}, glazing(0.75f));
    return top + storey;
  }

  Paint glazing(float light) const {
    return {.color = Vec3(style_.lit ? 1.2f : light), .surface = windows, .picture = 24, .shines = style_.lit};
  }

  // Behind the tiers, with a stair tower at either end.
  void add_building(float top) {
    add_walls(made_, {-half + 3, -0.5f, back_ - 4}, {half - 3, top, back_}, glazing(1));
    add_box(made_, {-half, top, back_ - 4.3f}, {half, top + 1, back_ + 4}, {style_.wall});
    for (const float x : {-half - 0.2f, half - 3})
      add_box(made_, {x, -0.5f, back_ - 4.4f}, {x + 3.2f, top + 0.9f, back_ + 2}, {style_.wall});
  }

  void add_roof(float eaves) {
    const float front = style_.tiers > 1 ? -2 : 1;
    if (style_.roof == Roof::pitched || style_.roof == Roof::spires) return add_pitched_roof(eaves, front);
    for (float x = -half; x < half; x += 2) {
      const float from = eaves + swell(x), to = eaves + swell(x + 2);
      for (const float side : {0.0f, 0.3f}) {  // seen from below, and from above
        const Vec3 left{x, from + side, back_}, right{x + 2, to + side, back_}, out{0, 2.5f, front - back_};
        if (side > 0)
          add_board(made_, {right, left, left + out, right + out}, {0, 1, 0}, {style_.cover});
        else
          add_board(made_, {left, right, right + out, left + out}, {0, 0, 1}, {style_.cover * 1.1f});
      }
      add_beam(made_, {x, from + 2.6f, front}, {x + 2, to + 2.6f, front}, 0.3f, 0.6f,
               {.color = style_.lit ? Vec3(0.75f, 0.9f, 1.2f) : white, .shines = style_.lit});
    }
    for (float x = -half; x <= half; x += bay / 2) add_rib({x, eaves + swell(x), back_}, front);
  }

  // How far the roof rises above its eaves there.
  float swell(float x) const {
    if (style_.roof == Roof::vaulted) return 2.2f * std::abs(std::sin(pi * (x + half) / bay));
    if (style_.roof == Roof::crescent) return 5 * (1 - std::cos(pi * x / half / 2));
    return 0;
  }

  // It hangs from a mast, so that no pillar spoils the view.
  void add_rib(Vec3 root, float front) {
    const Vec3 tip = root + Vec3(0, 2.3f, front - back_), mast = root + Vec3(0, 6.5f, 3);
    add_beam(made_, root - Vec3(0, 0.3f, 0), tip - Vec3(0, 0.2f, 0), 0.3f, 0.6f, {white});
    add_tube(made_, {mast.x, root.y - swell(root.x) - 1, mast.z}, mast, 0.2f, 4, {white});
    add_tube(made_, mast, glm::mix(root, tip, 0.75f), 0.09f, 3, {white});
  }

  void add_pitched_roof(float eaves, float front) {
    const float rear = back_ - 4.6f, ridge = eaves + 4.5f, middle = (front + rear) / 2;
    add_gable_roof(made_, {-half - 0.6f, eaves, rear}, {half + 0.6f, ridge, front}, style_.cover, style_.wall);
    add_box(made_, {-half, eaves - 0.7f, front - 0.5f}, {half, eaves - 0.2f, front - 0.3f}, {style_.trim});
    for (float x = -half; x <= half; x += bay / 2) {
      const Vec3 head{x, eaves - 0.2f, front - 1.2f};
      add_tube(made_, {x, 0, head.z}, head, 0.14f, 6, {white});
      for (const float side : {-1.3f, 1.3f})
        if (std::abs(x + side) < half)
          add_tube(made_, head - Vec3(0, 1.9f, 0), head + Vec3(side, -0.3f, 0), 0.08f, 4, {white});
    }
    if (style_.roof == Roof::spires)
      for (const float x : {-11.0f, 11.0f}) add_spire(made_, {x, ridge - 1.5f, middle}, 1, style_.cover);
    else
      add_spire(made_, {0, ridge - 1, middle}, 0.45f, style_.cover);
  }

  const StandStyle& style_;
  const float back_;
  Model made_;
  Dice dice_{7};
};

}  // namespace

Model make_stand(const StandStyle& style) { return Stand(style).build(); }

Model make_onlookers(float width, std::uint32_t seed) {
  Model made;
  for (const char* const picture : {crowd_picture, "course_crowd_behind"})
    made.surfaces[add_surface(made, picture)].form = Model::Form::figure;
  Dice dice(seed);
  int who = int(seed) * 11;
  for (float x = -width / 2; x < width / 2; x += dice.between(0.42f, 0.8f)) {
    who = (who + (dice.next() < 0.5f ? 5 : 7)) % 36;
    const float size = dice.between(0.94f, 1.06f);
    const float z = dice.between(-0.2f, 0.2f), light = dice.between(1, 1.2f), jumps = dice.between(-0.6f, 1);
    const auto first = std::uint32_t(made.vertices.size());
    for (const Point corner : {Point{0, 0}, {1, 0}, {1, 1}, {0, 1}})
      made.vertices.push_back({.position = {x, (1 - corner.y) * crowd_height * size, z},
                               .normal = {0, 0, 1},
                               .uv = {(float(who) + corner.x) / 36, 0.01f + 0.97f * corner.y},
                               .color = Vec3(light * (1 - 0.45f * corner.y)),
                               .gloss = std::max(jumps, 0.1f),
                               .spread = {(corner.x - 0.5f) * 0.66f * size, 0}});
    for (const std::uint32_t corner : {0, 1, 2, 0, 2, 3}) {
      made.surfaces[0].corners.push_back(first + corner);
      made.surfaces[1].corners.push_back(first + 3 - corner);
    }
  }
  return made;
}

void add_people(Model& model, std::size_t surface, Vec3 from, float width, int first, float light) {
  constexpr float person = crowd_width / 36;
  const float whole = std::round(width / person) * person;  // nobody is cut in half
  const Vec3 to = from + Vec3(whole, 0, 0), height{0, crowd_height, 0};
  add_board(model, {to + height, from + height, from, to}, {0, 0.8f, 0.6f}, {.color = Vec3(light), .surface = surface});
  for (Model::Vertex& corner : std::span(model.vertices).last(4))
    corner.uv = {(float(first) * person + corner.uv.x * whole) / crowd_width, 0.01f + 0.97f * corner.uv.y};
}
