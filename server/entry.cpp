// Entries and jockeys: R01, R07, R11 to R15, J01, J02.
#include <algorithm>

#include "rules/jockey_table.h"
#include "server/blocks.h"
#include "server/championships.h"
#include "server/clock.h"
#include "server/contrary.h"
#include "server/far_along.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/replies.h"
#include "server/runs.h"
#include "server/terms.h"
#include "server/tutorial.h"
#include "state/prices.h"
#include "state/race_class.h"

namespace server {
namespace {

constexpr int no_jockey = 25, not_open = 41, no_coupons = 43;

Record refused_with(int number, const World& world, const Horse& horse) {
  Record reply = refused(number);
  add_horse(reply, world, horse);
  return reply;
}

Record short_of_action_points(const Player& player) {
  Record reply = refused(44);
  add(reply, player.rested);
  return reply;
}

bool offers_to_ride(int jockey, const Horse& horse) { return std::ranges::count(horse.jockeys, jockey) > 0; }

// Fields 1 and 2 name it. The client lists no more than a count ahead.
std::optional<RaceKey> named_race(const Request& request, Sort sort) {
  const auto key = race_key(request.region, request.own.whole(1), request.own.whole(2));
  if (key && sort_of(*key) == sort && key->slot <= next_race(request.world.now) + slots) return key;
  return {};
}

Entry enter_by_its_name(World& world, Horse& horse, const RaceKey& key, int jockey, bool for_region = true) {
  const Entry entry = enter(world, horse, key, jockey, for_region);
  if (entry == Entry::made) horse.renamed = true;
  return entry;
}

// ---- The races of the calendar

Record place_is_taken(const World& world, const Player& player, const RaceKey& key) {
  for (const Run& run : world.runs)
    if (run.key == key && run.player == player.id && run.region == player.region)
      return refused(3).encoded(world.horses.at(run.horse).name).add(run.jockey);
  return refused(not_open);  // it is full
}

// Horse, count, slot, jockey, his room, and 1 if he runs against the region. Here all run in one race, but for GI races
// his choice decides what it counts. For the others the client sends an old one.
Record enter_regional(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  Horse* const horse = named_horse(request);
  const auto key = named_race(request, Sort::regional);
  const int jockey = request.own.num(3);
  if (!horse) return not_in_stable();
  if (!key) return refused(not_open);
  if (const int unmet = unmet_condition(world, *horse, *key)) return refused_with(unmet, world, *horse);
  if (!offers_to_ride(jockey, *horse)) return refused_with(no_jockey, world, *horse);
  const Terms terms = terms_of(*key);
  const bool has_choice = terms.race_class == RaceClass::g1 && !terms.local;
  switch (enter_by_its_name(world, *horse, *key, jockey, !has_choice || request.own.num(5) == 1)) {
    case Entry::closed: return refused(5);
    case Entry::horse_is_entered: return refused_with(4, world, *horse);
    case Entry::no_room: return place_is_taken(world, player, *key);
    case Entry::no_money: return refused(42).add(player.wallet.credits);
    case Entry::no_coupons: return refused(no_coupons).add(player.wallet.coupons);
    case Entry::no_action_points: return short_of_action_points(player);
    case Entry::made: break;
  }
  player.tutorial = Tutorial::over;
  Record reply =
      accepted(player.wallet.credits, player.wallet.coupons, player.rested, horse->renamed, raisable_skills(*horse));
  add_age_counts(reply, world, *horse);
  return reply.add(missions_moved);
}

// Horse, count, slot, jockey, room, and the price that the player has seen
Record enter_international(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  Horse* const horse = named_horse(request);
  const auto key = named_race(request, Sort::international);
  const int jockey = request.own.num(3);
  if (!horse) return not_in_stable();
  if (!key) return refused(not_open);
  if (const int unmet = unmet_condition(world, *horse, *key)) return refused_with(unmet, world, *horse);
  if (!offers_to_ride(jockey, *horse)) return refused_with(no_jockey, world, *horse);
  if (entry_price(world, *key, jockey).coin > request.own.whole(5)) return refused(44);
  switch (enter_by_its_name(world, *horse, *key, jockey)) {
    case Entry::made: return accepted(player.wallet.coin, player.wallet.coupons, horse->renamed, missions_moved);
    case Entry::closed: return refused(5);
    case Entry::horse_is_entered:
      return refused_with(pending_run(world, horse->id, Sort::international)->key == *key ? 1 : 2, world, *horse);
    case Entry::no_room: return place_is_taken(world, player, *key);
    case Entry::no_coupons: return refused(no_coupons).add(player.wallet.coupons);
    default: return short_of_coin(player);
  }
}

Record leave_international(Request& request) {
  const Horse* const horse = named_horse(request);
  if (!horse) return not_in_stable();
  const Run* const run = pending_run(request.world, horse->id, Sort::international);
  const auto key = named_race(request, Sort::international);
  if (!run || run->key != key) return refused_with(1, request.world, *horse);
  return withdraw(request.world, horse->id, *key) ? accepted() : refused(2);
}

// The count whose weather he wants to know
Record sell_forecast(Request& request) {
  Player& player = *request.player;
  const std::int64_t count = request.own.whole(0), present = next_race(request.world.now).count;
  std::int64_t& known = holding(player).weather_count;
  if (count < present || count > present + 1) return refused(1);
  if (count > known && !pay(player, {.coin = PubF::forecast_coin})) return short_of_coin(player);
  known = std::max(known, count);
  return accepted(player.wallet.coin, known);
}

// Horse, and the price that the player has seen
Record enter_for_king(Request& request) {
  const World& world = request.world;
  Player& player = *request.player;
  Horse* const horse = named_horse(request);
  const int price = king_entry_price(world, player);
  if (!horse) return not_in_stable();
  if (horse->king_count == count_at(world.now)) return refused(1).add(king_results(world, *horse));
  if (request.own.num(1) != price) return refused(3).add(king_entries(world, player)).add(price);
  if (!pay(player, {.coin = price})) return refused(2).add(player.wallet.coin);
  horse->king_count = count_at(world.now);
  return accepted(player.wallet.coin, king_entries(world, player), king_entry_price(world, player));
}

// ---- Medal races

int entries_in(const World& world, const RaceKey& key) {
  return static_cast<int>(std::ranges::count(world.runs, key, &Run::key));
}

// The computer's horses fill the field at the start.
void add_medal_race(Record& reply, const World& world, const RaceKey& key) {
  const Terms terms = terms_of(key);
  const auto& [first, second, third] = terms.prizes;
  const bool is_closed = has_closed(world, key);
  add(reply, medal_number(key), terms.region, terms.number, std::max<Seconds>(entries_close(key) - world.now, 0));
  add(reply, is_closed ? terms.runners : entries_in(world, key), weather_of(world, key));
  add(reply, terms.fee.gold, first.gold, second.gold, third.gold, terms.fee.coin, first.coin, second.coin, third.coin);
  add(reply, terms.action_points, first.credits, second.credits, third.credits,
      is_cancelled(world, key) ? 2 : is_closed);
}

// A client keeps its list for an hour, so it must hear of all that have closed within one.
Record list_medal_races(Request& request) {
  constexpr int past_races = 6;
  const World& world = request.world;
  const std::int64_t last = medal_number(medal_races_on(world).back());
  std::vector<RaceKey> keys;
  std::string stamp = std::to_string(last) + open_medal_races(world) + "/";
  for (std::int64_t number = last - 2 - past_races; number <= last; ++number) {
    keys.push_back(medal_race(number).value());
    stamp += std::to_string(entries_in(world, keys.back())) + "/";
  }
  if (request.own.text(0) == stamp) return accepted("");
  Record reply = accepted(stamp, open_medal_races(world), medal_entries, keys.size());
  for (const RaceKey& key : keys) add_medal_race(reply, world, key);
  return reply;
}

// Horse, the race's number, jockey, room
Record enter_medal_race(Request& request) {
  World& world = request.world;
  const Player& player = *request.player;
  const Goods& wallet = player.wallet;
  Horse* const horse = named_horse(request);
  const auto key = medal_race(request.own.whole(1));
  const int jockey = request.own.num(2);
  if (!horse) return not_in_stable();
  if (!key || std::ranges::count(medal_races_on(world), *key) == 0) return refused(3).add(1);
  if (!meets_conditions(world, *horse, *key)) return refused_with(6, world, *horse);
  if (!offers_to_ride(jockey, *horse)) return refused_with(9, world, *horse);
  const Entry entry = enter_by_its_name(world, *horse, *key, jockey);
  const int entries = entries_in(world, *key);
  switch (entry) {
    case Entry::made: return accepted(wallet.coin, wallet.gold, wallet.coupons, player.rested, horse->renamed, entries);
    case Entry::closed: return refused(3).add(1);
    case Entry::horse_is_entered:
      return refused_with(pending_run(world, horse->id, Sort::medal)->key == *key ? 4 : 5, world, *horse);
    case Entry::no_room:
      return entries >= terms_of(*key).runners ? refused(2).add(entries) : refused(10).add(medal_entries);
    case Entry::no_coupons: return refused(no_coupons).add(wallet.coupons);
    case Entry::no_action_points: return short_of_action_points(player);
    default: return terms_of(*key).fee.gold > 0 ? short_of_gold(player) : short_of_coin(player);
  }
}

// ---- Jockeys

// In the order of their first rides: so the client adds them, too.
Record list_jockeys(Request& request) {
  const World& world = request.world;
  const Id player = request.player->id;
  const Choice his = [&](const Run& run) { return run.player == player && run.region == request.region; };
  std::vector<int> jockeys;
  for (const Run& run : world.runs) {
    const bool counts = his(run) && run.collected() && sort_of(run.key) != Sort::medal;
    if (counts && std::ranges::count(jockeys, run.jockey) == 0) jockeys.push_back(run.jockey);
  }
  Record reply = accepted(jockeys.size());
  for (const int jockey : jockeys) {
    const Career rides = career_of(world, [&](const Run& run) { return his(run) && run.jockey == jockey; });
    add(reply, jockey, friendship(world, player, request.region, jockey));
    add(reply, rides.international, rides.g1, rides.g2, rides.g3, rides.races);
  }
  return reply;
}

// Horse, and 1 for a video. A diamond finds one of five stars or more.
Record find_jockey(Request& request) {
  constexpr int last_search = 4;
  Player& player = *request.player;
  Horse* const horse = named_horse(request);
  const bool is_paid = request.own.num(1) != 1;
  if (!horse) return not_in_stable();
  if (horse->scouted > last_search) return refused(2).add(jockey_offers(*horse)).add(horse->scouted);
  if (is_paid && !pay(player, {.coin = PubF::scouting_coin})) return refused(1).add(player.wallet.coin);
  Luck luck(request.world.seed, "scouting", horse->id, horse->scouted++);
  for (;;) {
    const JockeyRow& found = luck.one_of(jockey_table);
    if (offers_to_ride(found.number, *horse) || (is_paid && found.grade < 5)) continue;
    horse->jockeys.insert(horse->jockeys.begin(), found.number);
    return accepted(player.wallet.coin, jockey_offers(*horse), horse->scouted);
  }
}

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
      .rows =
          {
              {"R01", race, "vfldupct.......", enter_regional},
              {"R07", race, "vldufpct..", enter_for_king},
              {"R11", race, "vldupc..t", sell_forecast},
              {"R12", race, "vldupct......", enter_international},
              {"R13", race, "vldupct...", leave_international},
              {"R14", record, "vldk.", list_medal_races},
              {"R15", race, "vldupct....", enter_medal_race},
              {"J01", race, "vldu", list_jockeys},
              {"J02", race, "vldupc..t", find_jockey},
          },
      .far_along = prepare,
  };
}

}  // namespace server
