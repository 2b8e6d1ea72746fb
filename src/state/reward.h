// What the player is given: by a gift, a day of the calendar, a mission, a package or a reply. panels/reward.h reads,
// draws and words it.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/checked.h"

// Up to the coupons these are the numbers of the special offers, and up to the cards those of gUserFood.
// clang-format off
enum class Good {
  food_1 = 1, food_2, food_3, food_4, food_5, food_6, food_7, breeding_cards, coupons, coins, diamonds, medals
};
// clang-format on

struct RewardHorse {
  int stars = 0;
  int born = 0;        // 0 a racehorse, 1 a mare, 2 a stallion
  std::string name{};  // "": not chosen yet
};

struct Reward {
  std::int64_t& operator[](Good good) { return amounts[static_cast<int>(good)]; }
  std::int64_t operator[](Good good) const { return amounts[static_cast<int>(good)]; }
  bool has_horses() const { return five_star_horses != 0 || six_star_horses != 0; }

  Array<std::int64_t, static_cast<int>(Good::medals) + 1> amounts{};
  int five_star_horses = 0, six_star_horses = 0;
  std::vector<RewardHorse> horses{};  // those that are known already
};
