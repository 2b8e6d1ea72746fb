#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "content/models/course_stands.h"
#include "content/models/solid.h"
#include "core/log.h"
#include "engine/gui/gui.h"
#include "engine/pictures/image_file.h"
#include "engine/world/animation.h"
#include "engine/world/object.h"
#include "engine/world/world.h"
#include "tests/support/faults.h"
#include "tests/support/phone.h"
#include "tests/support/stand_in_horse.h"

namespace {

void expect_near(Vec3 is, Vec3 wanted, float tolerance = 0.0005f) {
  EXPECT_LT(glm::length(is - wanted), tolerance)
      << is.x << ", " << is.y << ", " << is.z << " is not " << wanted.x << ", " << wanted.y << ", " << wanted.z;
}

Object new_object(Vec3 place = {}, Vec3 angles = {}) {
  const Object object = scene_root().add("Thing");
  Object(object).set_position(place);
  Object(object).set_angles(angles);
  return object;
}

TEST(Transforms, turn_the_way_the_races_reckon) {
  expect_near(new_object({}, {0, 90, 0}).forward(), {1, 0, 0});   // clockwise from above
  expect_near(new_object({}, {90, 0, 0}).forward(), {0, -1, 0});  // a positive pitch looks down
  // z first, then x, then y: a roll of 90 puts the right side up, the pitch tips it forward, the yaw turns that to +x.
  expect_near(new_object({}, {30, 90, 90}).to_world({1, 0, 0}), {0.5f, 0.8660254f, 0});

  // A runner half way along a straight of 100 m, then in the middle of a bend of 90 degrees.
  Object pose = new_object({10, 0, 20});
  pose.move({47.85f, 0, 0.41f});
  expect_near(pose.position(), {57.85f, 0, 20.41f});
  pose.set_position({0, 0, 50});
  pose.turn_about({0, 5, 0}, 45);
  expect_near(pose.position(), {35.3553f, 0, 35.3553f});
  expect_near(pose.angles(), {0, 45, 0});

  // The lean about its own z axis is read back, and copied with the yaw turned by 90 it rolls the horse.
  pose.turn({0, 0, -4});
  expect_near(pose.angles(), {0, 45, -4});
  Object horse = new_object({}, pose.angles() + Vec3(0, 90, 0));
  expect_near(horse.forward(), {0.7071f, 0, -0.7071f});
  EXPECT_NEAR(horse.to_world({1, 0, 0}).y, -std::sin(glm::radians(4.0f)), 1e-5f);
}

TEST(Transforms, give_angles_back) {
  Object thing = new_object();
  for (const Vec3 set : {Vec3(270, 10, 0), Vec3(-90, 123.4f, 0), Vec3(0, 337, 0)}) {
    thing.set_angles(set);
    EXPECT_EQ(thing.angles(), set);  // as they were set: races compare them
  }
  // After any turn, straight up and down too, the angles that are read stand for the same orientation.
  Object copy = new_object();
  for (const float x : {-90.0f, -35.0f, 0.0f, 90.0f, 170.0f})
    for (const float y : {-120.0f, 0.0f, 45.0f})
      for (const float z : {-170.0f, 0.0f, 30.0f}) {
        thing.set_angles({x, y, 0});
        thing.turn({0, 0, z});
        copy.set_angles(thing.angles());
        expect_near(copy.forward(), thing.forward());
        expect_near(copy.to_world({1, 0, 0}), thing.to_world({1, 0, 0}));
      }
}

TEST(Transforms, hold_below_others) {
  Object group = new_object({100, 0, 0}, {0, 90, 0});
  group.set_scale({2, 2, 2});
  Object child = group.add("Child");
  child.set_local_position({0, 1, 3});
  expect_near(child.position(), {106, 2, 0});
  child.set_position({100, 2, 4});
  expect_near(child.position(), {100, 2, 4});
  child.set_angles({0, 100, 0});
  expect_near(child.angles(), {0, 100, 0});
  child.look_at({100, 2, -10});
  expect_near(child.angles(), {0, 180, 0});
  child.move({0, 0, 1});  // a metre of the world, whatever the scale
  expect_near(child.position(), {100, 2, 3});
}

TEST(Objects, are_found_by_name_and_by_path) {
  Object stables = scene_root().add("Stables");
  Object stall = stables.add("Stall1");
  Object horse = stall.add("Horse");
  const Object mesh = horse.add("hpHorse");
  const Object other = scene_root().add("Ranch").add("Horse").add("hpHorse");
  stables.show(false);

  EXPECT_EQ(find_object("hpHorse"), mesh);
  EXPECT_EQ(find_object("Stall1/Horse/hpHorse"), mesh);
  EXPECT_EQ(find_object("Ranch/Horse/hpHorse"), other);
  EXPECT_EQ(stall.find("Horse/hpHorse"), mesh);
  for (const char* const none : {"hphorse", "Stables/hpHorse", "Horse/", "/hpHorse", ""})
    EXPECT_FALSE(scene_root().find_optional(none));
  EXPECT_FALSE(stall.find_optional("Stall1/Horse"));

  const ExpectedFault fault("no object Gate");
  Object gate = find_object("Gate");
  gate = find_object("Gate");
  EXPECT_EQ(fault.count(), 1);
  gate.set_position({1, 2, 3});
  gate.set_parameter("Action", 1);
  gate.destroy();
  EXPECT_EQ(gate.add("Bar").position(), Vec3(0));

  const Object copy = stall.clone();
  EXPECT_EQ(copy.find("Horse/hpHorse").name(), "hpHorse");
  EXPECT_NE(copy.find("hpHorse"), mesh);
  horse.destroy();
  EXPECT_FALSE(mesh);
  EXPECT_FALSE(horse);
  EXPECT_TRUE(copy.find("hpHorse"));

  World::clear();
  EXPECT_FALSE(stables);
  EXPECT_FALSE(scene_root().find_optional("Ranch"));
}

struct Animations : testing::Test {
  static const Model& model() {
    static const Model horse = stand_in_horse(3, 1);
    return horse;
  }
  Object horse = scene_root().add("RaceHorse");
  Object mesh = horse.add("Horse_Model", &model());
};

TEST_F(Animations, follow_the_integer) {
  EXPECT_EQ(horse.state(), "Stand");  // through the object above the model, as the scenes do it
  horse.set_parameter("Action", 1);
  EXPECT_EQ(horse.state(), "Gallop");
  EXPECT_EQ(mesh.int_parameter("Action"), 1);
  horse.set_parameter("Move", 1);  // another way into a state
  EXPECT_EQ(horse.state(), "Walk");
  const ExpectedFault fault("no animation Action 99");
  horse.set_parameter("Action", 99);
  EXPECT_EQ(horse.state(), "Walk");
  EXPECT_EQ(horse.int_parameter("Action"), 99);
}

TEST_F(Animations, end_by_themselves_and_last_a_frame) {
  horse.set_parameter("Action", 3);
  World::update(10);  // a frame far longer than the clip
  EXPECT_EQ(horse.state(), "Nod");
  World::update(0.01f);
  EXPECT_EQ(horse.state(), "Stand");
  EXPECT_EQ(horse.int_parameter("Action"), 3);

  // The integer waits for the end, a direct call does not.
  horse.set_parameter("Action", 3);
  World::update(0.1f);
  horse.set_parameter("Action", 2);
  EXPECT_EQ(horse.state(), "Nod");
  World::update(0.3f);
  World::update(0.1f);
  EXPECT_EQ(horse.state(), "Walk");
  horse.set_parameter("Action", 3);
  horse.play("Gallop");
  World::update(1);
  EXPECT_EQ(horse.state(), "Gallop");
}

TEST_F(Animations, stand_still_at_speed_0_and_while_hidden) {
  horse.set_parameter("Action", 3);
  horse.set_play_speed(0);
  for (int i = 0; i < 3; ++i) World::update(1);
  EXPECT_EQ(horse.state(), "Nod");
  horse.set_play_speed(1);
  World::update(0.3f);
  horse.show(false);
  for (int i = 0; i < 3; ++i) World::update(1);
  EXPECT_EQ(horse.state(), "Nod");
  horse.show(true);  // from the start: 0.3 of 0.4 seconds had passed
  World::update(0.3f);
  World::update(0.05f);
  EXPECT_EQ(horse.state(), "Nod");
}

TEST(Fades, go_one_short_way_round) {
  struct Case {
    float from, to;
    const char* what;
  };
  for (const auto& [from, to, what] : {Case{170, -170, "the angles leap by a whole turn"},
                                       Case{0, 150, "the poses come to lie more than half a turn apart"}}) {
    Model arm;
    arm.bones.resize(1);
    arm.states = {{"Rein", 1, [=](float, Model::Pose pose) { pose[0].degrees.y = from; }},
                  {"Whip", 1, [=](float phase, Model::Pose pose) { pose[0].degrees.y = to + 200 * phase; }}};
    arm.leads = {{"Action", 1, "Whip"}};
    Animation animation(arm);
    std::array<glm::mat4, 1> bones{};
    animation.place_bones(bones);
    animation.set("Action", 1);
    for (int frame = 0; frame < 10; ++frame) {
      const glm::vec4 before = bones[0][2];
      animation.update(0.02f);
      animation.place_bones(bones);
      EXPECT_GT(glm::dot(before, bones[0][2]), std::cos(glm::radians(35.0f))) << what << ", frame " << frame;
    }
  }
}

struct DrawnWorld : testing::Test {
  Phone phone{{.width = 160, .height = 90, .output = EngineOptions::offscreen, .first_scene = ""}};
  Texture inset;  // the GUI shows it in the top left corner
  Object camera;

