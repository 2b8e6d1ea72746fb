#include "server/far_along.h"

#include <algorithm>
#include <stdexcept>

#include "server/championships.h"
#include "server/clock.h"
#include "server/goods.h"
#include "server/race.h"
#include "server/replies.h"
#include "server/runs.h"
#include "server/seasons.h"
#include "server/tutorial.h"
#include "state/race_class.h"

namespace server {
namespace {

// A race on which nobody has a horse or a bet can take one more runner without changing what anyone was told.
bool is_untouched(const World& world, const RaceKey& key) {
  return std::ranges::count(world.runs, key, &Run::key) + std::ranges::count(world.bets, key, &Bet::key) == 0;
}

void look_after(World& world, Horse& horse) {
  constexpr int trials = 2, carrot = 1, beer = 4;
  if (horse.speed == 100 && horse.allowance > 5 && horse.thirst > 0) return;
  train(world, horse, horse.allowance > 2 && horse.speed < 100 ? trials : spell);
  feed(world, horse, horse.thirst < 2 ? beer : carrot);
}

// He is a lucky man: he keeps the entry only if it will end in this place or a better one.
bool run_in(World& world, Horse& horse, const RaceKey& key, int worst_place) {
  if (!suits(horse.kind, terms_of(key).distance) || !is_untouched(world, key) || !meets_conditions(world, horse, key))
    return false;
  Player& player = world.players.at(horse.owner);
  const Player before = player;
  if (enter(world, horse, key, horse.jockeys.front()) != Entry::made) return false;
  close_entry(world, world.runs.back());
  if (race_of(world, key).runner_of(horse.id)->place <= worst_place) return true;
  world.runs.pop_back();
  player = before;
  return false;
}

bool has_arrived(const Career& career) { return career.first >= 10 && career.g1 >= 5; }

// Once its rating admits it to GI races it runs in no others. The clock is moved by hand: for the rest of the world
// this time has been settled already.
void campaign(World& world, Horse& horse, Slot from, Slot until) {
  for (Slot slot = from; slot < until; slot = slot + 1) {
    const RaceKey key = race_key(horse.region, slot);
    world.now = std::max(world.now, entries_close(key) - 1);
    if (may_train(world, horse)) look_after(world, horse);
    if (sort_of(key) != Sort::regional || horse.speed < 100) continue;
    const Career career = horse_career(world, horse.id);
    const bool is_g1 = terms_of(key).race_class == RaceClass::g1;
    if (has_arrived(career) && slot.count < until.count) continue;  // it rests until this season
    if ((horse.rating >= 105 && !is_g1 && career.g1 < 5) || career.races >= 24) continue;
    if (!run_in(world, horse, key, career.races % 3 == 2 || has_arrived(career) ? 6 : 1)) continue;
    world.now = start_of(slot);
    collect(world, horse.id, key);
  }
}

// The latest race before this slot that the horse can have run in
void run_lately(World& world, Horse& horse, Slot before) {
  for (int back = 1; back <= slots; ++back) {
    const RaceKey key = race_key(horse.region, before - back);
    world.now = entries_close(key) - 1;
    if (sort_of(key) == Sort::regional && run_in(world, horse, key, 3)) return;
  }
}

void fill_stable(World& world, const Player& player) {
  Horse& champion =
      horse_for(world, player, Place::stable, "Morning Star", {.kind = all_rounder, .stars = 6, .born = 2});
  champion.gear = {10, 9, 8, 9};
  champion.colours = {9, 9, 1, 0, 0, 1};
  for (int skill = gates; skill <= adaptability; ++skill) raise_skill(champion, skill, 15 + skill);
  horse_for(world, player, Place::stable, "Sea Breeze", {.kind = all_rounder, .stars = 5, .born = 1});
  horse_for(world, player, Place::stable, "Red Lantern", {.kind = 4, .stars = 4, .born = 0});
  horse_for(world, player, Place::stable, std::string(kind_of(6).name), {.kind = 6, .stars = 3, .born = 0});
}

// False when so many counts were not enough
bool play_counts(World& world, Player& player, int counts) {
  const Seconds now = world.now;
  const Slot next = next_race(now), first{next.count - counts, 3};
  world.now = player.joined = start_of(first.count);
  fill_stable(world, player);
  Horse& champion = stabled(world, player, 1);
  campaign(world, champion, first, next - 2);
  champion.trained = champion.fed = {};
  player.rested = {};
  run_lately(world, stabled(world, player, 2), next - 1);
  world.now = now;
  return has_arrived(horse_career(world, champion.id));
}

}  // namespace

void far_along(World& world, Player& player) {
  const Player newcomer = player;
  const auto horses = world.horses;
  const auto runs = world.runs;
  const auto gifts = world.gifts;
  for (int counts = 3; !play_counts(world, player, counts); counts *= 2) {
    if (counts > 20) throw std::runtime_error("There are no races left for him to have won");
    player = newcomer;
    world.horses = horses;
    world.runs = runs;
    world.gifts = gifts;
  }
  forget_seasons();
  if (world.players.size() == 1) award_championships(world, count_at(world.now) - 1);  // else that has been done
  player.tutorial = Tutorial::over;
  give(world, player, {.coin = 400, .coupons = 5});
  for (const Feature& feature : features())
    if (feature.far_along) feature.far_along(world, player);
}

// What it earned then has long been spent.
void give_a_great_past(World& world, Horse& horse) {
  Player& player = world.players.at(horse.owner);
  const World today = world;
  const std::int64_t first = count_at(player.joined) - 30;
  horse.rating = 105;
  horse.age = 4 * year;
  horse.gear.fill(most_gear);
  for (Slot slot{first, 1}; slot.count < first + 25; slot = slot + 1) {
    const RaceKey key = race_key(horse.region, slot);
    const Career career = horse_career(world, horse.id);
    if (career.g1 == 5) break;
    if (sort_of(key) != Sort::regional) continue;
    if (career.first >= 2 && terms_of(key).race_class != RaceClass::g1) continue;  // two wins admit it to all of those
    world.now = entries_close(key) - 1;
    horse.speed = horse.power = horse.fit = 100;
    player.rested = {};
    if (!run_in(world, horse, key, 1)) continue;
    world.now = start_of(slot);
    collect(world, horse.id, key);
  }
  std::rotate(world.runs.begin(), world.runs.begin() + std::ssize(today.runs), world.runs.end());  // the oldest first
  for (std::int64_t count = first; const int event : {top_horse, top_horse, world_top_horse})
    world.titles.push_back({event, event == top_horse ? horse.region : all_regions, count++, horse.id, player.id});
  horse.age = 9 * year;
  player = today.players.at(player.id);
  world.groups = today.groups;
  world.gifts = today.gifts;
  world.now = today.now;
}

Horse& stabled(World& world, const Player& player, int stall) {
  for (const Horse* const horse : horses_in(world, player, Place::stable, player.region))
    if (horse->stall == stall) return world.horses.at(horse->id);
  throw std::runtime_error("Stall " + std::to_string(stall) + " is empty");
}

Horse& horse_for(World& world, const Player& player, Place place, const std::string& name, const Wish& wish) {
  Horse& horse = new_horse(world, player, wish);
  horse.renamed = place == Place::stable && name != horse.name;  // only there can a horse be renamed
  horse.name = name;
  if (place != Place::ranch && !move(world, horse, place)) throw std::runtime_error("There is no room for " + name);
  return horse;
}

}  // namespace server
