// A person's horse in a race: entered, copied when entries close, and collected. Wallet, horse and career change only
// when the run is collected, because the client counts the prize in.
#pragma once
#include <optional>

#include "server/world.h"

namespace server {

Goods entry_price(const World& world, const RaceKey& key, int jockey);  // the fee, and a great jockey's coupons

// Takes price and action points. Whether horse and jockey meet the race's conditions is the caller's to ask.
enum class Entry { made, closed, horse_is_entered, no_room, no_money, no_coupons, no_action_points };
[[nodiscard]] Entry enter(World& world, Horse& horse, const RaceKey& key, int jockey, bool for_region = true);
[[nodiscard]] bool withdraw(World& world, Id horse,
                            const RaceKey& key);  // while entries are open; nothing is paid back
constexpr int medal_entries = 3;                  // of one player in one race

// Age, sex, rating and wins. The first gives the number by which the client knows the condition, 0 if all are met.
int unmet_condition(const World& world, const Horse& horse, const RaceKey& key);
bool meets_conditions(const World& world, const Horse& horse, const RaceKey& key);

// A horse has at most one run of each sort that is not collected.
enum class Sort { regional, international, medal };
Sort sort_of(const RaceKey& key);
const Run* pending_run(const World& world, Id horse, Sort sort);

void close_entry(World& world, Run& run);  // for settle()

struct Winnings {
  int place = 0;
  Goods prize{};  // before the two shares
  Goods jockeys_share{}, groups_share{};
  Goods groups_bonus{};
};
Winnings winnings_of(const World& world, const Run& run);                     // once it is collected
std::optional<Winnings> collect(World& world, Id horse, const RaceKey& key);  // once, from the race's start on

}  // namespace server