  DrawnWorld() {
    phone.show([this] { Gui::picture({0, 0, 40, 40}, inset); });
    camera = scene_root().add("Main Camera");
  }

  static Model square(Vec3 color) {
    Model model;
    for (const Point corner : {Point{0, 0}, Point{1, 0}, Point{0, 1}, Point{1, 1}})
      model.vertices.push_back({.position = {corner.x, 1 - corner.y, 0}, .normal = Vec3(0), .color = color});
    model.surfaces.push_back({.corners = {0, 1, 2, 2, 1, 3}});
    return model;
  }
  static std::array<int, 4> pixel(const Pixels& pixels, int x, int y) {
    const std::uint8_t* const p = &pixels.rgba[std::size_t(y * pixels.width + x) * 4];
    return {p[0], p[1], p[2], p[3]};
  }
};

TEST_F(DrawnWorld, photographs_on_a_transparent_ground) {
  const Model red = square({1, 0, 0}), green = square({0, 1, 0});
  scene_root().add("Red", &red);  // from the middle to the right and up
  Object behind = scene_root().add("Green", &green);
  behind.set_position({0, 0, 1});
  behind.set_scale({2, 2, 2});
  Object hidden = scene_root().add("Hidden", &green);
  hidden.set_position({-1, -1, 0});
  hidden.show(false);
  scene_root().add("Away", &green).set_angles({0, 180, 0});  // its back is not drawn
  camera.make_camera(90);
  camera.set_position({0, 0, -2});  // sees two metres each way
  set_sky(Sky::sunny);
  const Pixels picture = camera.photograph(128, 128);
  ASSERT_EQ(picture.width, 128);
  EXPECT_EQ(pixel(picture, 80, 48), (std::array{255, 0, 0, 255}));
  EXPECT_EQ(pixel(picture, 100, 30), (std::array{0, 255, 0, 255}));
  EXPECT_EQ(pixel(picture, 48, 80)[3], 0);
  EXPECT_EQ(pixel(picture, 48, 48)[3], 0);
}

// A solid one would fall between two rows of pixels, and come back in the next frame.
TEST_F(DrawnWorld, draws_a_wire_that_is_thinner_than_a_pixel_wherever_it_lies) {
  Model wire;
  wire.surfaces.push_back({.corners = {}, .thin = true, .form = Model::Form::wire});
  add_wire(wire, {-1, 0, 0}, {1, 0, 0}, 0.004f, {});  // half of one of the pixels from which a photograph is made
  Object rail = scene_root().add("Rail", &wire);
  camera.make_camera(90);
  camera.set_position({0, 0, -2});
  for (int step = 0; step < 8; ++step) {
    rail.set_position({0, 0.002f * float(step), 0});
    const Pixels picture = camera.photograph(64, 64);
    int covered = 0;
    for (int y = 0; y < 64; ++y) covered += pixel(picture, 32, y)[3];
    EXPECT_NEAR(covered, 255 / 8, 6) << step;
  }
}

TEST_F(DrawnWorld, shows_onlookers_from_before_from_behind_and_along_their_row) {
  Model row = make_onlookers(4, 1);
  row.surfaces[0].tint = {1, 0, 0, 1};
  row.surfaces[1].tint = {0, 1, 0, 1};
  scene_root().add("Onlookers", &row);
  camera.make_camera(40);
  const auto faces_and_backs = [&](Vec3 eye) {
    camera.set_position(eye);
    camera.look_at({0, 1, 0});
    const Pixels picture = camera.photograph(32, 32);
    std::array<int, 2> counts{};
    for (int i = 0; i < 32 * 32; ++i)
      for (std::size_t part = 0; part < 2; ++part) counts[part] += pixel(picture, i % 32, i / 32)[part] > 0;
    return counts;
  };
  const auto before = faces_and_backs({0, 1, 7}), behind = faces_and_backs({0, 1, -7}),
             along = faces_and_backs({7, 1, 0});
  EXPECT_TRUE(before[0] > 100 && before[1] == 0);
  EXPECT_TRUE(behind[0] == 0 && behind[1] > 100);
  EXPECT_GT(along[0] + along[1], 40);
}

// From the height of its hooves, a shadow that lies at them cannot be seen.
TEST_F(DrawnWorld, lays_shadows_on_the_ground_that_the_scene_names) {
  const Model model = stand_in_horse();
  Object sun = scene_root().add("Sun"), pole = scene_root().add("Pole"), figure = pole.add("Figure");
  sun.make_sun({1, 1, 1, 1});
  sun.set_angles({45, 90, 0});
  figure.set_position({0, 3, 0});
  figure.add("Horse", &model);
  camera.make_camera(60);
  camera.set_position({0, 3, -9});
  const auto middle_of_shadow = [&] {  // from the left; 0 when there is none
    const Pixels picture = camera.photograph(128, 64);
    int sum = 0, weight = 0;
    for (int y = 36; y < 64; ++y)
      for (int x = 0; x < 128; ++x) {
        sum += x * pixel(picture, x, y)[3];
        weight += pixel(picture, x, y)[3];
      }
    return weight ? sum / weight : 0;
  };
  EXPECT_EQ(middle_of_shadow(), 0);
  figure.cast_shadows_on(pole);
  const int on_the_level = middle_of_shadow();
  EXPECT_GT(on_the_level, 70);  // away from the sun
  pole.set_angles({0, 0, 15});  // the ground rises to the right, and catches it sooner
  figure.set_position({0, 3, 0});
  figure.set_angles({0, 0, 0});
  EXPECT_LT(middle_of_shadow(), on_the_level);
  EXPECT_GT(middle_of_shadow(), 64);
}

TEST_F(DrawnWorld, centres_the_lines_of_a_text) {
  Object card = scene_root().add("Card");
  camera.make_camera(60);
  camera.set_position({0, 0, -2});
  for (const char* const text : {"I\nWWWW", "I\rWWWW"}) {
    card.set_text(text, 500);
    const Pixels seen = camera.photograph(64, 64);
    int above = 0, beside = 0, below = 0;
    for (int y = 0; y < 64; ++y)
      for (int x = 0; x < 64; ++x) (y >= 32 ? below : x >= 28 && x < 36 ? above : beside) += pixel(seen, x, y)[3] > 128;
    EXPECT_GT(above, 5);
    EXPECT_EQ(beside, 0);
    EXPECT_GT(below, 100);
  }
}

TEST_F(DrawnWorld, dresses_and_moves_a_horse) {
  const Model model = stand_in_horse();
  Object horse = scene_root().add("Horse", &model);
  horse.set_tint({0, 0, 1, 1});
  camera.make_camera(60);
  camera.set_position({-4, 1, 0});
  camera.look_at({0, 1, 0});
  set_ambient({2, 2, 2, 1}, {2, 2, 2, 1}, {2, 2, 2, 1});
  const Pixels standing = camera.photograph(64, 64);
  EXPECT_EQ(pixel(standing, 32, 29), (std::array{0, 0, 255, 255}));  // the barrel
  horse.set_texture(make_picture("yellow", {1, 1, {255, 255, 0, 255}}));
  horse.set_tint({1, 1, 1, 1});
  horse.play("Gallop");
  phone.run(0.2f);
  const Pixels galloping = camera.photograph(64, 64);
  EXPECT_EQ(pixel(galloping, 32, 29), (std::array{255, 255, 0, 255}));
  int moved = 0;
  for (int x = 16; x < 48; ++x) moved += pixel(standing, x, 42)[3] != pixel(galloping, x, 42)[3];
  EXPECT_GT(moved, 3);  // the legs

  Object partner = scene_root().add("Partner", &model);
  partner.set_position({4, 0, 3});
  partner.set_texture(make_picture("green", {1, 1, {0, 255, 0, 255}}));
  EXPECT_EQ(pixel(camera.photograph(64, 64), 32, 29), (std::array{255, 255, 0, 255})) << "in the partner's first frame";
}

TEST_F(DrawnWorld, shows_the_camera_that_was_shown_last) {
  const Model red = square({1, 0, 0}), green = square({0, 1, 0}), blue = square({0, 0, 1});
  const auto filmed = [](const char* name, float height, const Model& model) {
    Object thing = scene_root().add("Thing", &model);
    thing.set_position({-0.5f, height - 0.5f, 2});
    Object eye = scene_root().add(name);
    eye.make_camera(10);
    eye.set_position({0, height, 0});
    return eye;
  };
  Object first = filmed("PRingCamera1", 0, red), second = filmed("PRingCamera2", 50, green);
  Object race = filmed("RaceCamera", 100, blue);
  inset = race.draw_to_picture(64, 32);
  EXPECT_EQ(inset.width(), 64);
  EXPECT_EQ(race.draw_to_picture(64, 32), inset);

  const auto colors = [&] {  // of the inset and of the rest
    const std::string file = testing::TempDir() + "shown_camera.png";
    phone.save(file);
    const Pixels screen = read_image(file);
    return std::pair(pixel(screen, 20, 20), pixel(screen, 80, 45));
  };
  constexpr std::array r{255, 0, 0, 255}, g{0, 255, 0, 255}, b{0, 0, 255, 255}, black{0, 0, 0, 255};
  EXPECT_EQ(colors(), std::pair(b, g));
  first.show(true);
  EXPECT_EQ(colors(), std::pair(b, r));
  first.show(false);
  EXPECT_EQ(colors(), std::pair(b, g));
  second.show(false);
  race.destroy();
  EXPECT_EQ(colors(), std::pair(black, black));
}

}  // namespace
