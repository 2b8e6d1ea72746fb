#include "server/championships.h"

#include <algorithm>
#include <set>
#include <tuple>

#include "server/clock.h"
#include "server/computer.h"
#include "server/goods.h"
#include "server/luck.h"
#include "server/race.h"
#include "server/stakes.h"

namespace server {
namespace {

using enum Championship::Who;
using enum Championship::Among;
using enum Championship::Races;
using enum Championship::Score;

// clang-format off
constexpr Championship table[] = {
    { 1, 1, trainers, newcomers, bets,           winnings},
    { 2, 1, trainers, newcomers, regional,       wins},
    { 3, 1, horses,   newcomers, regional,       wins},
    { 4, 3, trainers, seasoned,  regional,       wins},
    { 5, 2, trainers, seasoned,  regional,       points},
    { 6, 6, groups,   all,       regional,       g1_wins},
    { 7, 6, groups,   all,       regional,       points},
    { 8, 2, horses,   seasoned,  regional,       points},
    { 9, 5, trainers, all,       medal,          wins},
    {10, 5, horses,   geldings,  distance_group, points},
    {13, 5, horses,   breeders,  distance_group, points},
    {19, 5, horses,   kings,     open_g1,        points},
    {20, 4, trainers, seasoned,  bets,           winnings},
    {21, 4, trainers, seasoned,  bets,           best_winnings},
    {22, 5, trainers, all,       international,  points},
};
// clang-format on

bool counts_race(const Championship& one, const RaceKey& key) {
  if (one.races == bets) return false;
  if (!is_region(key.region)) return one.races == (key.region == medal_races ? medal : international);
  if (one.races == regional && one.score != g1_wins) return true;
  const Terms terms = terms_of(key);
  if (terms.race_class != 8) return false;
  if (one.races == distance_group)
    return distance_group_of(one, key.slot.count) == (terms.distance <= 1400 ? 1 : terms.distance < 2000 ? 2 : 3);
  return one.races == regional || (one.races == open_g1 && !terms.local);
}

std::vector<RaceKey> races_of(const World& world, const Championship& one, int region, std::int64_t count) {
  std::vector<RaceKey> keys;
  const auto consider = [&](const RaceKey& key) {
    if (counts_race(one, key)) keys.push_back(key);
  };
  for (Slot slot{count, 1}; slot.count == count && start_of(slot) <= world.now; slot = slot + 1) {
    if (slot.number % 4 == 1) consider({medal_races, slot});
    if (slot.number > regional_slots) consider({all_regions, slot});
    for (int where = 1; where <= regions && slot.number <= regional_slots; ++where)
      if (where == region || one.is_worldwide()) consider({where, slot});
  }
  return keys;
}

bool is_among(const Championship& one, bool newcomer) { return one.among != (newcomer ? seasoned : newcomers); }

bool competes(const Championship& one, const Run& run) {
  if (one.among == kings) return run.copy.king_count == run.key.slot.count;
  return is_among(one, run.newcomer) && (one.who != groups || run.group != 0);
}

bool competes(const Championship& one, const Runner& runner) {
  if (one.among == (runner.born ? geldings : breeders)) return false;
  return !runner.run || competes(one, *runner.run);
}

int score_of(const Championship& one, const Terms& terms, int place) {
  const int earned = points_of(terms.race_class, terms.local, place);
  if (one.score == points) return earned * (one.among == kings ? 4 : 1);
  if (one.score == g1_wins) return place == 1;
  // One win outweighs all of a lower class that a count can bring, and points part those who have won alike.
  const int win = terms.race_class == 8 ? 100'000'000 : terms.race_class == 7 ? 1'000'000 : 10'000;
  return earned + (place == 1 ? win : 0);
}

using Table = std::map<Id, Standing>;

Table tally_races(const World& world, const Championship& one, int region, std::int64_t count) {
  std::map<Id, Id> group_of;
  if (one.who == groups)
    for (const auto& [id, group] : world.groups)
      for (const Member& member : group.members) group_of[member.id] = id;
  Table rows;
  for (const RaceKey& key : races_of(world, one, region, count)) {
    const Race race = race_of(world, key);
    for (const Runner& runner : race.runners) {
      const Id id = one.who == trainers ? runner.trainer
                    : one.who == horses ? runner.horse
                    : runner.run        ? runner.run->group
                                        : group_of[runner.trainer];
      if (id == 0 || !competes(one, runner) || (one.who == groups && !world.groups.contains(id))) continue;
      Standing& row = rows[id];
      row.owner = one.who == groups ? 0 : runner.trainer;
      row.score += score_of(one, race.terms, runner.place);
      row.career.count(race.terms, runner.place);
    }
  }
  return rows;
}

// A bet is all that a player staked on a race. It is listed under the first of its pools.
int main_pool(const Bet& bet) {
  constexpr int numbers[] = {1, 2, 3, 4, 5, 7, 6};  // the rankings have trio before tierce
  for (std::size_t i = 0; i < bet.stakes.size(); ++i)
    if (!bet.stakes[i].empty()) return numbers[i];
  return 0;
}

void count_bet(const Championship& one, Standing& row, const Standing::BestBet& bet) {
  const std::int64_t gain = bet.won - bet.stake;
  if (gain <= 0) return;
  ++row.winning_bets;
  if (gain > row.best_bet.won - row.best_bet.stake) row.best_bet = bet;
  row.score = one.score == winnings ? row.score + gain : std::max(row.score, gain);
}

// The computer places no bets: its wins are drawn, and come in through the count.
void count_drawn_bets(const World& world, const Championship& one, std::int64_t count, Standing& row) {
  Luck luck(world.seed, "won bets", row.owner, count);
  for (Slot slot{count, luck.between(1, 12)}; slot.count == count && start_of(slot) <= world.now;
       slot = slot + luck.between(4, 24)) {
    const int pool = luck.between(1, 7), stake = luck.between(2, 12);
    count_bet(one, row, {pool, stake, stake * luck.between(2, 3 + 4 * pool), start_of(slot)});
  }
}

Table tally_bets(const World& world, const Championship& one, int region, std::int64_t count) {
  Table rows;
  for (const Id id : computers_of(region)) count_drawn_bets(world, one, count, rows[id] = {.owner = id});
  for (const Bet& bet : world.bets) {
    if (bet.key.slot.count != count || bet.region != region || !is_among(one, bet.newcomer)) continue;
    Standing& row = rows[bet.player];
    row.owner = bet.player;
    const auto staked = read_stakes(bet.stakes, terms_of(bet.key).runners);
    count_bet(one, row, {main_pool(bet), staked ? staked->cost() : 0, bet.won, start_of(bet.key.slot)});
  }
  return rows;
}

// The regions in which people compete; one of them stands for the world. Most tallies are spared this way.
std::set<int> regions_with_people(const World& world, const Championship& one, std::int64_t count) {
  std::set<int> found;
  for (const Run& run : world.runs)
    if (run.key.slot.count == count && run.closed && competes(one, run) && counts_race(one, run.key) &&
        one.among != (run.copy.born ? geldings : breeders))
      found.insert(one.is_worldwide() ? all_regions : run.region);
  for (const Bet& bet : world.bets)
    if (one.races == bets && bet.key.slot.count == count && bet.won > 0) found.insert(bet.region);
  return found;
}

std::vector<Id> people_behind(const World& world, const Standing& row) {
  std::vector<Id> people;
  if (world.find(row.owner)) people.push_back(row.owner);
  if (row.owner == 0 && world.groups.contains(row.id))
    for (const Member& member : world.groups.at(row.id).members)
      if (world.find(member.id)) people.push_back(member.id);
  return people;
}

}  // namespace

const std::span<const Championship> championships = table;

const Championship* championship(int event) {
  const auto found = std::ranges::find(table, event, &Championship::event);
  return found == std::end(table) ? nullptr : found;
}

int distance_group_of(const Championship& one, std::int64_t count) {
  return one.races == distance_group ? static_cast<int>(count % 3) + 1 : 0;
}

std::vector<Standing> standings(const World& world, const Championship& one, int region, std::int64_t count) {
  std::vector<Standing> rows;
  for (auto& [id, row] : (one.races == bets ? tally_bets : tally_races)(world, one, region, count)) {
    row.id = id;
    if (row.score > 0) rows.push_back(row);
  }
  std::ranges::sort(rows, [](const Standing& a, const Standing& b) {
    if (a.score != b.score) return a.score > b.score;
    return std::tie(b.career.first, b.career.second, a.id) < std::tie(a.career.first, a.career.second, b.id);
  });
  return rows;
}

std::vector<Standing> season_standings(const World& world, Championship::Who who, int region, std::int64_t count) {
  return standings(world, {0, 0, who, all, regional, points}, region, count);
}

int rank_in(const World& world, const Championship& one, const Player& player) {
  const std::int64_t count = count_at(world.now);
  const Group* const group = world.group_of(player.id);
  const bool may_rank = one.who == groups ? group != nullptr : !regions_with_people(world, one, count).empty();
  if (!may_rank) return 0;
  int rank = 0;
  for (const Standing& row : standings(world, one, player.region, count))
    if (++rank; one.who == groups ? row.id == group->id : row.owner == player.id) return rank;
  return 0;
}

std::string results_for(const World& world, int event, const Horse& horse) {
  const Championship& one = *championship(event);
  std::string text;
  if (one.among == (horse.born ? geldings : breeders)) return text;
  for (const Run& run : world.runs) {
    if (run.horse != horse.id || !run.collected() || run.key.slot.count != count_at(world.now)) continue;
    if (!counts_race(one, run.key) || !competes(one, run)) continue;
    const Terms terms = terms_of(run.key);
    text += std::to_string(terms.race_class) + place_code(run.place) + three_digits(score_of(one, terms, run.place));
  }
  return text;
}

std::string king_results(const World& world, const Horse& horse) {
  return horse.king_count == count_at(world.now) ? "R" + results_for(world, world_top_horse, horse) : "";
}

void award_championships(World& world, std::int64_t count) {
  for (const Championship& one : table) {
    for (const int region : regions_with_people(world, one, count)) {
      const std::vector<Standing> rows = standings(world, one, region, count);
      for (std::size_t i = 0; i < std::min(rows.size(), std::size(championship_prizes)); ++i) {
        const std::vector<Id> people = people_behind(world, rows[i]);
        if (i == 0 && !people.empty()) world.titles.push_back({one.event, region, count, rows[i].id, rows[i].owner});
        for (const Id id : people)
          send_gift(world, {.receiver = id, .event = 1000 + one.event, .goods = championship_prizes[i]});
      }
    }
  }
}

}  // namespace server
