// What a race has brought, from its start on: by a horse (R04, R16) and by bets (E02). It is paid once, and told as
// often as it is asked for: the reply may have been lost.
#include <algorithm>
#include <utility>

#include "server/badges.h"
#include "server/blocks.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/dividends.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/race.h"
#include "server/replies.h"
#include "server/runs.h"
#include "server/stakes.h"

namespace server {
namespace {

constexpr int not_yet = 1;

void add_first_three(Record& reply, const World& world, const Race& ran) {
  for (const int place : {1, 2, 3}) add(reply, ran.placed(place).number);
  for (const int place : {1, 2, 3}) add(reply, ran.placed(place).jockey);
  for (const int place : {1, 2, 3}) add(reply, Encoded{horse_of(world, ran, ran.placed(place)).name});
  for (const int place : {1, 2, 3}) add(reply, Encoded{name_of(world, ran.placed(place).trainer)});
}

// ---- Horses

const Run* his_run(const Request& request, const std::optional<RaceKey>& key) {
  const auto found = std::ranges::find_if(request.world.runs, [&](const Run& run) {
    return run.player == request.player->id && run.horse == request.own.whole(0) && run.key == key;
  });
  return found == request.world.runs.end() ? nullptr : &*found;
}

std::optional<Winnings> result_of(World& world, const Run& run) {
  return run.collected() ? winnings_of(world, run) : collect(world, run.horse, run.key);
}

void add_his_record(Record& reply, const World& world, const Player& player) {
  const Choice here = [&](const Run& run) { return run.player == player.id && run.region == player.region; };
  const std::string board = slots_won(world, player.id, player.region);
  add(reply, unseen_in(world, player, Place::ranch), count_at(world.now));
  add(reply, season_results(world, player.id, player.region), season_of(world, here).points);
  add_career(reply, trainer_career(world, player.id));
  add(reply, series_won(world, here), board, board.size() / (2 * regional_slots));
  for (const int event : {top_trainer, top_horse}) add(reply, titles_of(world, player.id, event, player.region));
  add_titles(reply, world, player.id);
  add(reply, board, full_boards(world, player.id), unused);
}

// A series is paid as a gift.
void add_winnings(Record& reply, const Winnings& won) {
  add(reply, won.place, won.prize.credits, won.prize.coin, unused, unused);
  add(reply, won.jockeys_share.credits, won.groups_share.credits, won.groups_share.coin);
  add(reply, won.groups_bonus.credits, won.groups_bonus.coin, won.groups_bonus.gold, unused);
}

void add_growth(Record& reply, const Horse& horse) {
  const Figures figures = figures_of(horse);
  add(reply, horse.age / year, horse.age % year, horse.rating, horse.weight);
  add(reply, figures.max_speed, figures.min_speed, figures.top_speed, horse.allowance, horse.thirst);
  add(reply, horse.style, unused, horse.speed, horse.power, horse.fit);
  for (int skill = gates; skill <= fertility; ++skill) add(reply, horse.skills[skill]);
  add(reply, most_gear, most_gear, most_gear, most_gear);
}

void add_horse_record(Record& reply, const World& world, const Horse& horse) {
  const Choice its = [&](const Run& run) { return run.horse == horse.id; };
  const Career career = horse_career(world, horse.id);
  const Career spurts = career_of(world, [&](const Run& run) { return its(run) && run.spurt; });
  add_career(reply, career);
  add(reply, career.prize_money, horse_results(world, horse.id), series_won(world, its));
  add(reply, king_results(world, horse), jockey_offers(horse), horse.scouted, spurts.races);
  add(reply, count_at(world.now), season_wins(world, horse.id), season_of(world, its).points);
}

// Horse, count, slot. An entry that he does not have is taken off his phone.
Record collect_run(Request& request) {
  constexpr int did_not_run = 3;
  World& world = request.world;
  Player& player = *request.player;
  const Run* const run = his_run(request, race_key(player.region, request.own.whole(1), request.own.whole(2)));
  if (!run) {
    Record reply = refused(did_not_run);
    add(reply, player.wallet.coin, player.wallet.credits, player.rested, player.wallet.coupons, unused, unused);
    return reply;
  }
  const auto friendliness = [&] { return friendship(world, player.id, run->region, run->jockey); };
  const int friendliness_before = friendliness();
  const auto won = result_of(world, *run);
  if (!won) return refused(not_yet);

  const Horse& horse = world.horses.at(run->horse);
  Record reply = accepted(player.wallet.coin, player.wallet.credits, player.wallet.gold, unused, player.special_points);
  add(reply, player.rested, player.secretary_points);
  add_his_record(reply, world, player);
  add_winnings(reply, *won);
  add_growth(reply, horse);
  add(reply, std::ranges::count(world.runs, run->key, &Run::key));
  add_horse_record(reply, world, horse);
  add_first_three(reply, world, race_of(world, run->key));
  add(reply, run->jockey, friendliness() - friendliness_before, missions_moved);
  add_ranks(reply, world, player);
  return reply;
}

// Horse, medal race
Record collect_medal_run(Request& request) {
  constexpr int cancelled = 2;
  World& world = request.world;
  const Player& player = *request.player;
  const Run* const run = his_run(request, medal_race(request.own.whole(1)));
  if (!run) return refused(cancelled);
  const auto won = result_of(world, *run);
  if (!won) return refused(not_yet).add(has_closed(world, run->key));

  const Race ran = race_of(world, run->key);
  const Horse& horse = world.horses.at(run->horse);
  Record reply = accepted(ran.terms.region, ran.terms.number, won->place, won->prize.coin, player.wallet.coin);
  add(reply, won->prize.gold, player.wallet.gold, won->prize.credits, player.wallet.credits);
  add_first_three(reply, world, ran);
  add(reply, horse.age / year, horse.age % year);
  add_medal_places(reply, medal_career_of(world, [&](const Run& one) { return one.horse == horse.id; }));
  add_medal_places(reply, medal_career_of(world, [&](const Run& one) { return one.player == player.id; }));
  add(reply, badges_of(world, player).gifts);
  add_ranks(reply, world, player);
  return reply;
}

// ---- Bets

// Count, slot, server number
Record pay_bet(Request& request) {
  constexpr int no_bet = 5, points_for_a_win = 20;
  World& world = request.world;
  Player& player = *request.player;
  const auto key = race_key(player.region, request.own.whole(0), request.own.whole(1));
  Bet* const bet = key ? find_bet(world, player, *key) : nullptr;
  if (!bet) return refused(no_bet);
  if (!has_started(world, *key)) return refused(not_yet);

  const Race ran = race_of(world, *key);
  const std::vector<Dividend> dividends = reckon(world, ran, *bet);
  const std::int64_t won = bet->won();
  const int points = won > 0 ? points_for_a_win : 0;
  if (!std::exchange(bet->paid, true)) {
    give(world, player, bet_money(ran.terms, won));
    player.special_points += points;
    if (won > 0) did(world, player, Deed::won_bet, bet->winning_bets());
  }

  Record reply = accepted(player.wallet.coin, player.wallet.credits, player.special_points, points, "");
  for (const Dividend& line : dividends) add(reply, line.odds);
  for (const Dividend& line : dividends) add(reply, line.units);
  add_first_three(reply, world, ran);
  add(reply, missions_moved);
  add_ranks(reply, world, player);
  return reply;
}

}  // namespace

Feature results_feature() {
  return {
      .rows =
          {
              {"R04", race, "fvldupct...", collect_run},
              {"R16", race, "fvldupct..", collect_medal_run},
              {"E02", race, "fvldupct...", pay_bet},
          },
  };
}

}  // namespace server
