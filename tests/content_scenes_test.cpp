#include <gtest/gtest.h>

#include <string>

#include "content/scenes/home.h"
#include "engine/world/object.h"
#include "tests/support/phone.h"

namespace {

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
    const Vec3 head = find_object("Stables_Horse/HorseHPmodel" + own).to_world({0, 1.7f, 1.4f}) - camera.position();
    const Vec3 ahead = camera.forward(), right(ahead.z, 0, -ahead.x);
    const float deep = head.x * ahead.x + head.z * ahead.z, aside = (head.x * right.x + head.z * right.z) / deep;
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

}  // namespace
