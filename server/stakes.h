// The texts of a bet, read and written apart from the client's.
#pragma once
#include <algorithm>
#include <map>
#include <optional>
#include <ranges>
#include <set>
#include <utility>

#include "server/terms.h"
#include "server/world.h"

namespace server {

constexpr int most_bet_units = 99;  // on one selection, in credits

struct BetKind {
  std::size_t pool;
  int runners;  // that a stake is on; three are a line
  bool in_order;
  int in_rankings;  // its number there
};
constexpr BetKind bet_kinds[] = {
    {BetPool::win, 1, false, 1},      {BetPool::place, 1, false, 2},
    {BetPool::quinella, 2, false, 3}, {BetPool::quinella_place, 2, false, 4},
    {BetPool::forecast, 2, true, 5},  {BetPool::tierce, 3, true, 7},
    {BetPool::trio, 3, false, 6},
};
static_assert(std::ranges::equal(bet_kinds, std::views::iota(std::size_t{0}, std::size_t{BetPool::all}), {},
                                 &BetKind::pool),
              "each kind of bet has its row here, in the order of BetPool");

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

std::int64_t server_number(const Bet& bet);                             // of the race on which it is
Bet* find_bet(World& world, const Player& player, const RaceKey& key);  // placed where he is now; null for none
Goods bet_money(const Terms& terms, std::int64_t amount);               // local and international races are bet in coin

}  // namespace server
