#include "content/scenes/home.h"

#include <algorithm>
#include <random>

#include "content/models/solid.h"
#include "content/scenes/ground.h"
#include "content/scenes/plain.h"
#include "engine/object.h"

namespace {

constexpr float first_wall = 30.1f, box_width = 4.1f, middle = 5.27f, aisle = 4.8f, height = 3.4f;
constexpr int boxes = 12;  // a side

Model solid() {
  Model made;
  made.surfaces.resize(1);
  return made;
}

// A rough surface in one colour
Texture paving() {
  std::minstd_rand luck;
  Pixels pixels{128, 128, {}};
  for (int i = 0; i < 128 * 128; ++i) {
    const auto shade = float(230 + luck() % 26);
    for (const float part : {0.62f, 0.57f, 0.5f}) pixels.rgba.push_back(std::uint8_t(part * shade));
    pixels.rgba.push_back(255);
  }
  return make_picture("paving", pixels);
}

// The front of a box: boards below, bars above, and the posts that carry the roof.
Model box_front() {
  constexpr Paint board{{0.62f, 0.41f, 0.24f}}, plank{{0.7f, 0.48f, 0.29f}}, iron{{0.16f, 0.2f, 0.19f}};
  Model made = solid();
  add_box(made, {0, 0, -0.1f}, {0.2f, height, 0.12f}, board);
  for (int i = 0; i < 6; ++i) {
    const float low = 0.05f + 0.22f * float(i);
    add_box(made, {0.2f, low, -0.04f}, {box_width, low + 0.2f, 0.04f}, i % 2 ? board : plank);
  }
  add_box(made, {0.2f, 1.36f, -0.07f}, {box_width, 1.44f, 0.07f}, iron);
  for (int i = 1; i < 26; ++i) {
    const float left = 0.2f + 0.15f * float(i);
    add_box(made, {left, 1.44f, -0.012f}, {left + 0.025f, 2.3f, 0.012f}, iron);
  }
  add_box(made, {0.2f, 2.3f, -0.07f}, {box_width, 2.38f, 0.07f}, iron);
  add_box(made, {0.2f, 2.9f, -0.08f}, {box_width, 3.1f, 0.08f}, board);
  return made;
}

Model box_inside() {
  Model made = solid();
  add_box(made, {0, 0, 3.6f}, {box_width, height, 3.8f}, {{0.66f, 0.6f, 0.5f}});
  add_box(made, {0, 0, 0.1f}, {0.12f, 2.2f, 3.6f}, {{0.5f, 0.36f, 0.24f}});
  return made;
}

// A beam over the aisle, and the roof, which lets the daylight in along its ridge
Model roof_piece() {
  Model made = solid();
  for (const float side : {-1.0f, 1.0f}) {
    const float ridge = 0.8f * side, eaves = 6.4f * side;
    add_box(made, {0, height + 0.25f, std::min(ridge, eaves)}, {box_width, height + 0.35f, std::max(ridge, eaves)},
            {{0.72f, 0.6f, 0.46f}});
  }
  add_box(made, {0, height, -aisle / 2 - 0.2f}, {0.2f, height + 0.25f, aisle / 2 + 0.2f}, {{0.4f, 0.26f, 0.16f}});
  return made;
}

}  // namespace

void build_home_scene() {
  build_plain_scene();
  Object camera = scene_root().add("StableCamera");
  camera.make_camera(70);
  camera.set_position({26.07f, 1.5f, middle});
  camera.set_angles({0, 270, 0});
  set_sky(Sky::sunny);
  set_ambient({1.5f, 1.45f, 1.35f, 1}, {1.3f, 1.25f, 1.15f, 1}, {1.1f, 1, 0.85f, 1});
  Object sun = scene_root().add("Directional Light");
  sun.make_sun({0.8f, 0.75f, 0.6f, 1});
  sun.set_angles({50, 300, 0});

  static const Model floor = flat_ground(120, 1.2f), front = box_front(), inside = box_inside(), roof = roof_piece();
  static const Texture stone = paving();
  scene_root().add("Floor", &floor).set_texture(stone);
  for (int i = 0; i < boxes; ++i) {
    const float left = first_wall - box_width * float(i + 1);
    for (const float side : {-1.0f, 1.0f}) {
      Object box = scene_root().add("Box", &front);
      box.set_position({side < 0 ? left + box_width : left, 0, middle + side * aisle / 2});
      box.set_angles({0, side < 0 ? 180.0f : 0.0f, 0});
      box.add("Inside", &inside);
    }
    scene_root().add("Beam", &roof).set_position({left, 0, middle});
  }
}
