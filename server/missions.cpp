/*
 * Works out how far a player has come in each mission and which daily gifts he has had. Nothing
 * here changes the player: progress is computed at each asking from his deeds, friends, wins and
 * claims. Most missions count a deed from the table, and three are counted in a way of their own.
 */
#include "server/missions.h"

#include <algorithm>

#include "server/clock.h"
#include "server/tally.h"

namespace server {
namespace {

using enum Mission::Type;
using enum Deed;

// The missions without a deed. These numbers must match the table, or achieved would read a deed
// that is not there.
constexpr int all_beginners = 1, ten_friends = 8, full_win = 16;

// clang-format off
constexpr Mission table[] = {
    { 1,  1, beginner,  14, {}},
    { 2,  2, beginner,   1, set_password},
    { 3,  3, beginner,   5, renamed_horse},
    { 4,  4, beginner,   5, stabled_five_stars},
    { 5,  5, beginner,  20, bought_horse},
    { 6,  6, beginner,   5, filled_bars},
    { 7,  7, beginner,  10, entered_race},
    { 8,  8, beginner,  10, {}},
    { 9,  9, beginner,   5, won_g3},
    {10, 10, beginner,   5, won_g2},
    {11, 11, beginner,   5, won_bet},
    {12, 12, beginner,  10, fed_item},
    {13, 13, beginner,  20, upgraded_gear},
    {14, 14, beginner,  20, raised_skill},
    {15, 15, beginner,   3, fed_honey},
    {16, 16, standing,  60, {}},
    {17, 27, standing, 200, bought_horse},
    {18, 28, standing, 100, fed_item},
    {19, 29, standing, 100, upgraded_gear},
    {20, 30, standing,  20, fed_honey},
    {21, 33, standing, 100, entered_race},
    {22, 34, standing,  50, won_g3},
    {23, 35, standing,  50, won_g2},
    {34, 50, seasonal,   5, won_g3},
    {35, 51, seasonal,   5, won_g2},
};
// clang-format on

std::int64_t achieved(const World& world, const Player& player, const Mission& mission) {
  if (mission.number == ten_friends) return std::ssize(player.friends);
  // Two slots make one: seven slots won count as 3.
  if (mission.number == full_win) return std::ssize(slots_won(world, player.id, player.region)) / 2;
  if (mission.number == all_beginners)
    return std::ranges::count_if(table, [&](const Mission& other) {
      // Leaving out the mission itself keeps progress and achieved from calling each other without
      // end. The 14 others are exactly its target, and claimed ones count, as their progress lies
      // above the target.
      return other.type == beginner && other.number != all_beginners && progress(world, player, other) >= other.target;
    });
  // The season's deeds belong to the season stored beside them; when that is over they count as 0,
  // even if they have not been cleared.
  if (mission.type == seasonal && player.season != count_at(world.now)) return 0;
  const auto& deeds = mission.type == seasonal ? player.season_deeds : player.deeds;
  return deeds.contains(*mission.deed) ? deeds.at(*mission.deed) : 0;
}

}  // namespace

const std::span<const Mission> missions = table;

Goods reward_of(const Mission& mission) {
  return mission.number == all_beginners ? Goods{.six_star_horses = 1} : Goods{.coin = 5};
}

// With a target of 5, seven deeds give 5, and 6 once it is claimed. The limit is applied before
// the number is narrowed to int.
int progress(const World& world, const Player& player, const Mission& mission) {
  if (std::ranges::count(player.missions_claimed, mission.number)) return mission.target + 1;
  return static_cast<int>(std::min<std::int64_t>(achieved(world, player, mission), mission.target));
}

int mission_level(const Player& player) { return std::ranges::count(player.missions_claimed, all_beginners) > 0; }

// The third day gives 300 credits.
Goods daily_gift(int day_of_week) { return day_of_week == 8 ? Goods{.coin = 10} : Goods{.credits = 100 * day_of_week}; }

int days_since_joining(const World& world, const Player& player) {
  // Each time is cut to whole days first, so somebody who joined an hour before the day changed
  // has been here one day two hours later.
  return static_cast<int>(world.now / day - player.joined / day);
}

int gift_day(const World& world, const Player& player) { return days_since_joining(world, player) % 7 + 1; }

std::string gift_days_claimed(const World& world, const Player& player) {
  // After nine days the week began at day 7, so days 7 to 13 are looked up. Claims are kept as
  // days since joining, not as days of the week.
  const int first = days_since_joining(world, player) / 7 * 7;
  std::string days;
  for (int i = 0; i < 7; ++i) days += std::ranges::count(player.days_claimed, first + i) ? '1' : '0';
  return days;
}

}  // namespace server
