#include "server/dividends.h"

#include <algorithm>

#include "server/stakes.h"

namespace server {
namespace {

int units_on(const std::vector<Line>& lines, const std::set<int>& placed) {
  int units = 0;
  for (const Line& line : lines) {
    const auto is_in_line = [&](int runner) { return line.bankers.contains(runner) || line.legs.contains(runner); };
    if (std::ranges::includes(placed, line.bankers) && std::ranges::all_of(placed, is_in_line)) units += line.unit;
  }
  return units;
}

std::vector<Dividend> dividends_of(const World& world, const Race& ran, const Staked& staked) {
  const odds::Table table = odds_of(world, ran);
  const int a = ran.placed(1).number, b = ran.placed(2).number, c = ran.placed(3).number;
  std::vector<Dividend> all;
  const auto pays = [&](std::size_t pool, float odds, Staked::Pick pick) {
    all.push_back({pool, odds, staked.units[pool].contains(pick) ? staked.units[pool].at(pick) : 0});
  };
  const auto pair_pays = [&](std::size_t pool, const odds::PerPair& odds, int one, int other) {
    const auto [low, high] = std::minmax(one, other);
    pays(pool, odds[low][high], {low, high});
  };
  pays(BetPool::win, table.win[a], {a, 0});
  for (const int runner : {a, b, c}) pays(BetPool::place, table.place[runner], {runner, 0});
  pair_pays(BetPool::quinella, table.quinella, a, b);
  pair_pays(BetPool::quinella_place, table.quinella_place, a, b);
  pair_pays(BetPool::quinella_place, table.quinella_place, a, c);
  pair_pays(BetPool::quinella_place, table.quinella_place, b, c);
  pays(BetPool::forecast, table.forecast[a][b], {a, b});
  all.push_back(
      {BetPool::tierce, static_cast<float>(tierce_odds(ran)), units_on(staked.lines[BetPool::tierce], {a, b, c})});
  all.push_back({BetPool::trio, static_cast<float>(trio_odds(ran)), units_on(staked.lines[BetPool::trio], {a, b, c})});
  static_assert(BetPool::trio + 1 == BetPool::all, "what does the new kind of bet pay?");
  return all;
}

}  // namespace

std::vector<Dividend> reckon(const World& world, const Race& ran, Bet& bet) {
  const std::vector<Dividend> dividends = dividends_of(world, ran, read_stakes(bet.stakes, ran.terms.runners).value());
  bet.won_in = {};
  for (const auto& [pool, odds, units] : dividends)
    bet.won_in[pool] += static_cast<std::int64_t>(odds * static_cast<float>(units));
  return dividends;
}

}  // namespace server
