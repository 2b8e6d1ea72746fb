/*
 * Adds five training grounds to the scene: a race course, a ranch field, a swimming pool, a hill
 * and a walking machine. Each hangs on one object from open_ground, which is hidden at first and
 * carries its own sun; the builder then adds the land, the scenery, the horses and a camera below
 * it, so that all of it is shown or hidden together. The helpers put up rows, fences and mounted
 * horses. One hoof mark belongs to no ground and waits out of sight.
 */
#include "content/scenes/training.h"

#include <array>
#include <cmath>
#include <initializer_list>
#include <string>

#include "content/models/course.h"
#include "content/models/course_fixtures.h"
#include "content/models/course_props.h"
#include "content/models/exercise.h"
#include "content/models/foal.h"
#include "content/models/groom.h"
#include "content/models/hoof_marks.h"
#include "content/models/horse.h"
#include "content/models/rider.h"
#include "content/models/scenery.h"
#include "content/models/surfaces.h"
#include "content/scenes/ground.h"
#include "content/scenes/put.h"

namespace {

using Vec3 = glm::vec3;

constexpr Vec3 livery{0.10f, 0.36f, 0.22f};

// A ground of its own with its own sun, as the stable's is switched off.
Object open_ground(const char* name, Vec3 place = {}) {
  // The ground is hidden before the builders fill it; what they add to the returned object later
  // hangs below it all the same.
  Object ground = scene_root().add(name);
  ground.set_position(place);
  Object sun = ground.add("Sun");
  sun.make_sun({1.25f, 1.15f, 0.95f, 1});
  sun.set_angles({46, 250, 0});
  ground.show(false);
  return ground;
}

// The training run moves it.
void add_camera(Object where, const char* name, float field_of_view) { where.add(name).make_camera(field_of_view); }

// Returns the piece of land, so that more can be hung on it, as the hill does with its horizon.
Object lay(Object where, const Model& ground, Texture picture, Vec3 place) {
  Object one = put(where, "Ground", ground, place);
  one.set_texture(picture);
  return one;
}

// Things of one kind or of several in turn, a step apart
void line_up(Object where, std::initializer_list<Prop> kinds, Vec3 first, Vec3 step, int count, float yaw = 180) {
  // The kinds come round in turn: four kinds give thing 5 the second of them. The list must not be
  // empty, as its size is the divisor.
  for (int i = 0; i < count; ++i)
    put(where, "Prop", prop(kinds.begin()[std::size_t(i) % kinds.size()]).model, first + step * float(i), yaw);
}

// A horse that is not the player's
Object add_neighbour(Object where, const Model& model, int coat, Vec3 place, float yaw) {
  Object horse = put(where, "Neighbour", model, place, yaw);
  horse.set_texture(load_picture("xQ_HPHorseBody" + std::to_string(coat)), 0);
  // There are three manes to choose from, 1 to 3: coat 7 gets mane 2, and so does coat 4.
  horse.set_texture(load_picture("IR_HorseHair" + std::to_string(1 + coat % 3)), 1);
  return horse;
}

void fence(Object where, Vec3 from, float yaw, int pieces) {
  // The pieces follow each other along the fence's own z, so the yaw sets where the line leads: 0
  // along +z, 90 along +x.
  for (int i = 0; i < pieces; ++i) put(where, "Rail", rail(), from, yaw).move({0, 0, rail_length * float(i)});
}

// The numbers 0, 2 and 3 are fixed here, so a model handed in must have its wood, sand and turf
// under them.
void build(Object where, const Model& model) {
  Object one = where.add("Thing", &model);
  one.set_texture(planks(), 0);
  one.set_texture(sand(), 2);
  one.set_texture(turf(), 3);
}

// A horse that is ridden, its rider, and the turf that it throws up.
void mount(Object where, const std::string& own, const char* ground, Vec3 place, Vec3 angles) {
  // Horse, rider and turf are three separate objects at one place, not children of each other, and
  // each holds its model or particles in a child. The suffix tells the mounts apart; add_hill
  // looks up "Grass_Particle4" by it.
  Object horse = where.add("RaceHorse" + own), rider = where.add("Ridder" + own),
         turf = where.add("Grass_Particle" + own);
  horse.add("Horse_Model" + own, &race_horse());
  rider.add("Ridder_Model" + own, &jockey_model());
  turf.add("Grass_PS" + own).make_particles(ground, 45);
  for (Object one : {horse, rider, turf}) {
    one.set_position(place);
    one.set_angles(angles);
  }
}

// ---- The race course: the two straights of a large oval, run to the right

constexpr float near = 6.2f, far = 281.6f, middle = 2060;  // the inner rails, and the middle of the straights

// What goes by behind a gallop: a hedge, the poles, and the yard's barns in the infield.
void dress_near_straight(Object course) {
  using enum Prop;
  line_up(course, {topiary, azalea, bush, azalea}, {middle - 150, 0, near + 5}, {9, 0, 0}, 44);
  line_up(course, {barn, cottage, barn, windmill, barn}, {middle - 150, 0, near + 78}, {52, 0, 0}, 9);
  line_up(course, {cherry, birch, maple}, {middle - 190, 0, near + 34}, {41, 0, 0}, 12);
  // Static, so that the models outlive this call while the objects in the scene still show them.
  static const Model poles[] = {make_distance_pole(200, livery), make_distance_pole(400, livery)};
  // The gallop leads toward -x, so the 400 pole at x = 2150 is passed before the 200 pole at 1950.
  for (int i = 0; i < 2; ++i) put(course, "Pole", poles[i], {1950 + 200 * float(i), 0, near + 1}, 180);
}

// A trial is a small race day: from the gate past the stand to the post.
void dress_far_straight(Object course) {
  using enum Prop;
  static const Model gate = make_starting_gate(std::array{1.3f, 0.0f, -1.26f, -2.55f, -3.85f, -5.15f}, livery);
  static const Model post = make_winning_post(livery, false);
  // From here to the post at 2062 are some 143 metres toward +x, against the direction of the
  // gallop on the near straight.
  put(course, "TrialGate", gate, {1919.2f, 0, 284.18f}, 90);
  put(course, "Post", post, {2062, 0, far + 17.5f}, 180);
  put(course, "Grandstand", grandstand(), {2030, 0, far + 34}, 180);
  line_up(course, {marquee, striped_marquee}, {1850, 0, far + 30}, {24, 0, 0}, 6);
  line_up(course, {parasol, flag, azalea}, {1866, 0, far + 21}, {7, 0, 0}, 34);
}

void add_race_course() {
  const Model& field = scenery([] { return flat_ground({1700, 1700}, 5, 40); });
  const Model& track = scenery([] { return flat_ground({700, 17}, 2.5f, 48); });
  // The meadow lies 4 cm lower than the tracks, which are laid over it at height 0; at the same
  // height the two would flicker through each other.
  constexpr Vec3 centre{middle, -0.04f, (near + far) / 2};
  Object course = open_ground("Racecource_Prefab");
  lay(course, field, meadow(), centre);
  Object distance = course.add("Distance");
  distance.set_position(centre);
  // The horizon is scaled about a point midway between the straights, so neither of them comes
  // nearer to it than the other.
  distance.set_scale({1.6f, 1.3f, 1.6f});
  add_horizon(distance);
  // Each track is 17 wide and centred 8.4 from its inner rail. The near one reaches from z = -10.7
  // to 6.3, so its rails at -10.8 and 6.2 stand along its edges.
  for (const float z : {near - 8.4f, far + 8.4f}) lay(course, track, turf(), {middle, 0, z});
  for (const float z : {near, near - 17, far, far + 17}) fence(course, {middle - 240, 0, z}, 90, 130);
  for (int i = 0; i < 130; ++i) {
    // Steps of 37 within 40 give 0, 37, 34, 31 and so on, and go through all 40 depths before one
    // returns, so the wood shows no rows.
    const float x = middle - 300 + 4 * float(i), back = float(i * 37 % 40);
    plant(course, Tree(i * 5 % tree_kinds), {x, 0, far + 48 + back}, i);
    // Every second tree has a partner in the infield, behind the barns. The added i widens the
    // spacing there, and the added 200 gives numbers that the first wood does not use.
    if (i % 2) plant(course, Tree(i * 3 % tree_kinds), {x + float(i), 0, near + 95 + back}, i + 200);
  }
  dress_near_straight(course);
  dress_far_straight(course);
  add_camera(course, "RunCamera", 22);
  // All three start on one spot, 1.2 metres from the inner rail, and face -x.
  for (int lane = 1; lane <= 3; ++lane) mount(course, std::to_string(lane), "turf", {2187.1f, 0, 5}, {0, 270, 0});
}

// ---- The other grounds

// A mare and her foal share the field.
void add_ranch_field() {
  using enum Prop;
  const Model& field = scenery([] { return flat_ground({1100, 1100}, 5, 22); });
  Object ranch = open_ground("HorseFarmRanch", {-600, 0, 0});
  lay(ranch, field, meadow(), {});
  add_horizon(ranch);
  fence(ranch, {22, 0, -44}, 0, 26);
  line_up(ranch, {gorse, azalea, bush}, {25, 0, -22}, {0, 0, 4.5f}, 14);
  line_up(ranch, {barn, windmill}, {70, 0, 22}, {40, 0, -42}, 2, 255);
  for (int i = 0; i < 34; ++i)
    plant(ranch, Tree(i * 5 % tree_kinds), {90 + float(i * 23 % 50), 0, -90 + 5.6f * float(i)}, i);
  line_up(ranch, {cherry}, {30, 0, 21}, {6, 0, -27}, 2);
  add_neighbour(ranch, ranch_horse(), 7, {15, 0, 14}, 200).play("Grazing");
  // The foal stands about 3 metres from the mare.
  add_neighbour(ranch, foal(), 4, {13, 0, 11.8f}, 320);
  Object horse = ranch.add("RanchHorse");
  horse.set_local_position({0, 0, 8});
  horse.add("hpHorse", &ranch_horse());
  add_camera(ranch, "RanchCamera", 26);
}

void add_swimming_pool() {
  using enum Prop;
  // Heights above the pool's origin: the lawn lies 30 cm higher than the water. The wake is placed
  // by the first, so it has to agree with the surface in pool_water.
  constexpr float water = 1.15f, lawn_height = 1.45f;
  const Model& lawn = scenery([] { return flat_ground({550, 1100}, 2.5f, 30); });
  Object pool = open_ground("SwimmingPool_Prefab", {-300, 0, -400});
  build(pool, swimming_pool());
  pool.add("Water", &pool_water());
  // Each lawn is 550 wide, so its inner edge is 3.4 from the middle. The gap of 6.8 metres is left
  // for the pool.
  for (const float side : {-1.0f, 1.0f}) lay(pool, lawn, turf(), {278.4f * side, lawn_height, 0});
  add_horizon(pool);
  for (int i = 0; i < 24; ++i)
    plant(pool, Tree(i * 5 % tree_kinds), {24 + float(i * 13 % 20), lawn_height, -70 + 4 * float(i)}, i);
  line_up(pool, {azalea, topiary}, {11, lawn_height, -22}, {0, 0, 3.2f}, 9);
  line_up(pool, {barn}, {2, lawn_height, -42}, {}, 1, 0);
  const Object dried = add_neighbour(pool, stable_horse(), 7, {7, lawn_height, -11}, 60);
  // The groom is a child of the horse, so his place and yaw are told from it and he keeps to its
  // side however it is turned.
  put(dried, "Groom", brushing_groom_model(), {-0.85f, 0, 0.1f}, 90).set_texture(load_picture("trainer"));
  Object horse = pool.add("Horse_swimming");
  horse.add("hpHorse", &swimming_horse()).set_local_position({0, -0.27f, 0});  // only back, neck and head are out
  for (const char* const kind : {"spray", "foam"}) {
    Object wake = horse.add("Wake");
    // This height counts from the horse's object and not from the lowered model, so it is 3 cm
    // above the water as long as that object stays at the pool's height 0.
    wake.set_local_position({0, water + 0.03f, 0.75f});
    wake.make_particles(kind, 110);
  }
  add_camera(pool, "PoolCamera", 30);
}

// The slope rises along +x; a horse that goes forward stays on it.
void add_hill() {
  constexpr Vec3 start{-1132.66f, 1.22f, 9.129997f};
  // The tangent of 4.5 degrees is 0.0787. Change both together, or the trees leave the slope.
  constexpr float steep = 4.5f, rise = 0.0787f;  // degrees, and the same as metres a metre
  const Model& field = scenery([] { return flat_ground({1100, 1100}, 5, 30); });
  const Model& track = scenery([] { return flat_ground({12, 440}, 4, 40); });
  Object hill = open_ground("ClimbUpHill");
  Object slope = hill.add("Slope");
  slope.set_position(start);
  // The yaw turns the slope's own z toward +x, and the pitch lifts it. What hangs on the slope can
  // then be placed as if on level ground, with z leading uphill.
  slope.set_angles({-steep, 90, 0});
  hill.cast_shadows_on(slope);
  add_horizon(lay(slope, field, meadow(), {0, -0.05f, 60}));
  lay(slope, track, sand(), {0, 0, 60});
  for (const float x : {-5.0f, 5.0f}) fence(slope, {x, 0, -100}, 0, 80);
  line_up(slope, {Prop::gorse, Prop::bush}, {8.5f, 0, -30}, {0, 0, 7}, 30);
  for (int i = 0; i < 60; ++i) {
    const float along = -80 + 4.4f * float(i), aside = -18 - float(i * 29 % 50);
    // Trees hang on the hill and not on the slope, so that they stand upright, and their height
    // has to be worked out. For i = 10, along is -36 and the foot is 2.93 below the start, 10 cm
    // of it sunk into the ground.
    plant(hill, Tree(i * 5 % tree_kinds), start + Vec3(along, along * rise - 0.1f, aside), i);
  }
  // With the slope's own angles the horse's forward direction runs along the ground.
  mount(hill, "4", "dirt", start, {-steep, 90, 0});
  // Needs the mount above, which adds the object that is looked up.
  hill.find("Grass_Particle4").add("Dust").make_particles("dust", 14);
  add_camera(hill, "HillCamera", 28);
}

// The exercise turns it as a whole. Each tree is a thing of its own, so that only those in view are drawn.
void add_walker_park(Object where) {
  constexpr int trees = 44;
  Object park = where.add("WalkerPark");
  // The ring's centre is one radius to the side, so the group's origin, where the player's horse
  // is added, lies on the circle.
  park.set_local_position({-walk_radius, 0, 0});
  build(park, walker_ring());
  add_horizon(park);
  for (int i = 0; i < trees; ++i) {
    // The trees stand at even angles, 45 to 89 metres from the centre.
    const float turn = 6.2831853f * float(i) / trees, away = 45 + float(i * 29 % 45);
    plant(park, Tree(i * 5 % tree_kinds), away * Vec3(std::cos(turn), 0, std::sin(turn)), i);
  }
}

// The two neighbours' places are cosine and sine of 120 degrees, moved by the centre's -1: -0.5 -
// 1 gives -1.5, beside 0.866 to either side. Their yaw of 120 degrees either way keeps each along
// the circle, as the player's horse is at yaw 0.
void add_walking_machine() {
  Object machine = open_ground("WalkingMachine", {300, 0, -400});
  Object center = machine.add("MachineCenterPt"), group = center.add("WalkingMachine_PlaneGroup");
  build(group, walker_arms());
  add_walker_park(group);
  Object horse = group.add("HorseWalkingDummy").add("ParadeRing_Horse_Walk01");
  horse.add("hpHorse", &ranch_horse());
  // Two more go round, a third of the circle before and behind it.
  for (const float side : {-1.0f, 1.0f})
    add_neighbour(group, parade_horse(), side < 0 ? 4 : 7, walk_radius * Vec3(-1.5f, 0, 0.866f * side), -120 * side);
  add_camera(machine, "WalkerCamera", 40);
}

}  // namespace

void add_training_grounds() {
  add_race_course();
  add_ranch_field();
  add_swimming_pool();
  add_hill();
  add_walking_machine();
  // Hung on the root, so it does not vanish with a ground that is hidden.
  Object mark = scene_root().add("FootPrint", &hoof_marks());
  mark.set_texture(dent());
  mark.set_tint({0.2f, 0.17f, 0.07f, 0.62f});
  // Far below the grounds, where it is not seen until it is moved.
  mark.set_position({0, -100, 0});
}
