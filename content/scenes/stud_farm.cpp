/*
 * Builds two places in one scene: a yard where three horses stand before a fixed camera, and
 * behind that camera a hidden film set with a camera and a sun of its own. The yard's horses are
 * told by where they appear across the design, and fit_to_screen gets the callbacks that place
 * them. The set's horses use altered copies of the models, in which "StableHorse" leads to a walk.
 */
#include "content/scenes/stud_farm.h"

#include <cmath>
#include <glm/trigonometric.hpp>
#include <string>

#include "content/models/course_props.h"
#include "content/models/foal.h"
#include "content/models/horse.h"
#include "content/models/horse_gaits.h"
#include "content/models/scenery.h"
#include "content/models/solid.h"
#include "content/scenes/ground.h"
#include "content/scenes/pasture.h"
#include "content/scenes/portrait.h"
#include "content/scenes/put.h"
#include "engine/scene.h"

namespace {

// Both the portrait camera and seen_at use these two; with other numbers in either, the horses
// would miss their places in the design.
constexpr float field_of_view = 24, camera_z = -10.5f;
constexpr int walking = 10;

// On the ground, so far from the camera, and seen at this x of the design
Vec3 seen_at(float design_x, float distance) {
  // The bracket is 0 in the middle of the design and 1 at its right edge. For 985 it is 0.539, so
  // at a distance of 10 the horse stands 5.39 half widths to the side, at z = -0.5.
  return {(design_x / 640 - 1) * distance * portrait_half_width(field_of_view), 0, camera_z + distance};
}

void add_horse(const char* name, const Model& model, float design_x, float distance, float yaw) {
  Object horse = scene_root().add(name);
  horse.add("hpHorse", &model);
  // The half width is asked for inside the callback, so that each call places the horse anew.
  fit_to_screen([=]() mutable { horse.set_position(seen_at(design_x, distance)); });
  horse.set_angles({0, yaw, 0});
}

void add_sun(Object where, const char* name, Color color, Vec3 angles) {
  Object sun = where.add(name);
  sun.make_sun(color);
  sun.set_local_angles(angles);
}

void add_yard(Object yard) {
  put(yard, "Flowers", meadow_flowers(), {4.25f, 0, 0});
  for (const float z : {5.0f, 36.0f}) put(yard, "Fence", paddock_fence(), {15, 0, z});
  put(yard, "Prop", prop(Prop::barn).model, {17, 0, 70}, 196);
  put(yard, "Prop", prop(Prop::villa).model, {-24, 0, 92}, 160);
  put(yard, "Prop", prop(Prop::windmill).model, {-3, 0, 175}, 185);
  for (const float x : {-13.f, -2.f, 15.f}) put(yard, "Prop", prop(Prop::azalea).model, {x, 0, 40});
  for (const float x : {-15.f, -7.f, 31.f}) put(yard, "Prop", prop(Prop::cherry).model, {x, 0, 78 + x / 3}, 40 * x);
  for (int i = 0; i < 6; ++i) plant(yard, Tree(i * 2 % 5), {19 * float(i) - 48, 0, 118 + float(i * 7 % 19)}, i);
}

Model make_heart() {
  Model made;
  add_surface(made, "", true);
  constexpr std::uint32_t steps = 32;
  made.vertices.push_back({.normal = Vec3(0), .color = {1, 0.62f, 0.7f}});
  for (std::uint32_t i = 0; i < steps; ++i) {
    const float turn = glm::radians(360.f * float(i) / steps), side = std::sin(turn);
    // A heart curve: 5 at the notch (turn 0) and -17 at the tip (half a turn), or 4.5 cm above the
    // origin and 15.3 cm below it once scaled. The origin thus lies inside, where the fan has its
    // middle.
    const float up = 13 * std::cos(turn) - 5 * std::cos(2 * turn) - 2 * std::cos(3 * turn) - std::cos(4 * turn);
    made.vertices.push_back(
        {.position = 0.009f * Vec3(16 * side * side * side, up, 0), .normal = Vec3(0), .color = {1, 0.25f, 0.42f}});
    // The remainder closes the fan: the last triangle joins corners 0, 32 and 1.
    for (const std::uint32_t corner : {0u, 1 + i, 1 + (i + 1) % steps}) made.surfaces[0].corners.push_back(corner);
  }
  return made;
}

// Works on a copy, so the model passed in keeps its own leads. The state named must be one that
// the model has.
Model that_walks(Model model, const char* state) {
  model.leads.push_back({"StableHorse", walking, state});
  return model;
}

// They stand cheek to cheek: one that looked round would turn its head through the other's.
Model make_parent() {
  constexpr Horse::Walk calm{.stride = 1.65f};
  Model made = stable_horse();
  Model::State& stance = made.states.front();
  stance.length = 1.5f * Horse::stand_time;
  stance.pose = [](float phase, Model::Pose pose) { Horse::stand(phase, pose, Horse::Idle::plain); };
  // A stride of 1.65 metres at the foal's 1.3 metres a second lasts 1.27 seconds, which keeps the
  // hoofs from sliding at that speed.
  made.states.push_back({"Walk", calm.stride / foal_walk_speed,
                         [calm](float phase, Model::Pose pose) { Horse::walk(phase, pose, calm); }});
  return that_walks(made, "Walk");
}

// An orchard in bloom, behind the farm's camera and with its back to the yard
void add_film_set(Object set) {
  const Model &parent = scenery(make_parent), &heart = scenery(make_heart);
  const Model& young = scenery([] { return that_walks(foal(), "FoalWalk"); });
  set.set_position({0, 0, -40});
  // After this half turn a local {x, 0, z} lies at {-x, 0, -40 - z} in the world, so a greater z
  // leads away from the yard.
  set.set_angles({0, 180, 0});
  set.add("Breeding_Camera").make_camera(26);
  add_sun(set, "Breeding_Light", {1.65f, 1.32f, 0.98f, 1}, {28, 32, 0});
  put(set, "Flowers", meadow_flowers(), {4.25f, 0, -0.5f});
  put(set, "Flowers", meadow_flowers(), {-4.25f, 0, 7}, 180);
  for (int i = 0; i < 7; ++i)
    put(set, "Prop", prop(Prop::cherry).model, {8.5f * float(i - 3), 0, 34 + float(i * 11 % 4 * 7)}, 70 * float(i));
  for (const float x : {-9.f, 10.f}) put(set, "Prop", prop(Prop::azalea).model, {x, 0, 22});
  set.add("fhpHorse", &parent).set_local_angles({0, -90, 0});
  set.add("mhpHorse", &parent).set_local_angles({0, 90, 0});
  set.add("BabyHorse", &young);
  for (int number = 0; number < 5; ++number) set.add("Heart" + std::to_string(number), &heart);
  set.show(false);
}

}  // namespace

void build_stud_farm_scene() {
  build_portrait_scene({0, 1.5f, camera_z}, {0, 1.15f, 0}, field_of_view, 640);
  set_pasture_weather();
  add_sun(scene_root(), "Directional light", {1.4f, 1.28f, 1.02f, 1}, {40, -25, 0});
  add_pasture(scene_root());
  add_yard(scene_root().add("Yard"));
  // 985 and 295 lie 345 to either side of the middle, and the yaws 58 to either side of 180: the
  // pair mirror each other.
  add_horse("HorseFHPmodel", stable_horse(), 985, 10, 238);
  add_horse("HorseMHPmodel", stable_horse(), 295, 10, 122);
  add_horse("HorseNewHPmodel", foal(), 1100, 8.6f, 240);
  add_film_set(scene_root().add("Breeding_Group"));
}
