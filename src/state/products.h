// What the phone's store sells for the game. An item number names a purchase all the way to the server: 1 to 15 a
// product, above 100 a package.
#pragma once
#include <string>
#include <string_view>

struct Product {
  std::string_view currency;  // as the store spells it
  int cents;                  // of a US dollar
  int total, bonus;           // the bonus is a part of the total

  float price() const { return static_cast<float>(cents) / 100; }

  // Each has a twin that gives twice as much for the same price.
  std::string store_id(bool doubled) const {
    return "qva_" + std::string(currency) + (doubled ? "x2_" : "_") + std::to_string(10000 + cents).substr(1);
  }
};

inline constexpr int products_of_a_kind = 5, last_product = 15;

// clang-format off
inline constexpr Product products[last_product + 1] = {
    {},
    {"coin",      99,   30,    0},
    {"coin",     899,  300,   28},
    {"coin",    1999,  700,   95},
    {"coin",    4999, 1864,  350},
    {"coin",    9999, 4030, 1000},
    {"diamond",   99,    3,    0},
    {"diamond",  899,   30,    3},
    {"diamond", 1999,   70,   10},
    {"diamond", 4999,  186,   35},
    {"diamond", 9999,  403,  100},
    {"gold",      99,    3,    0},
    {"gold",     899,   30,    3},
    {"gold",    1999,   70,   10},
    {"gold",    4999,  186,   35},
    {"gold",    9999,  403,  100},
};
// clang-format on

constexpr bool is_product(int item) { return item >= 1 && item <= last_product; }

inline constexpr int package_items = 100;  // and a package's id is its item number
inline constexpr int region_item = 115;    // opens the ranch of the region where the player is

// The ids of the packages that can be had again after a while
namespace Chest {
enum : int { daily = 2, weekly, for_video };
}
