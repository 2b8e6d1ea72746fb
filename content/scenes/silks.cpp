#include "content/scenes/silks.h"

#include <cmath>
#include <glm/trigonometric.hpp>

#include "content/models/horse.h"
#include "content/models/rider.h"
#include "content/models/scenery.h"
#include "content/models/surfaces.h"
#include "content/scenes/ground.h"
#include "content/scenes/plain.h"
#include "engine/platform/device.h"
#include "engine/scene.h"
#include "engine/world/object.h"

namespace {

// The editor's panels let the scene shine through: trees stand only behind the horse, and the rest is open lawn.
void add_paddock() {
  const Model& lawn = scenery([] { return flat_ground({900, 900}, 2.5f, 60); });
  scene_root().add("Lawn", &lawn).set_texture(turf());
  add_horizon(scene_root());
  for (int i = 0; i < 12; ++i)
    plant(scene_root(), Tree(i * 5 % tree_kinds), {2.1f * float(i) - 37, 0, 78 + float(i * 7 % 24)}, i);
}

// The panels of the editor begin at a third of the screen's width, whatever its shape.
void place_camera() {
  constexpr float field_of_view = 19, distance = 6.3f, aside = 0.54f;
  const Point screen = Device::screen_size();
  const float half_height = distance * std::tan(glm::radians(field_of_view / 2));
  Object camera = find_object("Main Camera");
  camera.set_field_of_view(field_of_view);
  camera.set_position({aside * half_height * screen.x / screen.y, 1.78f, -distance});
}

}  // namespace

void build_silks_scene() {
  build_plain_scene();
  fit_to_screen(place_camera);
  set_sky(Sky::sunny);
  set_ambient({1.3f, 1.38f, 1.5f, 1}, {0.92f, 0.95f, 1.0f, 1}, {0.88f, 0.9f, 0.78f, 1});
  set_fog({0.80f, 0.90f, 0.97f, 1}, 50, 420);
  Object sun = scene_root().add("Sun");
  sun.make_sun({1.25f, 1.16f, 0.98f, 1});
  sun.set_angles({38, 62, 0});  // over the camera's left shoulder, so that the silks show their folds

  add_paddock();
  Object horse = scene_root().add("RaceHorse1"), rider = scene_root().add("Ridder1");
  horse.add("Horse_Model1", &race_horse());
  rider.add("Ridder_Model1", &jockey_close_up());
  for (Object one : {horse, rider}) one.set_angles({0, 186, 0});
}
