#include "content/scenes/parade_ring.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <string>
#include <vector>

#include "content/models/course_props.h"
#include "content/models/course_stands.h"
#include "content/models/groom.h"
#include "content/models/horse.h"
#include "content/models/scenery.h"
#include "content/models/solid.h"
#include "content/models/surfaces.h"
#include "content/scenes/ground.h"
#include "content/scenes/put.h"

namespace {

constexpr float straight = 40.00127f, turn = ring_length / 2 - straight, radius = 12.57301f;
constexpr Vec3 middle{56.34564f + straight / 2, 0, 34.76625f}, up{0, 1, 0};
constexpr int pieces = 80;  // of all that runs round the ring

// So many metres outside the path
Vec3 beside(float walked, float out, float height = 0) {
  const OnRing spot = on_ring(std::fmod(walked, ring_length));
  const float heading = glm::radians(spot.heading);
  return spot.place + out * Vec3(-std::cos(heading), 0, std::sin(heading)) + height * up;
}

float piece_start(int piece) { return ring_length * float(piece) / pieces; }

// The cross-section of a band, from the inside out
struct Outline {
  float out, height;
  float shade = 1;
  float v = 0;  // in the picture
};
struct Band {
  std::vector<Outline> outline;
  std::size_t surface = 0;
  float picture_length = 2;
  Vec3 color{1};
  float picture_shift = 0;
  bool stands = false;  // for round things, which take the same light from all sides
};

void add_band(Model& model, const Band& band) {
  const float around = ring_length + glm::radians(360.0f) * band.outline[0].out;
  const float repeats = std::round(around / band.picture_length);  // so that it has no seam
  for (std::size_t edge = 0; edge + 1 < band.outline.size(); ++edge) {
    const Outline &inner = band.outline[edge], &outer = band.outline[edge + 1];
    float along = 0;
    for (int piece = 0; piece <= pieces; ++piece) {
      const float at = piece_start(piece);
      const Vec3 outward = beside(at, 1) - beside(at, 0);
      const Vec3 normal =
          band.stands ? up
                      : glm::normalize(up * (outer.out - inner.out + 0.3f) - outward * (outer.height - inner.height));
      const auto first = static_cast<std::uint32_t>(model.vertices.size());
      for (const Outline& point : {inner, outer})
        model.vertices.push_back({.position = beside(at, point.out, point.height),
                                  .normal = normal,
                                  .uv = {band.picture_shift + repeats * along / around, point.v},
                                  .color = band.color * point.shade});
      if (piece == pieces) break;
      along += glm::distance(beside(at, band.outline[0].out), beside(piece_start(piece + 1), band.outline[0].out));
      for (const std::uint32_t corner : {0, 1, 3, 0, 3, 2})
        model.surfaces[band.surface].corners.push_back(first + corner);
    }
  }
}

// A hedge or a bed of flowers. grain: the metres that its picture covers
void add_planting(Model& model, const char* picture, float out, float width, float height, float grain) {
  const float side = height / grain, top = width / grain;
  add_band(model, {{{out, 0, 0.55f, 0},
                    {out + 0.12f, height, 1.1f, side},
                    {out + width - 0.12f, height, 1.2f, side + top},
                    {out + width, 0, 0.55f, 2 * side + top}},
                   add_surface(model, picture),
                   grain});
}

void add_path(Model& model) {
  constexpr float inner = -1.7f, outer = 2.1f;
  add_band(model, {{{inner, 0.01f, 0.92f, 0}, {0, 0.01f, 1.04f, 0.85f}, {outer, 0.01f, 0.92f, 1.9f}},
                   add_surface(model, "course_gravel"),
                   2,
                   {0.86f, 0.56f, 0.47f}});
  for (const float kerb : {inner - 0.16f, outer})
    add_band(model,
             {.outline = {{kerb, 0, 0.7f}, {kerb + 0.02f, 0.05f}, {kerb + 0.14f, 0.05f}, {kerb + 0.16f, 0, 0.7f}},
              .color = {0.86f, 0.84f, 0.78f}});
}

void add_rail(Model& model, float out) {
  for (int piece = 0; piece < pieces; ++piece) {
    const float from = piece_start(piece), to = piece_start(piece + 1);
    add_tube(model, beside(from, out), beside(from, out, 1.12f), 0.045f, 6, {});
    add_beam(model, beside(from, out, 1.12f), beside(to, out, 1.12f), 0.1f, 0.08f, {});
  }
}

void add_onlookers(Model& model, float out) {
  constexpr int rows = 4;
  constexpr float tread = 1.1f, riser = 0.3f;
  const std::size_t people = add_surface(model, crowd_picture, true);
  for (int row = 0; row < rows; ++row) {
    const float front = out + tread * float(row), floor = riser * float(row) + 0.02f, light = 0.9f - 0.07f * float(row);
    add_band(model, {.outline = {{front, floor - riser, 0.6f}, {front, floor, 0.8f}, {front + tread, floor, 0.7f}},
                     .color = {0.74f, 0.73f, 0.70f}});
    add_band(model, {.outline = {{front + 0.4f, floor, 0.9f * light, 0.98f},
                                 {front + 0.45f, floor + crowd_height, light, 0.01f}},
                     .surface = people,
                     .picture_length = crowd_width,
                     .picture_shift = 0.293f * float(row),
                     .stands = true});
  }
  add_planting(model, "course_hedge", out + tread * rows + 0.2f, 1.4f, 2.7f, 2);
}

Model make_ring() {
  Model made;
  add_surface(made);
  add_planting(made, "course_lavender", -4.6f, 0.7f, 0.16f, 0.7f);
  add_path(made);
  add_planting(made, "course_flowers", 6.2f, 1.2f, 0.3f, 1.2f);
  add_planting(made, "course_hedge", 7.4f, 0.9f, 0.8f, 1.4f);
  add_rail(made, 8.5f);
  add_onlookers(made, 8.6f);
  return made;
}

// It faces the path.
void put_beside(Object ring, Prop kind, float walked, float out, float size = 1) {
  put(ring, "Prop", prop(kind).model, beside(walked, out), on_ring(walked).heading + 90).set_scale(Vec3(size));
}

void add_setting(Object ring) {
  put_beside(ring, Prop::white_stand, straight / 2, 17);
  put_beside(ring, Prop::club_stand, ring_length / 2 + straight / 2, 18);
  for (int i = 0; i < 20; ++i)
    put_beside(ring, i % 2 ? Prop::azalea : Prop::topiary, ring_length * float(i) / 20, 5, 0.45f);
  constexpr Prop trees[] = {Prop::oak, Prop::lime, Prop::cherry, Prop::oak, Prop::cedar};
  for (const float bend : {straight, ring_length - turn})
    for (int i = 1; i < 16; ++i) put_beside(ring, trees[i % 5], bend + turn * float(i) / 16, i % 2 ? 19.0f : 27.0f);
}

void add_light(Object ring) {
  set_sky(Sky::sunny);
  set_ambient({1.5f, 1.5f, 1.55f, 1}, {1.3f, 1.28f, 1.22f, 1}, {1.25f, 1.2f, 1.05f, 1});
  set_fog(horizon_of(Sky::sunny), 25, 600);
  Object sun = ring.add("Sun");
  sun.make_sun({1.4f, 1.3f, 1.08f, 1});
  sun.set_angles({66, 60, 0});
}

}  // namespace

