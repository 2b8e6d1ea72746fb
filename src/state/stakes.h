// The player's stakes on the race of the open card: those the server has accepted, and those it has not seen yet.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "state/race_card.h"

enum class Pool { win = 1, place, quinella, quinella_place, forecast, tierce, trio };

// The pools with a stake for each selection. Tierce and trio are bet in lines.
inline constexpr Pool selection_pools[] = {Pool::win, Pool::place, Pool::quinella, Pool::quinella_place,
                                           Pool::forecast};

// One runner (second is 0), or two: in the order of a forecast, else the lower number first.
struct Selection {
  int first = 0, second = 0;
  bool operator==(const Selection&) const = default;
};

// Units on each selection of the five selection pools.
class Stakes {
 public:
  int& at(Pool pool, Selection on) { return units_[static_cast<int>(pool) - 1][on.first][on.second]; }
  int at(Pool pool, Selection on) const { return units_[static_cast<int>(pool) - 1][on.first][on.second]; }

 private:
  Array<PerPair<int>, 5> units_;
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

namespace RaceCardF::inline of_run {

inline bool gBetOpen = false;  // the card's race is the next to start

inline Stakes gBetCredits;                  // temporary: paid from the wallet, not yet sent
inline std::vector<PlacedBet> gBetHistory;  // oldest first; the only home of temporary lines
inline int gBetLastSeqNo = 0;               // the number of actions in the history
inline std::int64_t gBetTempTotal = 0;      // what a cancellation gives back

inline Stakes gBetConfirmCredits;
inline std::string gBetConfirmTStr, gBetConfirmSTStr;  // lines of tierce and trio, each followed by "~"

// The panels on show. An undo turns to the one that it changes.
inline int gSelectRaceHorseNo = 1;  // the partner of every pair
inline int gField_Win_Place = 1;    // 1 win, 2 place
inline int gField_Q_PQ_SQ_T = 1;    // 1 quinella and quinella place, 2 forecast, 3 tierce, 4 trio

}  // namespace RaceCardF::inline of_run
