// Entries and jockeys: R01, R07, R11 to R15, J01, J02.
#include "server/clock.h"
#include "server/far_along.h"
#include "server/horse.h"
#include "server/replies.h"
#include "server/runs.h"
#include "server/terms.h"

namespace server {
namespace {

// His third horse runs in a quarter of an hour or a little later.
void prepare(World& world, Player& player) {
  Horse& horse = stabled(world, player, 3);
  for (int ahead = 5; ahead < slots; ++ahead) {
    const RaceKey key = race_key(player.region, next_race(world.now) + ahead);
    if (sort_of(key) == Sort::regional && suits(horse.kind, terms_of(key).distance) &&
        meets_conditions(world, horse, key) && enter(world, horse, key, horse.jockeys.front()) == Entry::made)
      return;
  }
}

}  // namespace

Feature entry_feature() {
  return {
      .rows = {},
      .far_along = prepare,
  };
}

}  // namespace server
