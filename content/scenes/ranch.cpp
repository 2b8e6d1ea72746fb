#include "content/scenes/ranch.h"

#include "content/models/course_props.h"
#include "content/models/horse.h"
#include "content/scenes/ground.h"
#include "content/scenes/pasture.h"
#include "content/scenes/portrait.h"
#include "content/scenes/put.h"

namespace {

// Its z leads from the camera past the horse, and the picture reaches far to the left.
void add_farm(Object farm) {
  add_pasture(farm);
  put(farm, "Flowers", meadow_flowers(), {});
  for (const float z : {5.0f, 34.0f}) put(farm, "Fence", paddock_fence(), {0, 0, z});
  put(farm, "Prop", prop(Prop::barn).model, {-6, 0, 66}, 172);
  put(farm, "Prop", prop(Prop::cottage).model, {-44, 0, 84}, 150);
  put(farm, "Prop", prop(Prop::windmill).model, {-52, 0, 170}, 165);
  for (const float x : {-13.f, -5.5f, 2.2f}) put(farm, "Prop", prop(Prop::azalea).model, {x * 1.6f, 0, 38});
  for (int i = 0; i < 6; ++i) plant(farm, Tree(i * 2 % 5), {9 - 14 * float(i), 0, 104 + float(i * 7 % 19)}, i);
  plant(farm, Tree::oak, {-31, 0, 58}, 3);
}

}  // namespace

void build_ranch_scene() {
  constexpr float heading = 243;  // of the camera, which sees the horse from the front and a little from its left
  build_portrait_scene({10.9f, 1.55f, 5.55f}, {0.25f, 1.3f, 0}, 24, 1083);
  set_pasture_weather();
  Object sun = scene_root().add("Sun");
  sun.make_sun({1.4f, 1.28f, 1.02f, 1});
  sun.set_angles({40, heading - 40, 0});

  Object farm = scene_root().add("Farm");
  farm.set_angles({0, heading, 0});
  add_farm(farm);
  scene_root().add("HorseHPmodel").add("hpHorse", &stable_horse());
}
