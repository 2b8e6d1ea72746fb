// Mirrors, blur, waves and the quality levels, as they are drawn.
#include <gtest/gtest.h>

#include "engine/gui/gui.h"
#include "engine/world/effects.h"
#include "engine/world/node.h"
#include "tests/support/faults.h"
#include "tests/support/phone.h"

namespace {

using Rgb = std::array<int, 3>;

// Upright and seen along +z, from the origin to the right and up
Model square(Vec3 color, float size) {
  Model model;
  for (const Point corner : {Point{0, 0}, Point{1, 0}, Point{0, 1}, Point{1, 1}})
    model.vertices.push_back({.position = size * Vec3(corner.x, 1 - corner.y, 0), .normal = Vec3(0), .color = color});
  model.surfaces.push_back({.corners = {0, 1, 2, 2, 1, 3}});
  return model;
}

Model pond(Vec3 color) {
  Model model = square(color, 40);
  for (Model::Vertex& vertex : model.vertices) vertex.position = {vertex.position.x - 20, 0, vertex.position.y};
  return model;
}

struct WorldEffects : testing::Test {
  Phone phone{{.width = 160, .height = 90, .output = EngineOptions::offscreen, .first_scene = ""}};
  Texture laid_over;
  Object camera;
  const Model red = square({1, 0, 0}, 4), green = square({0, 1, 0}, 4), water = pond({0, 0, 1});

  WorldEffects() {
    phone.show([this] { Gui::picture({0, 0, 160, 90}, laid_over); });
    camera = scene_root().add("Main Camera");
    camera.make_camera(60);
    camera.set_position({0, 1, 0});
    scene_root().add("Above, to the right", &red).set_position({0, 0, 10});
    scene_root().add("Below, to the left", &green).set_position({-4, -4, 10});
  }

  Rgb seen(int x, int y) {
    const Pixels pixels = phone.look();
    const std::uint8_t* const p = &pixels.rgba[std::size_t(y * pixels.width + x) * 4];
    return {(p[0] + 32) / 64, (p[1] + 32) / 64, (p[2] + 32) / 64};  // in quarters
  }
};

}  // namespace

TEST_F(WorldEffects, AMirrorShowsWhatIsAboveItAndAPaneWhatIsBelow) {
  const Object lake = scene_root().add("Lake", &water);
  for (const int quality : {1, 3}) {
    Device::set_quality(quality);
    make_mirror(lake, {.share = 0.5f});
    EXPECT_EQ(seen(95, 30), (Rgb{4, 0, 0}));
    EXPECT_EQ(seen(95, 70), (Rgb{2, 0, 2}));
    EXPECT_EQ(seen(65, 70), (Rgb{0, 0, 2}));
    make_mirror(lake, {.Flip = false, .share = 0.5f});
    EXPECT_EQ(seen(95, 70), (Rgb{0, 0, 2}));
    EXPECT_EQ(seen(65, 70), (Rgb{0, 2, 2}));
  }
}

TEST_F(WorldEffects, ABlurSoftensEdgesAndKeepsThePictureUpright) {
  Device::set_quality(3);  // samples cannot be copied into a smaller picture: they must be resolved before
  EXPECT_EQ(seen(79, 35), (Rgb{0, 0, 0}));
  laid_over = blur_view(camera, GaussianBlur{.downSample = 1});
  EXPECT_EQ(laid_over.width(), 80);
  EXPECT_EQ(seen(79, 35), (Rgb{2, 0, 0}));
  EXPECT_EQ(seen(95, 35), (Rgb{4, 0, 0}));
}

TEST_F(WorldEffects, WavesMoveTheirOwnCopyOfTheModelAndItsPicture) {
  const Object lake = scene_root().add("Lake", &water);
  {
    const ExpectedFault fault("too few vertices");
    make_waves(lake);
  }
  make_waves(lake, {.Height = 2, .frequencies = {0, 0, 0, 0}, .vertices = {0, 1, 2}});
  phone.frame(1);
  const Node& node = *Node::get(lake);
  EXPECT_FLOAT_EQ(node.model->vertices[3].position.y, 2 * std::sin(1.0f) * (1 / 30.f + 1 / 25.f + 1 / 35.f + 1 / 40.f));
  EXPECT_EQ(water.vertices[3].position.y, 0);
  EXPECT_FLOAT_EQ(node.materials[0].offset.x, 0.05f);
}

TEST_F(WorldEffects, AGridHoldsOneMoreInARowThanItsLastColumn) {
  const Object shelf = scene_root().add("Shelf");
  std::vector<Object> items;
  for (int i = 0; i < 9; ++i) items.push_back(shelf.add("Item"));
  arrange_in_grid(shelf, {2, 5, 3}, 3);
  EXPECT_EQ(items[3].position(), Vec3(6, 0, 0));
  EXPECT_EQ(items[8].position(), Vec3(0, 0, 6));
}
