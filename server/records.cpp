#include "server/records.h"

#include <algorithm>
#include <map>
#include <set>
#include <tuple>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/group_records.h"
#include "server/luck.h"
#include "server/race.h"

namespace server {
namespace {

constexpr int page_length = 20;
constexpr int counts_remembered = 15;  // of the international races
constexpr int counts_of_old = 90;      // in which computer trainers have won series and full boards, before the records

Record rank_trainers(Request& request, int region) {
  const World& world = request.world;
  const std::vector<Id> trainers = trainers_by_career(world, region);
  return page_of(std::ssize(trainers), request.own.num(), [&](Record& reply, int rank) {
    const Id id = trainers[rank - 1];
    const Career career = trainer_career(world, id, region);
    add(reply, rank);
    add_trainer(reply, world, id);
    if (region == all_regions) add(reply, trainer_of(world, id).open_regions);
    add(reply, career.international);
    add_wins(reply, career);
  });
}

struct FullWin {
  std::int64_t seasons;
  Seconds time;
  Id trainer;
  auto operator<=>(const FullWin&) const = default;
};

std::optional<FullWin> full_win_of(const World& world, Id player, int region) {
  std::map<int, Slot> first_wins;  // by the number of the slot
  for (const Run& run : world.runs)
    if (run.player == player && run.key.region == region && fills_board(run))
      first_wins.emplace(run.key.slot.number, run.key.slot);
  if (first_wins.size() < regional_slots) return {};
  const auto [first, last] = std::ranges::minmax_element(first_wins, {}, [](const auto& win) { return win.second; });
  return FullWin{last->second.count - first->second.count + 1, start_of(last->second), player};
}

// What the horses of an international race have scored at home in its season
Career season_at_home(const World& world, const Horse& horse, std::int64_t count,
                      std::map<int, std::vector<Standing>>& by_region) {
  if (!by_region.contains(horse.region))
    by_region[horse.region] = season_standings(world, Championship::horses, horse.region, count);
  const std::vector<Standing>& rows = by_region[horse.region];
  const auto found = std::ranges::find(rows, horse.id, &Standing::id);
  return found == rows.end() ? Career{} : found->career;
}

}  // namespace

Record page_of(int rows, int cursor, const std::function<void(Record&, int rank)>& add_row) {
  const int first = std::clamp(cursor, 1, rows + 1), next = first + page_length;
  Record reply = accepted(next <= rows ? next : 0);
  for (int rank = first; rank < next && rank <= rows; ++rank) add_row(reply, rank);
  return reply;
}

Record rank_trainers_of_region(Request& request) { return rank_trainers(request, request.region); }
Record rank_trainers_of_world(Request& request) { return rank_trainers(request, all_regions); }

Record rank_groups(Request& request) {
  const World& world = request.world;
  const std::vector<GroupRecord> groups = groups_by_g1_wins(world);
  return page_of(std::ssize(groups), request.own.num(), [&](Record& reply, int rank) {
    const auto& [group, career] = groups[rank - 1];
    const Id leader = leader_of(group);
    add(reply, rank, group.id, Encoded{group.name}, leader, Encoded{name_of(world, leader)});
    add(reply, group.region, group.level, group.members.size(), member_limit(group));
    add(reply, titles_of(world, group.id, top_group));
    add_results(reply, career);
    add(reply, group.funds.gold, group.funds.credits, group.funds.coin);
  });
}

Record list_full_wins(Request& request) {
  const World& world = request.world;
  std::set<FullWin> fastest_first;
  for (const Id id : computers_of(request.region))
    if (Luck luck(world.seed, "full win", id); luck.percent(60))
      fastest_first.insert({luck.between(20, 40), start_of(world.begun - luck.between(1, counts_of_old)), id});
  for (const auto& [id, player] : world.players)
    if (const auto done = full_win_of(world, id, request.region)) fastest_first.insert(*done);

  Record reply = accepted(fastest_first.size());
  for (const FullWin& done : fastest_first) {
    add(reply, done.seasons, date_of(done.time));
    add_trainer(reply, world, done.trainer);
  }
  return reply;
}

Record list_series_winners(Request& request) {
  const World& world = request.world;
  const int region = request.region, series = request.own.num();
  const std::vector<int> races = series_slots(region, series);
  if (races.empty()) return accepted(0);

  std::set<std::tuple<Slot, Id, Id>, std::greater<>> newest_first;  // the last race, trainer and horse
  for (const Run& run : world.runs)
    if (run.key.region == region && run.key.slot.number == races.back() && wins_series(world, run))
      newest_first.emplace(run.key.slot, run.player, run.horse);
  for (std::int64_t count = world.begun - counts_of_old; count < world.begun; ++count) {
    Luck luck(world.seed, "series", count, region * 10 + series);
    const Id trainer = computer_id(region, luck.below(trainers_a_region));
    if (luck.percent(10))
      newest_first.emplace(Slot{count, races.back()}, trainer, computer_horse_id(trainer, {.grade = 2}, count));
  }

  Record reply = accepted(newest_first.size());
  for (const auto& [slot, trainer, horse] : newest_first) {
    add(reply, Encoded{date_of(start_of(slot))});
    add_trainer(reply, world, trainer);
    add(reply, Encoded{needs_one_horse(series) ? horse_of(world, horse).name : ""});
  }
  return reply;
}

// Every entry runs here, so the list is the field. The two best of each region are marked.
Record list_selected_horses(Request& request) {
  const World& world = request.world;
  const auto key = race_key(request.region, next_race(world.now).count, request.own.num());
  if (!key || key->region != all_regions) return refused(1);

  std::map<int, std::vector<Standing>> by_region;
  std::vector<std::pair<Horse, Career>> field;
  const Race race = race_of(world, *key);
  for (const Runner& runner : race.runners) {
    const Horse horse = horse_of(world, race, runner);
    field.emplace_back(horse, season_at_home(world, horse, key->slot.count, by_region));
  }
  std::ranges::stable_sort(field, std::greater(), [](const auto& row) { return row.second.points; });

  Record reply = accepted();
  std::map<int, int> from_region;
  for (int rank = 0; const auto& [horse, season] : field) {
    add(reply, ++rank, Encoded{horse.name});
    add_trainer(reply, world, horse.owner);
    add(reply, horse.region, trainer_of(world, horse.owner).room, season.points);
    add_wins(reply, season);
    add_places(reply, season);
    add(reply, ++from_region[horse.region] <= 2 ? 1 : 2);
  }
  return reply;
}

// The client keeps its pages for a season, so the list holds the seasons before this one and does not shift.
Record list_international_races(Request& request) {
  constexpr int a_count = slots - regional_slots;
  const World& world = request.world;
  const std::int64_t last_count = count_at(world.now) - 1;
  return page_of(counts_remembered * a_count, request.own.num(), [&](Record& reply, int rank) {
    const Slot slot{last_count - (rank - 1) / a_count, slots - (rank - 1) % a_count};
    const Race race = race_of(world, {all_regions, slot});
    const Runner& winner = race.placed(1);
    const Horse horse = horse_of(world, race, winner);
    add(reply, rank, slot, race.terms.number, Encoded{horse.name});
    add_trainer(reply, world, winner.trainer);
    add(reply, winner.jockey, horse.region);
  });
}

}  // namespace server
