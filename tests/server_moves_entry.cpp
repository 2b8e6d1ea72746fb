// Moves of the long test: entries, jockeys, and the ways out of the stable.
#include <algorithm>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/runs.h"
#include "state/prices.h"
#include "tests/support/long_play.h"

using namespace server;

namespace {

int jockey_for(LongPlay& play, Id horse) {
  return play.world().horses.contains(horse) ? play.luck.one_of(play.world().horses.at(horse).jockeys) : 1;
}

// Mostly one that is entered for no race
Id idle_horse(LongPlay& play) {
  for (const Horse* const horse : horses_in(play.world(), play.player(), Place::stable, play.player().region)) {
    const auto is_pending = [&](const Run& run) { return run.horse == horse->id && !run.collected(); };
    if (std::ranges::none_of(play.world().runs, is_pending)) return horse->id;
  }
  return play.any_horse(Place::stable);
}

void improve(LongPlay& play, Id horse, const std::function<void(World&, Horse&)>& how) {
  if (horse != 0) play.change([&](World& world, Player&) { how(world, world.horses.at(horse)); });
}

void enter_locally(LongPlay& play) {
  const Id horse = idle_horse(play);
  const int jockey = jockey_for(play, horse);
  const RaceKey key = race_key(play.player().region, next_race(play.world().now) + play.luck.below(8));
  if (is_accepted(play.ask("R01", horse, key.slot, jockey, 1, 0, 1)))
    play.expect_paid(entry_price(play.world(), key, jockey));
  if (key.slot.count > holding(play.player()).weather_count && is_accepted(play.ask("R11", key.slot)))
    play.expect_paid({.coin = PubF::forecast_coin});
}

// What is withdrawn is not paid back.
void enter_abroad(LongPlay& play) {
  const Id horse = play.any_horse(Place::stable);
  const int jockey = jockey_for(play, horse);
  RaceKey key{all_regions, {next_race(play.world().now).count, 61}};
  improve(play, horse, [&](World& world, Horse& one) {
    one.rating = 110;
    one.age = 4 * year;
    for (int wins = horse_career(world, horse).g1; wins < 2; ++wins)  // long ago, in GI races
      world.runs.push_back(
          {.key = {1, {1000 + wins, 7}}, .player = one.owner, .horse = horse, .region = 1, .closed = true, .place = 1});
    while (key.slot.number < slots && !meets_conditions(world, one, key)) ++key.slot.number;
  });
  const Goods price = entry_price(play.world(), key, jockey);
  if (is_accepted(play.ask("R12", horse, key.slot, jockey, 1, price.coin))) play.expect_paid(price);
  if (play.luck.percent(50)) play.ask("R13", horse, key.slot);
}

void enter_for_medals(LongPlay& play) {
  const Fields list = play.ask("R14", "");
  ASSERT_EQ(list.size(), 5 + 19 * list.num(4));
  const std::int64_t number = list.whole(5 + 19 * (list.num(4) - play.luck.between(1, 4)));
  const Id horse = play.any_horse(Place::stable);
  const int jockey = jockey_for(play, horse);
  if (is_accepted(play.ask("R15", horse, number, jockey, 1)))
    play.expect_paid(entry_price(play.world(), *medal_race(number), jockey));
}

void enter_for_king(LongPlay& play) {
  const int price = king_entry_price(play.world(), play.player());
  if (is_accepted(play.ask("R07", play.any_horse(Place::stable), price))) play.expect_paid({.coin = price});
}

void seek_jockey(LongPlay& play) {
  const Fields list = play.ask("J01");
  EXPECT_EQ(list.size(), 2 + 7 * list.num(1));
  const bool for_a_video = play.luck.percent(50);
  if (is_accepted(play.ask("J02", play.any_horse(Place::stable), for_a_video)) && !for_a_video)
    play.expect_paid({.coin = PubF::scouting_coin});
}

void leave_stable(LongPlay& play) {
  const Id horse = idle_horse(play);
  improve(play, horse, [&](World& world, Horse& one) {
    if (play.luck.percent(30)) world.titles.push_back({.event = top_horse, .winner = horse});
    one.born = one.female ? 1 : 2;
    raise_skill(one, fertility, 30 * play.luck.below(2));
  });
  if (is_accepted(play.ask("H10", horse))) play.expect_paid({.coin = PubF::legend_coin});
  play.ask("H07", horse);
  if (play.luck.percent(70)) return;
  if (const Fields reply = play.ask("H03", horse); is_accepted(reply)) play.expect_given(food(8, reply.num(2)));
}

const Moves moves{{"enter a local race", enter_locally},    {"enter an international race", enter_abroad},
                  {"enter a medal race", enter_for_medals}, {"enter for the horse king", enter_for_king},
                  {"seek a jockey", seek_jockey},           {"leave the stable", leave_stable}};

}  // namespace
