// What can be bet on in a pool, and what wins.
//
//   for (const Selection on : Selections(Pool::quinella, 14)) ...   // (1, 2), (1, 3) ... (13, 14)
#pragma once
#include <algorithm>
#include <iterator>

#include "state/stakes.h"

enum class StakeOn { runner, pair, ordered_pair, line, ordered_line };
constexpr StakeOn stake_is_on(Pool pool) {
  constexpr StakeOn all[] = {
#define POOL(name, on, ...) StakeOn::on,
#include "state/pools.inc"
#undef POOL
  };
  return all[static_cast<std::size_t>(pool)];
}
constexpr bool order_counts(Pool pool) {
  return stake_is_on(pool) == StakeOn::ordered_pair || stake_is_on(pool) == StakeOn::ordered_line;
}
constexpr bool is_line_pool(Pool pool) { return stake_is_on(pool) >= StakeOn::line; }
constexpr bool is_pair_pool(Pool pool) { return stake_is_on(pool) != StakeOn::runner && !is_line_pool(pool); }

// Two runners as the pool keeps them.
constexpr Selection pair_in(Pool pool, int first, int second) {
  return order_counts(pool) || first < second ? Selection{first, second} : Selection{second, first};
}

// The selections of a pool in a field of so many runners, in the order that bet strings and odds depend on.
class Selections {
 public:
  class Iterator {
   public:
    constexpr Iterator(Pool pool, int runners) : pool_(pool), runners_(runners), at_{1, is_pair_pool(pool) ? 2 : 0} {}
    constexpr Selection operator*() const { return at_; }
    constexpr bool operator==(std::default_sentinel_t) const { return std::max(at_.first, at_.second) > runners_; }
    constexpr Iterator& operator++() {
      if (!is_pair_pool(pool_)) {
        ++at_.first;
        return *this;
      }
      if (++at_.second == at_.first) ++at_.second;
      if (at_.second > runners_) at_ = {at_.first + 1, order_counts(pool_) ? 1 : at_.first + 2};
      return *this;
    }

   private:
    Pool pool_;
    int runners_;
    Selection at_;
  };

  constexpr Selections(Pool pool, int runners) : pool_(pool), runners_(std::min(runners, RunV::gMaxRacingHorse)) {}
  constexpr Iterator begin() const { return {pool_, runners_}; }
  constexpr std::default_sentinel_t end() const { return {}; }

 private:
  Pool pool_;
  int runners_;
};

struct FirstThree {
  int first = 0, second = 0, third = 0;
  constexpr bool has(int runner) const { return runner == first || runner == second || runner == third; }
};

constexpr bool wins(Pool pool, Selection on, FirstThree order) {
  switch (pool) {
    case Pool::win: return on.first == order.first;
    case Pool::place: return order.has(on.first);
    case Pool::quinella_place: return order.has(on.first) && order.has(on.second);
    case Pool::quinella:
    case Pool::forecast: return on == pair_in(pool, order.first, order.second);
    case Pool::tierce:
    case Pool::trio: break;
  }
  return false;
}
