// The packages of the shop, which the player knows as chests. The list is fetched once a day (P05).
#pragma once
#include <string>
#include <vector>

#include "core/lifetime.h"
#include "state/reward.h"

struct Package {
  enum Luck { all_given, money_and_one, just_one };  // how many of its goods the buyer gets

  int id = 0;
  std::string store_id;
  int art = 1;
  std::string title;  // "": the text of its event
  float price = 0;    // in US dollars
  Reward reward;
  std::string start, end;  // of its sale, by the device's clock; without both it is always on sale
  int one_time = 0, luck = all_given, event = 0, place = 0;
};

namespace NewShopF {

inline std::vector<Package>& packages = of_season;  // as they are shown

std::string title_of(const Package& package);
bool is_sold_out(const Package& package);  // it is sold once, and the player has had it
bool must_wait(const Package& package);    // until he can have it again
void take_package(const Package& package);

}  // namespace NewShopF
