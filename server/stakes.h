// The texts of a bet, read and written apart from the client's.
#pragma once
#include <map>
#include <optional>
#include <set>
#include <utility>

#include "server/terms.h"
#include "server/world.h"

namespace server {

constexpr int most_bet_units = 99;  // on one selection, in credits

struct Line {
  std::set<int> bankers{}, legs{};
  int unit = 0;
};

struct Staked {
  using Pick = std::pair<int, int>;  // a runner and 0, or two: the lower first, or in the order of a forecast

  std::array<std::map<Pick, int>, BetPool::all> units{};  // only what is above 0
  std::array<std::vector<Line>, BetPool::all> lines{};    // of tierce and trio

  Staked& operator+=(const Staked& more);
  std::int64_t cost() const;
  std::int64_t cost_of(std::size_t pool) const;
};

std::optional<Staked> read_stakes(const BetTexts& texts, int runners);  // empty for texts that no client writes
BetTexts write_stakes(const Staked& staked);

Bet* find_bet(World& world, const Player& player, const RaceKey& key);  // placed where he is now; null for none
Goods bet_money(const Terms& terms, std::int64_t amount);               // local and international races are bet in coin

}  // namespace server