// The second half is the first, turned about the middle.
OnRing on_ring(float walked) {
  const bool second_half = walked >= ring_length / 2;
  const float on = second_half ? walked - ring_length / 2 : walked;
  const float turned = std::max(on - straight, 0.0f) / turn * 180, angle = glm::radians(turned);
  const Vec3 away{std::min(on, straight) - straight / 2 + radius * std::sin(angle), 0, radius * std::cos(angle)};
  return second_half ? OnRing{middle - away, turned - 90} : OnRing{middle + away, turned + 90};
}

Object build_parade_ring() {
  const Model& ground = scenery([] { return flat_ground({240, 240}, 2.5f, 60); });
  const Model& oval = scenery(make_ring);
  Object ring = scene_root().add("ParadeRing"), lawn = ring.add("Lawn", &ground);
  lawn.set_position(middle - 0.01f * up);
  lawn.set_texture(turf());
  ring.add("Oval", &oval);
  add_setting(ring);
  add_light(ring);
  Object camera = ring.add("PRingCamera");
  camera.make_camera(22);
  camera.show(false);
  return ring;
}

LedHorse add_led_horse(Object ring, int number) {
  const std::string own = std::to_string(number);
  const Object group = ring.add("PRingHorseGroup" + own);
  LedHorse led{group, group.add("ParadeRing_HPHorseBody" + own, &parade_horse()),
               group.add("ParadeRing_WorkerBody" + own, &groom_model())};
  led.groom.set_local_position(leading_place);
  return led;
}
