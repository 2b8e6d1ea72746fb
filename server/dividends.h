// What a bet pays once its race has started, by the odds that the card has shown.
#pragma once
#include <vector>

#include "server/race.h"

namespace server {

struct Dividend {
  std::size_t pool;
  float odds;
  int units;  // that he has on it
};
std::vector<Dividend> reckon(const World& world, const Race& ran, Bet& bet);  // notes in the bet what each pool has won

}  // namespace server
