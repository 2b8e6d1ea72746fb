#include "content/scenes/gallery_course.h"

#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <numbers>
#include <vector>

#include "content/models/course.h"
#include "content/models/surfaces.h"
#include "content/scenes/ground.h"
#include "content/scenes/plain.h"
#include "content/scenes/put.h"
#include "engine/world/object.h"

namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr float straight = 150, radius = 50, track = 18, rail_gap = 0.4f;  // metres
static_assert(course_length > 2 * straight + 2 * pi * radius - 0.01f &&
              course_length < 2 * straight + 2 * pi * radius + 0.01f);

// Rings around the course, told by how far out they lie. Nothing lies over anything else, so that nothing flickers.
Model make_ground() {
  Model made;
  made.surfaces.resize(2);
  enum { meadow_surface, turf_surface };
  constexpr std::uint32_t steps = 72;
  const auto ring = [&](float out, bool turf) {
    const auto first = std::uint32_t(made.vertices.size());
    for (std::uint32_t i = 0; i <= steps; ++i) {
      const float run = course_length * float(i) / steps;
      const glm::vec3 place = on_course(run, out).place;
      const Point uv = turf ? Point{out / 2.5f, run / (course_length / 246)} : Point{place.x / 5, place.z / 5};
      const float mown = turf ? (i % 2 ? 1.07f : 0.95f) : 1;  // once up, once down
      made.vertices.push_back({.position = place, .uv = uv, .color = glm::vec3(mown)});
    }
    return first;
  };
  const auto join = [&](std::size_t surface, std::uint32_t inner, std::uint32_t outer) {
    for (std::uint32_t i = 0; i < steps; ++i)
      for (const std::uint32_t corner : {inner + i, inner + i + 1, outer + i + 1, inner + i, outer + i + 1, outer + i})
        made.surfaces[surface].corners.push_back(corner);
  };
  join(meadow_surface, ring(-radius, false), ring(-rail_gap, false));
  join(turf_surface, ring(-rail_gap, true), ring(track + rail_gap, true));
  join(meadow_surface, ring(track + rail_gap, false), ring(150, false));
  join(meadow_surface, ring(150, false), ring(1500, false));
  return made;
}

void add_rails() {
  for (const float out : {0.0f, track}) {
    // The outer rail is longer in the bends; each piece goes from post to post.
    const float round = 2 * straight + 2 * pi * (radius + out);
    const int count = int(round / rail_length);
    for (int i = 0; i < count; ++i) {
      const auto at = [&](int number) {
        // Evenly along this rail, told as metres along the inner one.
        const float run = round * float(number) / float(count), bend = pi * (radius + out), half = straight / 2;
        const float share = radius / (radius + out);
        if (run < half) return run;
        if (run < half + bend) return half + (run - half) * share;
        if (run < half + bend + straight) return run - bend + pi * radius;
        if (run < half + 2 * bend + straight)
          return half + pi * radius + straight + (run - half - bend - straight) * share;
        return run - 2 * bend + 2 * pi * radius;
      };
      const glm::vec3 from = on_course(at(i), out).place, to = on_course(at(i + 1), out).place;
      Object piece = scene_root().add("Rail", &rail());
      piece.set_position(from);
      piece.look_at(to);
      piece.set_scale({out > 0 ? -1.0f : 1.0f, 1, glm::distance(from, to) / rail_length});
    }
  }
}

void add_trees() {
  constexpr int count = 190;
  for (int i = 0; i < count; ++i) {
    const float scatter = std::fmod(float(i) * 0.618034f, 1.0f), again = std::fmod(float(i) * 0.414214f, 1.0f);
    const bool inside = i % 12 == 0;
    const float run = course_length * (float(i) + 0.7f * scatter) / count;
    const OnCourse spot = on_course(run, inside ? -12 - 20 * scatter : track + 14 + 75 * again * again);
    const bool at_stand = spot.place.x > 0 && std::abs(spot.place.z) < 52 && !inside;
    if (at_stand && spot.place.x < radius + track + 40) continue;
    plant(scene_root(), inside ? Tree::bush : Tree(i * 5 % tree_kinds), spot.place, i);
  }
}

}  // namespace

OnCourse on_course(float run, float out) {
  const float half = straight / 2, bend = pi * radius, wide = radius + out;
  float on = std::fmod(run, course_length);
  if (on < 0) on += course_length;
  if (on < half) return {{wide, 0, on}, 0};
  on -= half;
  if (on < bend)
    return {{wide * std::cos(on / radius), 0, half + wide * std::sin(on / radius)}, -glm::degrees(on / radius)};
  on -= bend;
  if (on < straight) return {{-wide, 0, half - on}, 180};
  on -= straight;
  if (on < bend)
    return {{-wide * std::cos(on / radius), 0, -half - wide * std::sin(on / radius)}, 180 - glm::degrees(on / radius)};
  return {{wide, 0, on - bend - half}, 0};
}

void build_gallery_course() {
  build_plain_scene();
  set_sky(Sky::sunny);
  set_ambient({1.5f, 1.55f, 1.65f, 1}, {1.05f, 1.05f, 1.05f, 1}, {0.85f, 0.9f, 0.7f, 1});
  set_fog({0.80f, 0.90f, 0.97f, 1}, 120, 1400);
  Object sun = scene_root().add("Sun");
  sun.set_angles({42, -70, 0});
  sun.make_sun({1.25f, 1.15f, 0.95f, 1});

  static const Model ground = make_ground();
  Object grounds = scene_root().add("Ground", &ground);
  grounds.set_texture(meadow(), 0);
  grounds.set_texture(turf(), 1);
  add_rails();
  add_trees();
  add_horizon(scene_root());
  put(scene_root(), "Grandstand", grandstand(), {radius + track + 9, 0, 0}, -90);
  const OnCourse parked = on_course(course_length / 2, -15);
  put(scene_root(), "Starting gate", starting_gate(), parked.place, parked.yaw + 90);
  put(scene_root(), "Winning post", winning_post(), {radius + track + 1.2f, 0, 20}, -90);
}
