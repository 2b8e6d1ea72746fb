#include "content/scenes/home.h"

#include <array>
#include <string>

#include "content/models/horse.h"
#include "content/models/scenery.h"
#include "content/models/stable.h"
#include "content/models/surfaces.h"
#include "content/scenes/ground.h"
#include "content/scenes/plain.h"
#include "content/scenes/put.h"
#include "content/scenes/training.h"

namespace {

constexpr int row_length = 10;
constexpr float middle = 5.27f, first = 21.1f;  // the aisle's z, and the first doorway's x
constexpr float west = first - stall_width * (row_length - 0.5f), hall = west - 7.4f;

// Stalls 1 to 5 and 11 to 15 stand in one row, 6 to 10 and 16 to 20 face them.
struct Stall {
  glm::vec3 place;
  float yaw;
};
Stall stall_at(int number) {
  const int column = (number - 1) % 5 + (number > 10 ? 5 : 0);
  const bool faces_back = (number - 1) / 5 % 2 == 1;
  return {{first - stall_width * float(column), 0, middle + (faces_back ? 0.5f : -0.5f) * aisle_width},
          faces_back ? 180.0f : 0.0f};
}

Object build(Object where, const std::string& name, const Model& model, glm::vec3 place, float yaw = 0) {
  Object one = put(where, name, model, place, yaw);
  const std::array pictures{planks(), Texture{}, straw(), paving(), glow()};
  for (int material = 0; material < 5; ++material) one.set_texture(pictures[std::size_t(material)], material);
  return one;
}

// A text for who stands in the aisle.
Object write(Object where, const std::string& name, const Stall& stall, glm::vec3 place, const std::string& text) {
  Object card = where.add(name);
  const float side = stall.yaw == 0 ? 1.0f : -1.0f;
  card.set_position(stall.place + glm::vec3(side * place.x, place.y, side * place.z));
  card.set_angles({0, stall.yaw + 180, 0});
  card.set_text(text, 170);
  card.set_tint({0.98f, 0.88f, 0.62f, 1});
  return card;
}

void add_sign(const std::string& name, const Stall& stall, const char* picture) {
  Object sign = scene_root().add(name);
  const float out = stall.yaw == 0 ? 0.18f : -0.18f;
  sign.set_position(stall.place + glm::vec3(0, 1.46f, out));  // on the door's edge, clear of the panel at the foot
  sign.set_angles({0, stall.yaw + 180, 0});
  sign.set_picture(load_picture(picture), 0.56f, 0.56f);
}

void add_stall(int number, Object stalls, Object cards, Object horses) {
  const Stall at = stall_at(number);
  const std::string own = std::to_string(number);
  Object box = build(stalls, "Stables_S1_" + own, stall(), at.place, at.yaw);
  build(box, "DoorA" + own, stall_door(), {0, 0, 0.12f});
  // The end of the board that is nearer to the camera lies behind the top bar, so the number stands at the other.
  const float side = at.yaw == 0 ? 1.0f : -1.0f;
  write(cards, "HorseNo" + own, at, {-0.72f * side, 2.19f, 0.115f}, own).set_tint({0.95f, 0.7f, 0.25f, 1});
  write(cards, "HorseName" + own, at, {-0.1f * side, 2.19f, 0.115f}, "");
  add_sign("StablesBoardA_" + own, at, "train_1");
  add_sign("StablesBoardB_" + own, at, "train_5");

  build(scene_root(), "StablesCylinder" + own, trough(), at.place + glm::vec3(0, 0, 0.38f * side));
  Object horse = horses.add("HorseHPmodel" + own);
  horse.set_position(at.place - glm::vec3(0, 0, 1.2f * side));
  horse.set_angles({0, at.yaw, 0});
  horse.add("hpHorse" + own, &stable_horse());
  for (const char* const name : {"StablesBoardA_", "StablesBoardB_", "StablesCylinder"})
    find_object(name + own).show(false);
  horse.show(false);
}

void add_building() {
  Object building = scene_root().add("Building");
  for (int i = -1; i < row_length; ++i) {
    const float x = first - stall_width * float(i);
    build(building, "Roof", roof_bay(), {x, 0, middle});
    build(building, "Floor", aisle_floor(), {x, 0, middle});
  }
  for (const float side : {-1.0f, 1.0f}) {
    const float z = middle + side * aisle_width / 2, yaw = side > 0 ? 180.0f : 0.0f;
    build(building, "Tack", tack_wall(), {first + stall_width, 0, z}, yaw);
    build(building, "End", stable_end(), {west, 0, z}, yaw);
    build(building, "Hay", hay_bales(), {first + 1.2f * stall_width, 0, z - side * 0.75f}, yaw);
  }
  build(building, "Gate", far_wall(), {hall, 0, middle});
}

// Beyond the boxes: where horses are groomed, and shown in their tack.
void add_hall() {
  const Model& floor = scenery([] { return flat_ground({west - hall, aisle_width + 7.4f}, 2, 4); });
  Object hall_floor = scene_root().add("Hall", &floor);
  hall_floor.set_position({(west + hall) / 2, -0.01f, middle});
  hall_floor.set_texture(paving());
  for (int i = 0; i < 2; ++i)
    build(scene_root(), "Roof", roof_bay(), {west - stall_width * (float(i) + 0.5f), 0, middle});
  for (const float x : {west - 2.07f, west - 5.4f})  // the first ends within the last stall's wall
    for (const float side : {-1.0f, 1.0f})
      build(scene_root(), "Tack", tack_wall(), {x, 0, middle + 6.05f * side}, side > 0 ? 180.0f : 0.0f);
  build(scene_root(), "Hay", hay_bales(), {hall + 1.2f, 0, middle - 4.6f}, 65);
  Object horse = scene_root().add("ItemHorse1");
  horse.set_position({-20.9f, 0, 3.7f});
  horse.set_angles({0, 30, 0});
  horse.add("ItemHorse_Model1", &stable_horse());
  horse.show(false);
}

void add_yard() {
  const Model& lawn = scenery([] { return flat_ground({220, 260}, 5, 20); });
  Object yard = scene_root().add("Yard", &lawn);
  yard.set_position({hall - 110, -0.03f, middle});
  yard.set_texture(meadow());
  for (int i = 0; i < 26; ++i)
    plant(scene_root(), Tree(i * 5 % tree_kinds), {hall - 45 - float(i * 13 % 40), 0, middle - 40 + 3.2f * float(i)},
          i);
}

void add_light() {
  set_sky(Sky::sunny);
  set_ambient({1.5f, 1.42f, 1.3f, 1}, {1.32f, 1.22f, 1.08f, 1}, {0.85f, 0.75f, 0.6f, 1});
  Object sun = scene_root().add("Directional Light");
  sun.make_sun({1.0f, 0.88f, 0.66f, 1});
  sun.set_angles({58, 305, 0});
}

}  // namespace

void build_home_scene() {
  build_plain_scene();
  Object camera = scene_root().add("StableCamera");
  camera.make_camera(70);
  camera.set_position({26.07f, 1.5f, middle});
  camera.set_angles({0, 270, 0});
  add_light();
  Object stalls = scene_root().add("Stables_Prefab"), cards = scene_root().add("Stables_HorseNameCard"),
         horses = scene_root().add("Stables_Horse");
  for (int number = 1; number <= 2 * row_length; ++number) add_stall(number, stalls, cards, horses);
  add_building();
  add_hall();
  add_yard();
  add_training_grounds();
}
