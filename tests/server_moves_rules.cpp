// Moves of the long test that call the rules themselves, so that there are always horses and races.
#include "server/goods.h"
#include "server/horse.h"
#include "server/race.h"
#include "server/runs.h"
#include "tests/support/long_play.h"

using namespace server;

namespace {

void stable_a_horse(LongPlay& play) {
  play.change([](World& world, Player& player) {
    if (free_places(world, player, Place::ranch, player.region) < 1) return;
    const bool has_room = free_places(world, player, Place::stable, player.region) > 0;
    EXPECT_EQ(move(world, new_horse(world, player), Place::stable), has_room);
  });
}

void enter_races(LongPlay& play) {
  play.change([&](World& world, Player& player) {
    for (const Horse* const one : horses_in(world, player, Place::stable, player.region)) {
      const RaceKey key = play.luck.percent(20) ? play.luck.one_of(medal_races_on(world))
                                                : race_key(player.region, next_race(world.now) + play.luck.below(12));
      const int jockey = play.luck.one_of(one->jockeys);
      const Goods price = entry_price(world, key, jockey);
      if (enter(world, world.horses.at(one->id), key, jockey) == Entry::made) play.expect_paid(price);
    }
  });
}

// Also those that he has collected before
void collect_runs(LongPlay& play) {
  play.change([&](World& world, Player& player) {
    for (const Run& run : world.runs) {
      if (run.player != player.id || play.luck.percent(30)) continue;
      const bool is_due = !run.collected() && has_started(world, run.key);
      const auto winnings = collect(world, run.horse, run.key);
      ASSERT_EQ(winnings.has_value(), is_due);
      if (!winnings) continue;
      play.expect_given(prize_of(terms_of(run.key), run.place));
      play.expect_given(winnings->groups_bonus);
      play.expect_paid(winnings->jockeys_share);
      play.expect_paid(winnings->groups_share);
    }
  });
}

void look_after(LongPlay& play) {
  const Id id = play.any_horse(Place::stable);
  play.change([&](World& world, Player& player) {
    Horse* const horse = own_horse(world, player, id, Place::stable);
    if (!horse) return;
    train(world, *horse, play.luck.between(1, 8));
    feed(world, *horse, play.luck.between(1, 12));
    if (play.luck.percent(30)) std::ignore = move(world, *horse, Place::legend);
  });
}

// Else most purchases would be refused after the first rounds.
void come_into_money(LongPlay& play) {
  const Goods money{.coin = play.luck.below(150), .gold = play.luck.below(40), .coupons = 1};
  play.change([&](World& world, Player& player) { give(world, player, money); });
  play.expect_given(money);
}

const Moves moves{{"come into money", come_into_money},
                  {"stable a horse", stable_a_horse},
                  {"enter races", enter_races},
                  {"collect runs", collect_runs},
                  {"look after a horse", look_after}};

}  // namespace
