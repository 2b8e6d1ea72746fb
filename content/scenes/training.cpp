#include "content/scenes/training.h"

#include <array>
#include <string>

#include "content/models/course.h"
#include "content/models/course_fixtures.h"
#include "content/models/course_props.h"
#include "content/models/exercise.h"
#include "content/models/horse.h"
#include "content/models/rider.h"
#include "content/models/surfaces.h"
#include "content/scenes/ground.h"

namespace {

using Vec3 = glm::vec3;

constexpr Vec3 livery{0.10f, 0.36f, 0.22f};

// A ground of its own with its own sun, as the stable's is switched off.
Object open_ground(const char* name, Vec3 place = {}) {
  Object ground = scene_root().add(name);
  ground.set_position(place);
  Object sun = ground.add("Sun");
  sun.make_sun({1.25f, 1.15f, 0.95f, 1});
  sun.set_angles({46, 250, 0});
  ground.show(false);
  return ground;
}

Object film(Object where, const char* name, Vec3 eye, Vec3 angles, float field_of_view) {
  Object camera = where.add(name);
  camera.make_camera(field_of_view);
  camera.set_local_position(eye);
  camera.set_local_angles(angles);
  return camera;
}

Object lay(Object where, const Model& ground, Texture picture, Vec3 place) {
  Object one = where.add("Ground", &ground);
  one.set_local_position(place);
  one.set_texture(picture);
  return one;
}

Object put(Object where, const char* name, const Model& model, Vec3 place, float yaw) {
  Object one = where.add(name, &model);
  one.set_local_position(place);
  one.set_local_angles({0, yaw, 0});
  return one;
}

void fence(Object where, Vec3 from, float yaw, int pieces) {
  for (int i = 0; i < pieces; ++i) {
    Object piece = where.add("Rail", &rail());
    piece.set_local_position(from);
    piece.set_local_angles({0, yaw, 0});
    piece.move({0, 0, rail_length * float(i)});
  }
}

void build(Object where, const Model& model) {
  Object one = where.add("Thing", &model);
  one.set_texture(planks(), 0);
  one.set_texture(sand(), 2);
  one.set_texture(turf(), 3);
  one.set_texture(leaves(), 4);
}

// A horse that is ridden, its rider, and the turf that it throws up.
void mount(Object where, const std::string& own, Vec3 place, Vec3 angles) {
  Object horse = where.add("RaceHorse" + own), rider = where.add("Ridder" + own),
         turf = where.add("Grass_Particle" + own);
  horse.add("Horse_Model" + own, &race_horse());
  rider.add("Ridder_Model" + own, &jockey_model());
  turf.add("Grass_PS" + own).make_particles("turf", 30);
  for (Object one : {horse, rider, turf}) {
    one.set_position(place);
    one.set_angles(angles);
  }
}

// The two straights of a large oval, run to the right. The camera follows the horses from a little before them.
void add_race_course() {
  static const Model field = flat_ground({700, 640}, 5, 40), track = flat_ground({700, 17}, 2.5f, 48);
  constexpr float near = 6.2f, far = 281.6f, middle = 2060;  // the inner rails, and the middle of the straights
  Object course = open_ground("Racecource_Prefab");
  lay(course, field, meadow(), {middle, -0.04f, (near + far) / 2});
  for (const float z : {near - 8.4f, far + 8.4f}) lay(course, track, turf(), {middle, 0, z});
  for (const float z : {near, near - 17, far, far + 17}) fence(course, {middle - 240, 0, z}, 90, 120);
  for (int i = 0; i < 130; ++i) {
    const float x = middle - 260 + 4 * float(i), back = float(i * 37 % 40);
    plant(course, Tree(i * 5 % tree_kinds), {x, 0, far + 42 + back}, i);
    if (i % 2) plant(course, Tree(i * 3 % tree_kinds), {x, 0, near + 95 + back}, i + 200);
  }
  Object stand = course.add("Grandstand", &grandstand());
  stand.set_local_position({2040, 0, far + 34});
  stand.set_local_angles({0, 180, 0});
  static const Model gate = make_starting_gate(std::array{1.3f, 0.0f, -1.26f, -2.55f, -3.85f, -5.15f}, livery);
  put(course, "TrialGate", gate, {1919.2f, 0, 284.18f}, 90);
  film(course, "RunCamera", {2180, 2.6f, -12}, {6, 12, 0}, 22);
  for (int i = 0; i < 3; ++i) mount(course, std::to_string(i + 1), {2187.1f, 0, 1.5f + 1.7f * float(i)}, {0, 270, 0});
}

void add_ranch_field() {
  static const Model field = flat_ground({1100, 1100}, 5, 22);
  Object ranch = open_ground("HorseFarmRanch", {-600, 0, 0});
  lay(ranch, field, meadow(), {});
  add_horizon(ranch);
  fence(ranch, {16, 0, -44}, 0, 26);
  for (int i = 0; i < 34; ++i)
    plant(ranch, Tree(i * 5 % tree_kinds), {34 + float(i * 23 % 50), 0, -60 + 4.2f * float(i)}, i);
  plant(ranch, Tree::oak, {9, 0, 15}, 4);
  Object horse = ranch.add("RanchHorse");
  horse.set_local_position({0, 0, 8});
  horse.add("hpHorse", &ranch_horse());
  film(ranch, "RanchCamera", {-12, 1.7f, 10}, {2.5f, 90, 0}, 26);
}

void add_swimming_pool() {
  static const Model lawn = flat_ground({550, 1100}, 2.5f, 30);
  Object pool = open_ground("SwimmingPool_Prefab", {-300, 0, -400});
  build(pool, swimming_pool());
  pool.add("Water", &pool_water());
  for (const float side : {-1.0f, 1.0f}) lay(pool, lawn, turf(), {278.4f * side, 1.45f, 0});
  add_horizon(pool);
  for (int i = 0; i < 24; ++i)
    plant(pool, Tree(i * 5 % tree_kinds), {14 + float(i * 13 % 20), 1.45f, -30 + 3 * float(i)}, i);
  pool.add("Horse_swimming").add("hpHorse", &swimming_horse());
  film(pool, "PoolCamera", {-3.2f, 3.3f, 6.2f}, {15, 152, 0}, 30);
}

// The slope rises along +x; a horse that goes forward stays on it.
void add_hill() {
  constexpr Vec3 start{-1132.66f, 1.22f, 9.129997f};
  constexpr float steep = 4.5f, rise = 0.0787f;  // degrees, and the same as metres a metre
  static const Model field = flat_ground({300, 420}, 5, 30), track = flat_ground({12, 420}, 4, 40);
  Object hill = open_ground("ClimbUpHill");
  Object slope = hill.add("Slope");
  slope.set_position(start);
  slope.set_angles({-steep, 90, 0});
  lay(slope, field, meadow(), {0, -0.05f, 100});
  lay(slope, track, sand(), {0, 0, 100});
  for (const float x : {-5.0f, 5.0f}) fence(slope, {x, 0, -60}, 0, 70);
  for (int i = 0; i < 90; ++i) {
    const float along = -40 + 3.4f * float(i), aside = (i % 2 ? 1.0f : -1.0f) * (14 + float(i * 29 % 50));
    plant(hill, Tree(i * 5 % tree_kinds), start + Vec3(along, along * rise - 0.1f, aside), i);
  }
  mount(hill, "4", start, {-steep, 90, 0});
  // It rides along, ahead of the horse and beside it.
  film(find_object("RaceHorse4"), "HillCamera", {-4.6f, 1.9f, 8.2f}, {4, 151, 0}, 28);
}

void add_walking_machine() {
  Object machine = open_ground("WalkingMachine", {300, 0, -400});
  Object center = machine.add("MachineCenterPt"), group = center.add("WalkingMachine_PlaneGroup");
  build(group, walker_arms());
  build(group, walker_ring());
  Object horse = group.add("HorseWalkingDummy").add("ParadeRing_Horse_Walk01");
  horse.add("hpHorse", &ranch_horse());
  film(machine, "WalkerCamera", {5.5f, 2.2f, 5.5f}, {7, 225, 0}, 36);
}

}  // namespace

void add_training_grounds() {
  add_race_course();
  add_ranch_field();
  add_swimming_pool();
  add_hill();
  add_walking_machine();
  static const Model print = [] {
    Model made = flat_ground({0.30f, 2.4f}, 1, 1);
    made.surfaces[0].tint = {0.12f, 0.10f, 0.03f, 0.45f};
    return made;
  }();
  Object mark = scene_root().add("FootPrint", &print);
  mark.set_texture(glow());
  mark.set_position({0, -100, 0});
}
