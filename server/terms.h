// Which races there are, when, and on what terms: the race table as the server reads it.
#pragma once
#include <optional>
#include <string_view>

#include "server/world.h"

namespace server {

// The race that a region runs in a slot: slots 61 to 64 are one race for all regions. Empty for numbers out of range.
std::optional<RaceKey> race_key(int region, std::int64_t count, std::int64_t slot);
RaceKey race_key(int region, Slot slot);
std::int64_t server_number(const RaceKey& key);

// A medal race starts with every fourth slot, and the next three are open.
std::optional<RaceKey> medal_race(std::int64_t number);
std::int64_t medal_number(const RaceKey& key);
std::string open_medal_races(const World& world);         // their numbers, each between two "~"
std::vector<RaceKey> medal_races_on(const World& world);  // the open ones, behind one that is being run

Seconds entries_close(const RaceKey& key);
bool has_closed(const World& world, const RaceKey& key);   // its card can be seen
bool has_started(const World& world, const RaceKey& key);  // its places are told

struct Terms {
  int region, number;  // its row of the race table: region and slot, or home region and international record
  int distance, ground, turn, slope;
  int race_class;  // 8 GI, 7 GII, 6 GIII
  bool international, local;
  int series, weight, runners, action_points;
  std::string_view condition;
  Goods fee;  // an international entry gets dearer: see entry_price
  std::array<Goods, 3> prizes;
};
Terms terms_of(const RaceKey& key);
Goods prize_of(const Terms& terms, int place);
// In the season. A GI race counts double for who runs for the region, not only for his room; an international one does
// not count.
int points_of(int race_class, bool for_region, int place);
int points_of(const Terms& terms, int place, bool for_region);

int weather_of(const World& world, const RaceKey& key);  // 1 fast, 2 good, 3 yielding, 4 heavy
std::string suited_skills(const Terms& terms, int weather);

std::vector<int> series_slots(int region, int series);              // three, or none
constexpr bool needs_one_horse(int series) { return series <= 3; }  // else one trainer, with any of his horses
constexpr Goods series_prize{.coin = 10};
constexpr const char* series_gift = "Series prize";  // what its gift says

}  // namespace server
