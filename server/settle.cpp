#include "server/settle.h"

#include <algorithm>
#include <utility>

#include "server/championships.h"
#include "server/clock.h"
#include "server/dividends.h"
#include "server/replies.h"
#include "server/runs.h"
#include "server/sale.h"
#include "server/seasons.h"

namespace server {
namespace {

// The next time at which something is to be done, or the limit. Counts in which no person took part are passed over.
Seconds next_stop(const World& world, Seconds limit) {
  const auto stop_at_end = [&](const RaceKey& key) {
    if (const Seconds end = start_of(key.slot.count + 1); end > world.now) limit = std::min(limit, end);
  };
  for (const Run& run : world.runs) {
    if (!run.closed) limit = std::min(limit, entries_close(run.key));
    stop_at_end(run.key);
  }
  for (const Bet& bet : world.bets) stop_at_end(bet.key);
  for (const auto& [id, person] : world.players)
    if (std::ranges::any_of(person.holdings, [](const Holding& has) { return has.buying_points > 0; }))
      limit = std::min(limit, start_of(count_at(world.now) + 1));
  for (const Due& due : world.dues) limit = std::min(limit, due.time);
  return std::max(limit, world.now);
}

// A bet counts in the betting contests also if he has not asked yet what it has won.
void reckon_bets(World& world, std::int64_t count) {
  for (Bet& bet : world.bets)
    if (bet.key.slot.count == count && !bet.paid) reckon(world, race_of(world, bet.key), bet);
}

void carry_out_dues(World& world) {
  for (;;) {
    const auto oldest = std::ranges::min_element(world.dues, {}, &Due::time);
    if (oldest == world.dues.end() || oldest->time > world.now) return;
    const Due due = *oldest;
    world.dues.erase(oldest);
    for (const Feature& feature : features())
      for (const DueRow& row : feature.dues)
        if (row.errand == due.errand) row.carry_out(world, due);
  }
}

}  // namespace

void settle(World& world, Seconds now) {
  if (world.begun == 0) world.begun = count_at(now) - counts_before;
  if (world.turns_begun == 0) world.turns_begun = count_at(now) + 1;  // an older world keeps what they have won
  if (world.now < now)
    for (const Feature& feature : features())
      if (feature.intend) feature.intend(world);
  while (world.now < now) {
    const Seconds before = std::exchange(world.now, next_stop(world, now));
    for (Run& run : world.runs)
      if (!run.closed && has_closed(world, run.key)) close_entry(world, run);
    carry_out_dues(world);
    if (world.now == before || world.now % count_length != 0) continue;
    reckon_bets(world, count_at(world.now) - 1);
    award_championships(world, count_at(world.now) - 1);
    award_buyers(world, count_at(world.now) - 1);
  }
}

void in_a_minute(World& world, Due due) {
  due.time = world.now + minute;
  world.dues.push_back(due);
}

}  // namespace server
