#include <gtest/gtest.h>

#include <array>
#include <cmath>
#include <glm/trigonometric.hpp>
#include <string>
#include <tuple>
#include <vector>

#include "content/models/office.h"
#include "content/scenes/arcade.h"
#include "content/scenes/home.h"
#include "content/scenes/office.h"
#include "content/scenes/ranch.h"
#include "engine/platform/device.h"
#include "engine/world/node.h"
#include "engine/world/object.h"
#include "stable/camera.h"
#include "tests/support/phone.h"

namespace {

struct Sight {
  float deep, aside;  // metres ahead of the camera; to the right of the picture's middle, at a distance of 1
};
Sight see(Object camera, Vec3 place) {
  const Vec3 way = place - camera.position(), ahead = camera.forward(), right(ahead.z, 0, -ahead.x);
  const float deep = way.x * ahead.x + way.z * ahead.z;
  return {deep, (way.x * right.x + way.z * right.z) / deep};
}

// On the design, whatever the screen's shape
float x_of(Object camera, Vec3 place) {
  const Point screen = Device::screen_size();
  const float half_width = std::tan(glm::radians(camera.field_of_view() / 2)) * screen.x / screen.y;
  return 640 * (1 + see(camera, place).aside / half_width);
}

// What the home screen finds by name, and where its camera looks for the horse in each stall.
TEST(HomeScene, has_a_horse_in_view_of_each_stall) {
  Phone phone;
  build_home_scene();
  Object camera = find_object("StableCamera");
  constexpr float places[] = {24.0f, 19.9f, 15.8f, 11.7f, 7.5f, 3.4f, -0.7f, -4.8f, -8.9f, -13.1f};
  for (int number = 1; number <= 20; ++number) {
    const std::string own = std::to_string(number);
    for (const std::string& path :
         {"Stables_Prefab/Stables_S1_" + own + "/DoorA" + own, "Stables_HorseNameCard/HorseNo" + own,
          "Stables_HorseNameCard/HorseName" + own, "StablesBoardA_" + own, "StablesBoardB_" + own,
          "StablesCylinder" + own, "hpHorse" + own})
      EXPECT_TRUE(find_object(path)) << path;
    const bool far_row = (number - 1) / 5 % 2 == 1;
    camera.set_position({places[(number - 1) % 5 + (number > 10 ? 5 : 0)], 1.5f, 5.27f});
    camera.set_angles({0, far_row ? 326.0f : 236.0f, 0});
    // The panels cover the right half of the picture, which is 0.48 wide each way at a distance of 1.
    const auto [deep, aside] = see(camera, find_object("Stables_Horse/HorseHPmodel" + own).to_world({0, 1.7f, 1.4f}));
    EXPECT_GT(deep, 1) << number;
    EXPECT_GT(aside, -0.45f) << number;
    EXPECT_LT(aside, 0.1f) << number;
  }
}

TEST(HomeScene, has_the_training_grounds) {
  Phone phone;
  build_home_scene();
  for (const char* const path :
       {"Directional Light",
        "MachineCenterPt/WalkingMachine_PlaneGroup/HorseWalkingDummy/ParadeRing_Horse_Walk01/hpHorse",
        "Horse_swimming/hpHorse", "RanchHorse/hpHorse", "RunCamera", "FootPrint", "ItemHorse1", "ItemHorse_Model1"})
    EXPECT_TRUE(find_object(path)) << path;
  for (const char* const ground :
       {"WalkingMachine", "SwimmingPool_Prefab", "HorseFarmRanch", "ClimbUpHill", "Racecource_Prefab"})
    EXPECT_FALSE(find_object(ground).shown()) << ground;
  for (int runner = 1; runner <= 4; ++runner) {
    for (const char* const name : {"RaceHorse", "Horse_Model", "Grass_Particle", "Grass_PS", "Ridder_Model"})
      EXPECT_TRUE(find_object(name + std::to_string(runner))) << name << runner;
    find_object("Ridder" + std::to_string(runner)).play("JockeyReady");
    EXPECT_EQ(find_object("Ridder" + std::to_string(runner)).state(), "JockeyReady");
  }
}

Phone phone_of(int width) {
  return Phone({.width = width, .output = EngineOptions::recorded, .sound = false, .first_scene = ""});
}

TEST(RanchScene, has_the_whole_horse_beside_the_list_on_any_screen) {
  constexpr float list_ends = 890, buttons_begin = 1210;
  for (const int width : {960, 1280, 1600}) {
    const Phone phone = phone_of(width);
    build_ranch_scene();
    const Object camera = find_object("Main Camera");
    Object horse = find_object("HorseHPmodel");
    for (const float yaw : {80.0f, 101.0f}) {  // each horse stands a little differently
      horse.set_angles({0, yaw, 0});
      for (const float end : {1.6f, -1.0f}) {
        const float x = x_of(camera, horse.to_world({0, 1.5f, end}));
        EXPECT_GT(x, list_ends) << width << ' ' << yaw << ' ' << end;
        EXPECT_LT(x, buttons_begin) << width << ' ' << yaw << ' ' << end;
      }
    }
  }
}

TEST(HomeScene, has_the_whole_head_in_each_stall_and_the_whole_horse_in_its_equipment_on_any_screen) {
  constexpr float equipment_begins = 590;
  const Phone phone;
  build_home_scene();
  StableCamera camera;
  const auto x_in_view = [](const std::string& horse, Vec3 part) {
    return x_of(find_object("StableCamera"), find_object(horse).to_world(part));
  };
  for (const float width : {960.0f, 1280.0f, 1600.0f}) {
    camera.look_at_item_horse();
    Device::set_screen_size({width, 720});
    Scenes::resize();
    EXPECT_GT(x_in_view("ItemHorse1", {0, 1.5f, -1.0f}), 0) << width;
    EXPECT_LT(x_in_view("ItemHorse1", {0, 1.5f, 1.6f}), equipment_begins) << width;
    for (int stall = 1; stall <= 20; ++stall) {
      camera.jump_to(stall);
      EXPECT_GT(x_in_view("Stables_Horse/HorseHPmodel" + std::to_string(stall), {0, 1.5f, 1.6f}), 0)
          << width << ' ' << stall;
    }
  }
}

// Where each thing stands, and how wide each camera sees
std::vector<std::array<float, 7>> layout() {
  std::vector<std::array<float, 7>> all;
  for (const Node& node : Node::all) {
    const auto& [place, angles] = std::tie(node.place, node.angles);
    all.push_back(
        {place.x, place.y, place.z, angles.x, angles.y, angles.z, node.camera ? node.camera->field_of_view : 0});
  }
  return all;
}

TEST(EveryScene, fits_a_window_of_another_shape_as_if_it_had_been_built_there) {
  for (const SceneRow& scene : scenes) {
    if (!scene.content) continue;
    const auto layout_in = [&](int width, int later) {
      const Phone phone = phone_of(width);
      scene.content();
      if (later != width) {
        Device::set_screen_size({float(later), 720});
        Scenes::resize();
      }
      return layout();
    };
    EXPECT_TRUE(layout_in(960, 1600) == layout_in(1600, 1600)) << scene.name;
  }
}

TEST(ArcadeScene, has_the_whole_horse_between_the_lists_on_any_screen) {
  constexpr float left_list_ends = 308, right_list_begins = 969;
  for (const int width : {960, 1280, 1600}) {
    const Phone phone = phone_of(width);
    build_arcade_scene();
    ToyRace show;
    show.start();
    show.update(10);  // to its end
    for (const float end : {1.6f, -1.0f}) {
      const float x = x_of(find_object("ArcadeCamera"), show.horse().to_world({0, 1.5f, end}));
      EXPECT_GT(x, left_list_ends) << width << ' ' << end;
      EXPECT_LT(x, right_list_begins) << width << ' ' << end;
    }
  }
}

TEST(OfficeScene, has_all_trophies_beside_the_record_on_any_screen) {
  constexpr float record_begins = 800;
  for (const int width : {960, 1280, 1600}) {
    const Phone phone = phone_of(width);
    build_office_scene();
    const Vec3 half_a_slot{0, 0, Office::slot_width / 2};
    for (const Vec3 end : {UserInfoF::getWinCupPos(1) + half_a_slot, UserInfoF::getWinCupPos(5) - half_a_slot}) {
      const float x = x_of(find_object("Main Camera"), end);
      EXPECT_GT(x, 0) << width;
      EXPECT_LT(x, record_begins) << width;
    }
  }
}

}  // namespace
