#include "server/championships.h"

#include <algorithm>
#include <set>
#include <tuple>

#include "server/clock.h"
#include "server/computer.h"
#include "server/goods.h"
#include "server/group_records.h"
#include "server/horse.h"
#include "server/luck.h"
#include "server/race.h"
#include "server/seasons.h"
#include "server/stakes.h"
#include "state/race_class.h"

namespace server {
namespace {

using enum Championship::Category;
using enum Championship::Who;
using enum Championship::Among;
using enum Championship::Races;
using enum Championship::Score;

// clang-format off
constexpr Championship table[] = {
    { 1, newbies,    trainers, newcomers,  bets,                       winnings},
    { 2, newbies,    trainers, newcomers,  regional,                   wins},
    { 3, newbies,    horses,   newcomers,  regional,                   wins},
    { 4, g1,         trainers, seasoned,   regional,                   wins},
    { 5, season,     trainers, seasoned,   regional,                   points},
    { 6, syndicates, groups,   all,        regional,                   g1_wins,       {.position = true}},
    { 7, syndicates, groups,   all,        regional,                   points},
    { 8, season,     horses,   seasoned,   regional,                   points},
    { 9, worldwide,  trainers, all,        medal,                      wins,          {.wins = 3}},
    {10, worldwide,  horses,   racehorses, regional,                   points,
     {.horses_a_trainer = 2, .new_horses = true, .distance = true}},
    {13, worldwide,  horses,   breeders,   regional,                   points,
     {.horses_a_trainer = 2, .new_horses = true}},
    {19, worldwide,  horses,   kings,      regional_and_international, points,
     {.races = 20, .horses_a_trainer = 2}},
    {20, betting,    trainers, seasoned,   bets,                       winnings},
    {21, betting,    trainers, seasoned,   bets,                       best_winnings},
    {22, worldwide,  trainers, all,        international,              points},
};
// clang-format on

bool counts_race(const Championship& one, const RaceKey& key) {
  switch (one.races) {
    case regional: return is_region(key.region);
    case international: return key.region == all_regions;
    case regional_and_international: return key.region != medal_races;
    case medal: return key.region == medal_races;
    default: return false;
  }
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

bool is_for_distance(const Kind& kind, int distance_group) {
  return distance_group == 1   ? kind.shortest <= 1200
         : distance_group == 2 ? kind.shortest <= 1600 && kind.longest >= 1600
                               : distance_group == 0 || kind.longest >= 2000;
}

bool competes(const Championship& one, const Run& run) {
  const std::int64_t count = run.key.slot.count;
  if (one.among == kings) return run.copy.king_count == count;
  if (one.limits.new_horses && run.copy.stabled < start_of(count)) return false;
  return is_among(one, run.newcomer) && (one.who != groups || run.group != 0);
}

// The computer's horses are all entered, and always new.
bool competes(const Championship& one, const Race& race, const Runner& runner) {
  if (one.among == (runner.born ? racehorses : breeders)) return false;
  if (!is_for_distance(kind_of(runner.kind), distance_group_of(one, race.key.slot.count))) return false;
  return !runner.run || competes(one, *runner.run);
}

// A group for which a trainer runs now, and how much he counts there: a plain member not at all
struct Membership {
  Id group = 0;
  int weight = 0;
};

std::map<Id, Membership> memberships(const World& world, const Championship& one, std::int64_t count) {
  constexpr int weights[] = {0, 1, 0, 0, 0, 0, 0, 0, 2, 2};  // by position
  std::map<Id, Membership> found;
  for (const auto& [id, group] : world.groups)
    for (const Member& member : group.members)
      if (!is_computer(member.id) || began_with(member) || seasons_for(world, group, member).contains(count))
        found[member.id] = {id, one.limits.position ? weights[member.position] : std::min(weights[member.position], 1)};
  return found;
}

using Table = std::map<Id, Standing>;

void count_run(const Championship& one, const Race& race, const Runner& runner, Id id, int weight, Table& rows) {
  if (!competes(one, race, runner)) return;
  Standing& row = rows[id];
  if (one.limits.races && row.career.races >= one.limits.races) return;
  const bool for_region = !runner.run || runner.run->for_region;
  row.owner = one.who == groups ? 0 : runner.trainer;
  row.score += weight * score_of(one, race.terms, runner.place, for_region);
  // What is shown of it tells why it stands where it does.
  for (int times = 0; times < weight; ++times) row.career.count(race.terms, runner.place, for_region);
}

Table tally_races(const World& world, const Championship& one, int region, std::int64_t count) {
  const auto members = one.who == groups ? memberships(world, one, count) : std::map<Id, Membership>{};
  Table rows;
  for (const RaceKey& key : races_of(world, one, region, count)) {
    const Race race = race_of(world, key);
    for (const Runner& runner : race.runners) {
      if (one.who != groups) {
        count_run(one, race, runner, one.who == trainers ? runner.trainer : runner.horse, 1, rows);
      } else if (const auto his = members.find(runner.trainer);
                 his != members.end() && (!runner.run || runner.run->group == his->second.group)) {
        count_run(one, race, runner, his->second.group, his->second.weight, rows);
      }
    }
  }
  return rows;
}

void count_bet(const Championship& one, Standing& row, const Standing::BestBet& bet) {
  const std::int64_t gain = bet.won - bet.stake;
  ++row.winning_bets;
  if (row.winning_bets == 1 || gain > row.best_bet.won - row.best_bet.stake) row.best_bet = bet;
  row.score = one.score == winnings ? row.score + gain : row.best_bet.won - row.best_bet.stake;
}

// Each pool that has paid is a winning bet. Races that are bet on in diamonds do not count.
void count_pools(const Championship& one, Standing& row, const Bet& bet) {
  const Terms terms = terms_of(bet.key);
  const auto staked = read_stakes(bet.stakes, terms.runners);
  if (!staked || bet_money(terms, 1).credits == 0) return;
  for (const BetKind& kind : bet_kinds)
    if (const std::int64_t won = bet.won_in[kind.pool]; won > 0)
      count_bet(one, row, {kind.in_rankings, staked->cost_of(kind.pool), won, start_of(bet.key.slot)});
}

// The computer places no bets: its wins are drawn, and come in through the count.
void count_drawn_bets(const World& world, const Championship& one, std::int64_t count, Standing& row) {
  Luck luck(world.seed, "won bets", row.owner, count);
  for (Slot slot{count, luck.between(1, 12)}; slot.count == count && start_of(slot) <= world.now;
       slot = slot + luck.between(4, 24)) {
    const int pool = luck.between(1, int(std::size(bet_kinds))), stake = luck.between(2, 12);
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
    count_pools(one, row, bet);
  }
  return rows;
}

// The regions in which people compete; one of them stands for the world. Most tallies are spared this way.
std::set<int> regions_with_people(const World& world, const Championship& one, std::int64_t count) {
  std::set<int> found;
  for (const Run& run : world.runs)
    if (run.key.slot.count == count && run.closed && competes(one, run) && counts_race(one, run.key) &&
        one.among != (run.copy.born ? racehorses : breeders))
      found.insert(one.is_worldwide() ? all_regions : run.region);
  for (const Bet& bet : world.bets)
    if (one.races == bets && bet.key.slot.count == count && bet.won() > 0) found.insert(bet.region);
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

// A computer trainer has won his share of them before the records begin.
int titles_before(const World& world, Id trainer, int event) {
  const bool of_region = event == top_trainer || event == top_horse;
  if (!of_region && event != world_top_trainer && event != world_top_horse) return 0;
  return seasons_before(world, trainer) / (of_region ? trainers_a_region : computer_trainers);
}

}  // namespace

const std::span<const Championship> championships = table;

const Championship* championship(int event) {
  const auto found = std::ranges::find(table, event, &Championship::event);
  return found == std::end(table) ? nullptr : found;
}

Period championship_period(const World& world) {
  const Seconds count = start_of(count_at(world.now)) - world.now;
  return {world.contrary ? count + hour / 2 : std::min<Seconds>(count, -1), count + count_length};
}

int distance_group_of(const Championship& one, std::int64_t count) {
  return one.limits.distance ? static_cast<int>(count % 3) + 1 : 0;
}

int score_of(const Championship& one, const Terms& terms, int place, bool for_region) {
  if (one.score == points && terms.international)
    return one.who == horses ? 4 * points_of(RaceClass::g1, false, place) : points_of(RaceClass::g1, true, place);
  const int earned = points_of(terms.race_class, terms.local || for_region, place);
  if (one.score == points) return earned;
  if (one.score == g1_wins) return place == 1 && terms.race_class == RaceClass::g1;
  // One win outweighs all of a lower class that a count can bring, and points part those who have won alike.
  const int win = terms.race_class == RaceClass::g1   ? 100'000'000
                  : terms.race_class == RaceClass::g2 ? 1'000'000
                                                      : 10'000;
  return earned + (place == 1 ? win : 0);
}

std::vector<Standing> standings(const World& world, const Championship& one, int region, std::int64_t count) {
  std::vector<Standing> rows;
  for (auto& [id, row] : (one.races == bets ? tally_bets : tally_races)(world, one, region, count)) {
    row.id = id;
    if (row.score > 0 && row.career.first >= one.limits.wins) rows.push_back(row);
  }
  std::ranges::sort(rows, [](const Standing& a, const Standing& b) {
    if (a.score != b.score) return a.score > b.score;
    return std::tie(b.career.first, b.career.second, a.id) < std::tie(a.career.first, a.career.second, b.id);
  });
  if (const int most = one.limits.horses_a_trainer)
    std::erase_if(rows, [most, of_trainer = std::map<Id, int>{}](const Standing& row) mutable {
      return ++of_trainer[row.owner] > most;
    });
  return rows;
}

Standing winner_of(const World& world, const Championship& one, int region, std::int64_t count) {
  const std::vector<Standing> rows = standings(world, one, region, count);
  const auto title = std::ranges::find_if(world.titles, [&](const Title& any) {
    return any.event == one.event && any.count == count && (one.is_worldwide() || any.region == region);
  });
  const auto winner =
      title == world.titles.end() ? rows.begin() : std::ranges::find(rows, title->winner, &Standing::id);
  return winner == rows.end() ? Standing{} : *winner;
}

std::vector<Standing> season_standings(const World& world, Championship::Who who, int region, std::int64_t count) {
  return standings(world, {0, season, who, all, regional, points}, region, count);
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
  const std::int64_t count = count_at(world.now);
  if (one.among == (horse.born ? racehorses : breeders)) return {};
  if (!is_for_distance(kind_of(horse.kind), distance_group_of(one, count))) return {};
  std::map<Slot, std::string> results;
  for (const Run& run : world.runs) {
    if (run.horse != horse.id || !run.collected() || run.key.slot.count != count) continue;
    if (!counts_race(one, run.key) || !competes(one, run)) continue;
    const Terms terms = terms_of(run.key);
    results[run.key.slot] = std::to_string(terms.race_class) + place_code(run.place) +
                            three_digits(score_of(one, terms, run.place, run.for_region));
  }
  std::string text;
  for (const auto& [slot, result] : results)
    if (one.limits.races == 0 || std::ssize(text) < 5 * one.limits.races) text += result;
  const bool takes_part = one.limits.new_horses && horse.stabled >= start_of(count);
  return text.empty() && takes_part ? "0" : text;
}

std::string king_results(const World& world, const Horse& horse) {
  return horse.king_count == count_at(world.now) ? "R" + results_for(world, world_top_horse, horse) : "";
}

// One that has left the stable since still counts: his next entry gets no cheaper.
int king_entries(const World& world, const Player& player) {
  int entries = 0;
  for (const auto& [id, horse] : world.horses)
    entries += horse.owner == player.id && horse.region == player.region && horse.king_count == count_at(world.now);
  return entries;
}

// The first horse of a count is entered for nothing.
int king_entry_price(const World& world, const Player& player) { return king_entries(world, player); }

int titles_of(const World& world, Id winner_or_owner, int event, int region) {
  const int before = is_computer(winner_or_owner) ? titles_before(world, winner_or_owner, event) : 0;
  return before + static_cast<int>(std::ranges::count_if(world.titles, [&](const Title& title) {
           return (title.winner == winner_or_owner || title.owner == winner_or_owner) && title.event == event &&
                  (!is_region(region) || title.region == region);
         }));
}

// The help of the medal races promises medals.
std::array<Goods, 3> prizes_of(const Championship& one) {
  if (one.races == medal) return {{{.gold = 10}, {.gold = 5}, {.gold = 2}}};
  return {{{.coin = 10}, {.coin = 5}, {.coin = 2}}};
}

void award_championships(World& world, std::int64_t count) {
  for (const Championship& one : table) {
    const auto prizes = prizes_of(one);
    for (const int region : regions_with_people(world, one, count)) {
      const std::vector<Standing> rows = standings(world, one, region, count);
      for (std::size_t i = 0; i < std::min(rows.size(), prizes.size()); ++i) {
        const std::vector<Id> people = people_behind(world, rows[i]);
        if (i == 0) world.titles.push_back({one.event, region, count, rows[i].id, rows[i].owner});
        for (const Id id : people) send_gift(world, {.receiver = id, .event = 1000 + one.event, .goods = prizes[i]});
      }
    }
  }
}

}  // namespace server
