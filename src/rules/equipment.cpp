#include "rules/equipment.h"

#include <algorithm>
#include <array>

#include "rules/horses.h"
#include "state/horses.h"

using namespace PubF;

Column<int>& item_levels(int item) {
  return *std::array{&gHORHA, &gHORHB, &gHORHC, &gHORHD}.at(static_cast<std::size_t>(item - 1));
}

Column<int>& item_limits(int item) {
  constexpr std::array limits{&gHORItemALevel, &gHORItemBLevel, &gHORItemCLevel, &gHORItemDLevel};
  return *limits.at(static_cast<std::size_t>(item - 1));
}

bool can_be_raised(int item, int row) {
  return item_levels(item)[row] < std::min(item_limits(item)[row], top_item_level);
}

ItemPrice price_of_level(int level) {
  constexpr int last_for_coins = 5;
  return {getItemCreditsDiamond(level), level > last_for_coins};
}
