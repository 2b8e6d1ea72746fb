#include "content/scenes/legends.h"

#include <cmath>
#include <glm/trigonometric.hpp>
#include <string>

#include "content/models/horse.h"
#include "content/models/scenery.h"
#include "content/models/solid.h"
#include "content/models/surfaces.h"
#include "content/models/trophies.h"
#include "content/scenes/ground.h"
#include "content/scenes/portrait.h"

namespace {

constexpr Paint marble{.color = {0.97f, 0.93f, 0.85f}}, old_marble{.color = {0.8f, 0.75f, 0.66f}},
    gilt{.color = {1.0f, 0.76f, 0.24f}}, carpet{.color = {0.5f, 0.07f, 0.09f}};
constexpr float dais_height = 0.2f, column_height = 3.7f;

// The first of each three is the highest, and nearest to the horse.
Vec3 plinth_top(float side, int place) {
  const float out = float(place);
  return {0.16f + side * (1.8f + 0.46f * out), 0.9f - 0.2f * out, 1.7f - 0.3f * out};
}

void add_plinth(Model& model, Vec3 top) {
  const auto block = [&](float half, float from, float to, const Paint& paint) {
    add_box(model, {top.x - half, from, top.z - half}, {top.x + half, to, top.z + half}, paint);
  };
  block(0.22f, 0, 0.1f, old_marble);
  block(0.17f, 0.1f, top.y - 0.09f, marble);
  block(0.18f, top.y - 0.09f, top.y - 0.06f, gilt);
  block(0.21f, top.y - 0.06f, top.y, marble);
}

void add_column(Model& model, Vec3 foot) {
  const auto drum = [&](float y, float half_height, float radius, const Paint& paint) {
    add_disc(model, foot + Vec3(0, y, 0), {0, half_height, 0}, radius, 14, paint);
  };
  drum(0.12f, 0.12f, 0.36f, old_marble);
  drum(0.3f, 0.06f, 0.29f, marble);
  add_tube(model, foot, foot + Vec3(0, column_height, 0), 0.22f, 14, marble);
  drum(column_height - 0.24f, 0.035f, 0.26f, gilt);
  drum(column_height - 0.1f, 0.1f, 0.32f, marble);
}

// A bow of columns, with a low wall and a banner between each two
void add_colonnade(Model& model) {
  const Paint banner{.surface = add_surface(model, "legend_banner", true)};
  const auto foot = [](int i) {
    const float turn = glm::radians(15 * (float(i) + 0.5f));
    return Vec3(8.5f * std::sin(turn), 0, 8.5f * std::cos(turn) - 1.5f);
  };
  const auto up = [](float y) { return Vec3(0, y, 0); };
  for (int i = -4; i <= 5; ++i) {
    const Vec3 from = foot(i), to = foot(i + 1), middle = (from + to) / 2.f, half = (to - from) * 0.22f;
    add_column(model, from);
    add_beam(model, from + up(0.4f), to + up(0.4f), 0.25f, 0.8f, old_marble);
    add_beam(model, from + up(0.84f), to + up(0.84f), 0.36f, 0.09f, marble);
    add_beam(model, from + up(column_height + 0.2f), to + up(column_height + 0.2f), 0.6f, 0.4f, marble);
    add_beam(model, from + up(column_height + 0.43f), to + up(column_height + 0.43f), 0.7f, 0.06f, gilt);
    add_beam(model, from + up(column_height + 0.53f), to + up(column_height + 0.53f), 0.85f, 0.14f, marble);
    if (i == -1) continue;  // behind the horse
    const Vec3 top = middle + up(column_height + 0.02f), bottom = middle + up(column_height - 1.7f);
    add_board(model, {top - half, top + half, bottom + half, bottom - half}, {0, 0.6f, -0.8f}, banner);
  }
}

Model make_court() {
  Model made;
  add_surface(made);
  add_disc(made, {0, 0.045f, 0}, {0, 0.045f, 0}, 1.85f, 48, old_marble);
  add_disc(made, {0, 0.13f, 0}, {0, 0.05f, 0}, 1.62f, 48, marble);
  add_disc(made, {0, 0.18f, 0}, {0, 0.012f, 0}, 1.52f, 48, gilt);
  add_disc(made, {0, dais_height - 0.01f, 0}, {0, 0.01f, 0}, 1.44f, 48, carpet);
  add_box(made, {-0.78f, 0, -6}, {0.78f, 0.01f, 0}, gilt);
  add_box(made, {-0.7f, 0, -6}, {0.7f, 0.02f, 0}, carpet);
  for (const float side : {-1.f, 1.f})
    for (int place = 0; place < 3; ++place) add_plinth(made, plinth_top(side, place));
  add_colonnade(made);
  return made;
}

void add_garden() {
  const Model& lawn = scenery([] { return flat_ground({900, 900}, 2.5f, 30); });
  const Model& terrace = scenery([] { return flat_ground({22, 15}, 2, 8); });
  Object ground = scene_root().add("Lawn", &lawn);
  ground.set_texture(turf());
  ground.set_position({0, -0.05f, 0});
  scene_root().add("Terrace", &terrace).set_texture(paving());
  for (int i = 0; i < 9; ++i)
    plant(scene_root(), i % 3 ? Tree::poplar : Tree::lime, {9 * float(i) - 24, 0, 62 + float(i * 7 % 16)}, i);
  add_horizon(scene_root());
}

void add_trophies() {
  for (int place = 0; place < 3; ++place) {
    const std::string number = std::to_string(place);
    scene_root().add("Cup03_" + number, &trophy(Trophy::star)).set_position(plinth_top(-1, place));
    scene_root().add("Cup05_" + number, &trophy(Trophy::horse)).set_position(plinth_top(1, place));
  }
}

}  // namespace

void build_legends_scene() {
  build_portrait_scene({0, 1.9f, -10.6f}, {0, 1.55f, 0}, 26, 410);
  set_sky(Sky::sunny2);
  set_ambient({1.1f, 1.04f, 1.05f, 1}, {0.8f, 0.72f, 0.66f, 1}, {0.66f, 0.58f, 0.48f, 1});
  set_fog({1.0f, 0.84f, 0.64f, 1}, 25, 420);
  Object sun = scene_root().add("Sun");
  sun.make_sun({1.6f, 1.35f, 1.0f, 1});
  sun.set_angles({34, -42, 0});

  const Model& court = scenery(make_court);
  scene_root().add("Court", &court);
  add_garden();
  add_trophies();
  Object horse = scene_root().add("HorseHPmodel");
  horse.add("hpHorse", &stable_horse());
  horse.set_position({-0.1f, dais_height, 0});
  horse.set_angles({0, 118, 0});
}
