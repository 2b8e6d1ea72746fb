// The rankings as they have come from the record server. Screens use them through ranking/panel.h.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/fresh.h"
#include "ranking/kind.h"
#include "ranking/row.h"

namespace ranking {

struct ListName {
  Kind kind;
  int which = 0;  // the series, the slot of the international race or the chat room, where a kind has several lists
};

struct Standings {
  std::vector<Row> rows{};
  int cursor = 0;   // of the next page: 1 before the first, 0 after the last
  int replies = 0;  // so far

  Fresh fresh{};
  Time season{};  // in which it came
  bool begins_anew = false;

  // Where the player was in it
  int selected = 1;
  float position = 0;

  const Row* row(int number) const;  // from 1; null for one that is not there
};

Standings& standings(ListName name);

// Asks for the list unless it is fresh, and tells whether it can be shown at once.
bool load(ListName name);
void load_next_page(ListName name);  // or the first one again, if the list has gone stale meanwhile
void follow_season(ListName name);   // one that stays open; the old one shows until the new one comes
void look_again(ListName name);      // the same for one to which he comes back, if it has grown old meanwhile
void follow_career_ranks();          // the player's own in the world and the region, without showing the lists

}  // namespace ranking
