#include "server/runs.h"

#include <algorithm>
#include <tuple>

#include "rules/jockey_table.h"
#include "server/clock.h"
#include "server/goods.h"
#include "server/group_records.h"
#include "server/horse.h"
#include "server/race.h"
#include "server/tally.h"
#include "state/limits.h"
#include "state/prices.h"
#include "state/race_class.h"

namespace server {
namespace {

auto find_run(World& world, Id horse, const RaceKey& key) {
  return std::ranges::find_if(world.runs, [&](const Run& run) { return run.horse == horse && run.key == key; });
}

bool takes_entries(const World& world, const RaceKey& key) {
  if (sort_of(key) == Sort::international)
    return next_race(world.now) <= Slot{key.slot.count, Limit::last_international_entry};
  return !has_closed(world, key);
}

// An international race takes a horse from each region in which he has a stable.
bool has_room(const World& world, const RaceKey& key, const Horse& horse) {
  const bool is_medal = sort_of(key) == Sort::medal;
  int all = 0, his = 0;
  for (const Run& run : world.runs) {
    all += run.key == key;
    his += run.key == key && run.player == horse.owner && (is_medal || run.region == horse.region);
  }
  return all < terms_of(key).runners && his < (is_medal ? medal_entries : 1);
}

// The checklist that the client shows
bool will_spurt(const World& world, const Run& run) {
  const Horse& horse = run.copy;
  const Terms terms = terms_of(run.key);
  const auto has = [&](int skill) { return horse.skills[skill] >= 30; };
  const bool horse_is_ready = horse.speed + horse.power + horse.fit == 300 &&
                              horse.trainings.find('5') != std::string::npos && has(horse.style <= 2 ? gates : burst);
  const bool race_suits =
      suits(horse.kind, terms.distance) && has(terms.ground == 1 ? turf : dirt) &&
      (has(adaptability) || has(terms.turn == 1 ? clockwise : anticlockwise) || (terms.slope && has(slope)));
  return sort_of(run.key) != Sort::medal && horse_is_ready && race_suits && jockey_grade(run.jockey) > 0 &&
         jockey_table[run.jockey - 1].running_methods[horse.style - 1] == 2 &&
         friendship(world, run.player, run.region, run.jockey) >= 50;
}

void wear(Horse& horse, const Race& race, int place) {
  constexpr int ratings[] = {8, 4, 2};
  if (place <= 3) horse.rating += ratings[place - 1];
  change_bars(horse, -10, -10);
  horse.allowance = std::max(horse.allowance - 2, 0);
  for (const char code : suited_skills(race.terms, race.weather))
    raise_skill(horse, static_cast<int>(skill_codes.find(code)), 1);
  if (race.terms.international) raise_skill(horse, adaptability, 1);
  horse.trainings.clear();
}

void pay_group(World& world, const Run& run, const Goods& share) {
  Group* const group = world.group_of(run.player);
  if (!group) return;
  group->funds += share;
  std::ranges::find(group->members, run.player, &Member::id)->given += share;
  raise_level(world, *group);
}

// As the groups' guide promises it: for an international win, the fifth GI win of a season, and the tenth of the
// others.
Goods bonus_for(const World& world, const Run& run) {
  if (run.place != 1) return {};
  if (sort_of(run.key) == Sort::international) return {.gold = 2};
  const auto is_g1 = [](const Run& one) { return terms_of(one.key).race_class == RaceClass::g1; };
  const auto wins = std::ranges::count_if(world.runs, [&](const Run& one) {
    return one.player == run.player && one.group == run.group && one.place == 1 &&
           one.key.slot.count == run.key.slot.count && sort_of(one.key) == Sort::regional && is_g1(one) == is_g1(run);
  });
  if (is_g1(run)) return {.coin = wins == 5 ? 5 : 0};
  return {.credits = wins == 10 ? 100 : 0};
}

// As far as the funds hold it
void pay_bonus(World& world, Player& player, Run& run) {
  Group* const group = world.group_of(player.id);
  const Goods bonus = bonus_for(world, run);
  if (!group || group->id != run.group || !covers(group->funds, bonus)) return;
  group->funds -= bonus;
  std::ranges::find(group->members, player.id, &Member::id)->received += bonus;
  give(world, player, run.bonus = bonus);
}

void celebrate(World& world, Player& player, const Run& run, const Terms& terms) {
  player.secretary_points = std::min(player.secretary_points + 10, 100);  // percent
  if (terms.race_class < RaceClass::g1)
    did(world, player, terms.race_class == RaceClass::g3 ? Deed::won_g3 : Deed::won_g2);
  if (wins_series(world, run)) send_gift(world, {.receiver = player.id, .text = series_gift, .goods = series_prize});
}

}  // namespace

Goods entry_price(const World& world, const RaceKey& key, int jockey) {
  Goods price = terms_of(key).fee;
  const int next = next_race(world.now).number;
  if (sort_of(key) == Sort::international && next > 10 && next <= Limit::last_international_entry)
    price.coin = next - 7;
  price.coupons = PubF::gJockeyUseCoupon * std::max(jockey_grade(jockey) - 5, 0);
  return price;
}

Entry enter(World& world, Horse& horse, const RaceKey& key, int jockey, bool for_region) {
  Player& player = world.players.at(horse.owner);
  const Goods price = entry_price(world, key, jockey);
  const int effort = terms_of(key).action_points;
  if (!takes_entries(world, key)) return Entry::closed;
  if (pending_run(world, horse.id, sort_of(key))) return Entry::horse_is_entered;
  if (!has_room(world, key, horse)) return Entry::no_room;
  if (action_points(world, player) < effort) return Entry::no_action_points;
  if (player.wallet.coupons < price.coupons) return Entry::no_coupons;
  if (!pay(player, price) || !spend_action_points(world, player, effort)) return Entry::no_money;
  world.runs.push_back({key, player.id, horse.id, horse.region, player.room, jockey, for_region});
  did(world, player, Deed::entered_race);
  return Entry::made;
}

bool withdraw(World& world, Id horse, const RaceKey& key) {
  const auto run = find_run(world, horse, key);
  if (run == world.runs.end() || has_closed(world, key)) return false;
  Player& player = world.players.at(run->player);
  did(world, player, Deed::entered_race, -1);
  world.runs.erase(run);
  return true;
}

int unmet_condition(const World& world, const Horse& horse, const RaceKey& key) {
  const Terms terms = terms_of(key);
  const Career career = horse_career(world, horse.id);
  const int age = horse.age / year;
  if (age >= 10) return 7;
  if (terms.race_class == RaceClass::g1 && horse.rating < Limit::g1_rating && sort_of(key) != Sort::medal) return 9;
  const std::tuple<int, std::string_view, bool> conditions[] = {
      {10, "F/", horse.female},     {11, "M/", !horse.female},   {12, "A4+/", age >= 4}, {13, "A4/", age == 4},
      {14, "A3+/", age >= 3},       {15, "A3/", age == 3},       {17, "A2/", age == 2},  {18, "G1", career.g1 > 0},
      {19, "W1", career.first > 0}, {20, "W2", career.first > 1}};
  for (const auto& [number, code, holds] : conditions)
    if (!holds && terms.condition.find(code) != std::string_view::npos) return number;
  return 0;
}

bool meets_conditions(const World& world, const Horse& horse, const RaceKey& key) {
  return unmet_condition(world, horse, key) == 0;
}

Sort sort_of(const RaceKey& key) {
  return key.region == medal_races ? Sort::medal : key.region == all_regions ? Sort::international : Sort::regional;
}

const Run* pending_run(const World& world, Id horse, Sort sort) {
  for (const Run& run : world.runs)
    if (run.horse == horse && !run.collected() && sort_of(run.key) == sort) return &run;
  return nullptr;
}

void close_entry(World& world, Run& run) {
  const Group* const group = world.group_of(run.player);
  run.closed = true;
  run.copy = world.horses.at(run.horse);
  run.group = group ? group->id : 0;
  run.newcomer = champion_level(world, run.player) == 0;
  run.spurt = will_spurt(world, run);
}

Winnings winnings_of(const World& world, const Run& run) {
  constexpr int percent_by_grade[] = {0, 5, 5, 10, 10, 20, 0, 0};
  Winnings winnings{run.place, prize_of(terms_of(run.key), run.place)};
  const Goods& prize = winnings.prize;
  if (sort_of(run.key) == Sort::medal) return winnings;
  winnings.jockeys_share = {.credits = prize.credits * percent_by_grade[jockey_grade(run.jockey)] / 100};
  winnings.groups_bonus = run.bonus;
  if (!world.group_of(run.player)) return winnings;
  const std::map<int, int> percent{{Member::leader, 3}, {Member::deputy, 5}, {Member::senior, 8}, {Member::member, 12}};
  winnings.groups_share = {.credits = prize.credits * percent.at(world.position_of(run.player)) / 100,
                           .coin = prize.coin / 10};
  return winnings;
}

std::optional<Winnings> collect(World& world, Id horse, const RaceKey& key) {
  const auto run = find_run(world, horse, key);
  if (run == world.runs.end() || run->collected() || !has_started(world, key)) return {};
  Player& player = world.players.at(run->player);
  const Race race = race_of(world, key);
  run->place = race.runner_of(horse)->place;
  Winnings winnings = winnings_of(world, *run);
  world.horses.at(horse).age += month;
  if (sort_of(key) != Sort::medal) {  // of which the client is told no more than the age
    wear(world.horses.at(horse), race, run->place);
    pay_group(world, *run, winnings.groups_share);
    pay_bonus(world, player, *run);
    winnings.groups_bonus = run->bonus;
    if (run->place == 1) celebrate(world, player, *run, race.terms);
  }
  Goods left = winnings.prize;
  give(world, player, (left -= winnings.jockeys_share) -= winnings.groups_share);
  return winnings;
}

}  // namespace server
