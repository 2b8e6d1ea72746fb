#include "content/scenes/pasture.h"

#include "content/models/dice.h"
#include "content/models/scenery.h"
#include "content/models/solid.h"
#include "content/models/surfaces.h"
#include "content/scenes/ground.h"
#include "content/scenes/put.h"

namespace {

// Along x, with three boards
Model make_fence() {
  Model made;
  add_surface(made);
  constexpr Paint white{.color = {1, 0.99f, 0.94f}}, post{.color = {0.9f, 0.89f, 0.84f}};
  for (float x = -42; x <= 12; x += 2.25f) {
    add_box(made, {x - 0.06f, 0, 0}, {x + 0.06f, 1.36f, 0.12f}, post);
    add_cone(made, {x, 1.36f, 0.06f}, 0.07f, 0.11f, 0, 4, white);
  }
  for (const float y : {0.36f, 0.74f, 1.12f}) add_box(made, {-42, y, -0.03f}, {12, y + 0.13f, 0}, white);
  return made;
}

// Tufts of long grass with daisies and buttercups in them
Model make_flowers() {
  Model made;
  add_surface(made, "", true);
  Dice dice(4);
  for (int tuft = 0; tuft < 260; ++tuft) {
    const float x = dice.between(-11, 2.5f), z = tuft % 2 ? dice.between(4.4f, 5.3f) : dice.between(-4, 4.4f);
    for (int blade = 0; blade < 5; ++blade) {
      const float lean = 0.045f * float(blade - 2), high = dice.between(0.07f, tuft % 2 ? 0.3f : 0.13f);
      const Vec3 foot{x + lean / 2, 0, z}, tip{x + 1.6f * lean, high, z}, side{0.011f, 0, 0};
      const Vec3 green = Vec3(0.36f, 0.56f, 0.17f) * dice.between(0.8f, 1.25f);
      add_board(made, {tip, tip, foot + side, foot - side}, {0, 1, 0}, {.color = green});
      if (blade != tuft % 9) continue;
      const Vec3 bloom = tuft % 3 ? Vec3(1, 1, 0.95f) : Vec3(1, 0.85f, 0.15f);
      add_disc(made, tip, {0, 0.002f, -0.003f}, 0.02f, 6, {.color = bloom, .shines = true});
    }
  }
  return made;
}

}  // namespace

void set_pasture_weather() {
  set_sky(Sky::sunny);
  set_ambient({1.2f, 1.28f, 1.4f, 1}, {0.82f, 0.85f, 0.88f, 1}, {0.72f, 0.76f, 0.6f, 1});
  set_fog({0.80f, 0.90f, 0.97f, 1}, 50, 520);
}

void add_pasture(Object where) {
  const Model& lawn = scenery([] { return flat_ground({900, 900}, 2.5f, 24); });
  put(where, "Lawn", lawn, {}).set_texture(turf());
  add_horizon(where);
}

const Model& paddock_fence() {
  const Model& fence = scenery(make_fence);
  return fence;
}

const Model& meadow_flowers() {
  const Model& flowers = scenery(make_flowers);
  return flowers;
}
