// The player's stakes on the race of the open card: those the server has accepted, and those it has not seen yet.
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "state/race_card.h"

enum class Pool {
#define POOL(name, ...) name,
#include "state/pools.inc"
#undef POOL
};
inline constexpr Pool all_pools[] = {
#define POOL(name, ...) Pool::name,
#include "state/pools.inc"
#undef POOL
};

template <class T>
struct PerPool {
  std::array<T, std::size(all_pools)> each{};
  T& operator[](Pool pool) { return each[static_cast<std::size_t>(pool)]; }
  const T& operator[](Pool pool) const { return each[static_cast<std::size_t>(pool)]; }
  bool operator==(const PerPool&) const = default;
};

// Stakes as text (rules/bet_strings.h), "" for a pool without any
using BetStrings = PerPool<std::string>;

// One runner (second is 0), or two: in the order of a forecast, else the lower number first.
struct Selection {
  int first = 0, second = 0;
  bool operator==(const Selection&) const = default;
};

// Units on each selection. Lines are kept as texts.
class Stakes {
 public:
  int& at(Pool pool, Selection on) { return units_[pool][on.first][on.second]; }
  int at(Pool pool, Selection on) const { return units_[pool][on.first][on.second]; }

 private:
  PerPool<PerPair<int>> units_;
};

// A line of tierce or trio: any three of its runners that include all bankers.
struct BetLine {
  PerRunner<bool> bankers, legs;
  int unit = 0;  // on each combination
};

// A temporary stake on one selection, or one line.
struct PlacedBet {
  int action = 0;  // stakes placed by one tap share it, and are undone together
  Pool pool = Pool::win;
  Selection selection;
  int around = 0;  // the runner that the panel of pairs was built around
  BetLine line;
  std::int64_t cost = 0;
};

// What the card's second column offers
namespace BetPanel {
enum Kind : int { quinellas = 1, forecasts, tierce, trio, behind_last };
}

namespace RaceCardF::inline of_run {

inline bool gBetOpen = false;  // the card's race is the next to start

inline Stakes gBetCredits;                  // temporary: paid from the wallet, not yet sent
inline std::vector<PlacedBet> gBetHistory;  // oldest first; the only home of temporary lines
inline int gBetLastSeqNo = 0;               // the number of actions in the history
inline std::int64_t gBetTempTotal = 0;      // what a cancellation gives back

inline Stakes gBetConfirmCredits;
inline BetStrings gBetConfirmLines;  // of the pools that are bet in lines, each line followed by "~"

// The panels on show. An undo turns to the one that it changes.
inline int gSelectRaceHorseNo = 1;  // the partner of every pair
inline int gField_Win_Place = 1;    // 1 win, 2 place
inline int gField_Q_PQ_SQ_T = 1;    // a BetPanel

}  // namespace RaceCardF::inline of_run
