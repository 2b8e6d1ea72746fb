// What a horse wears. The first four items have a level that can be raised; the reins and the last three have colours.
#pragma once
#include "core/rows.h"

namespace Item {
enum : int { saddle = 1, reins, bit, horseshoes, hood, pacifiers, bandages };
}

inline constexpr int top_item_level = 10;

inline bool has_level(int item) { return item >= Item::saddle && item <= Item::horseshoes; }
Column<int>& item_levels(int item);  // gHORHA to gHORHD
Column<int>& item_limits(int item);  // gHORItemALevel to gHORItemDLevel
bool can_be_raised(int item, int row);

struct ItemPrice {
  int amount;
  bool in_diamonds;  // or else in coins
};
ItemPrice price_of_level(int level);
