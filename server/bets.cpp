// Bets and what they pay: E01, E02.
#include "core/text.h"
#include "server/goods.h"
#include "server/race.h"
#include "server/replies.h"
#include "server/runs.h"

namespace server {
namespace {

// On the winner of the race that he has still to collect
void prepare(World& world, Player& player) {
  for (const Run& run : world.runs) {
    if (run.player != player.id || run.collected() || !has_started(world, run.key)) continue;
    const Race ran = race_of(world, run.key);
    const bool in_coin = ran.terms.local || ran.terms.international;
    if (!pay(player, in_coin ? Goods{.coin = 5} : Goods{.credits = 5})) return;
    world.bets.push_back({run.key, player.id, player.region, {"B" + two_digits(ran.placed(1).number) + "05"}});
  }
}

}  // namespace

Feature bets_feature() {
  return {
      .rows = {},
      .far_along = prepare,
  };
}

}  // namespace server
