#include "server/events.h"

#include <algorithm>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/clock.h"
#include "server/computer.h"

namespace server {
namespace {

// For each rank: from, to, medals, coins, diamonds, no foods, jockey tickets, no horses
std::string prize_list(const Championship& one) {
  std::string text;
  int rank = 0;
  for (const Goods& prize : prizes_of(one)) {
    ++rank;
    for (const std::int64_t number :
         std::initializer_list<std::int64_t>{rank, rank, prize.gold, prize.credits, prize.coin})
      text += std::to_string(number) + "~";
    text += "N~" + std::to_string(prize.coupons) + "~0~~";
  }
  return text;
}

// A trainer, a second one, a horse, a group
void add_last_winner(Record& reply, const World& world, const Championship& one, int region) {
  const Standing best = winner_of(world, one, region, count_at(world.now) - 1);
  const bool is_horse = one.who == Championship::horses && best.id != 0;
  const bool is_group = one.who == Championship::groups && world.groups.contains(best.id);
  add(reply, Encoded{name_of(world, best.owner)}, Encoded{""}, Encoded{is_horse ? horse_of(world, best.id).name : ""},
      Encoded{is_group ? world.groups.at(best.id).name : ""});
}

}  // namespace

// No horse scores double here, and none is a prize.
Record list_championships(Request& request) {
  const World& world = request.world;
  const std::int64_t count = count_at(world.now);
  const auto [start, end] = championship_period(world);
  const bool has_begun = start < 0;  // else only the start is told, as that of the next
  Record reply = accepted(championships.size());
  for (const Championship& one : championships) {
    add(reply, one.event, has_begun ? start : no_date, has_begun ? end : no_date, no_date, has_begun ? end : start);
    add(reply, int(one.category));
    for (int horse = 1; horse <= 6; ++horse) add(reply, unused, Encoded{""}, unused);
    add(reply, 0, "", prize_list(one));
    add_last_winner(reply, world, one, request.region);
    add(reply, distance_group_of(one, count));
  }
  add_ranks(reply, world, *request.player);
  return reply;
}

}  // namespace server
