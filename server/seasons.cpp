#include "server/seasons.h"

#include <algorithm>

#include "server/clock.h"
#include "server/computer.h"
#include "server/luck.h"
#include "server/race.h"

namespace server {
namespace {

using Careers = std::map<Id, Career>;

// Adds what they have done in a region's races of a count that have started.
void add_up(const World& world, int region, std::int64_t count, bool with_horses, Careers& careers) {
  const bool is_regional = is_region(region);
  const int first = is_regional ? 1 : regional_slots + 1, last = is_regional ? regional_slots : slots;
  for (int slot = first; slot <= last && start_of(Slot{count, slot}) <= world.now; ++slot) {
    const Race race = race_of(world, {region, {count, slot}});
    for (const Runner& runner : race.runners)
      if (!runner.run) {
        careers[runner.trainer].count(race.terms, runner.place);
        if (with_horses) careers[runner.horse].count(race.terms, runner.place);
      }
  }
}

// Runs thousands of races, so each count is added up once, and the one that goes on with each race that starts.
struct Known {
  Slot next{};
  Careers careers{};
};
thread_local std::map<std::tuple<std::uint64_t, int, std::int64_t>, Known> known_seasons;
thread_local std::map<std::pair<std::uint64_t, int>, Known> known_pasts;

const Careers& season(const World& world, int region, std::int64_t count) {
  constexpr std::size_t most_known = 5000;
  if (known_seasons.size() > most_known) known_seasons.clear();
  Known& one = known_seasons[{world.seed, region, count}];
  const Slot next = std::min(next_race(world.now), Slot{count + 1, 1});
  if (one.next == next) return one.careers;
  one = {next, {}};
  add_up(world, region, count, true, one.careers);
  return one.careers;
}

// What the trainers have done from the first season to the last that has ended: after a year these are thousands.
const Careers& past(const World& world, int region) {
  Known& all = known_pasts[{world.seed, region}];
  const std::int64_t now = count_at(world.now);
  if (all.next.count < world.begun || all.next.count > now) all = {{world.begun, 1}, {}};
  for (; all.next.count < now; ++all.next.count) add_up(world, region, all.next.count, false, all.careers);
  return all.careers;
}

// As many as this are won, and in a field of twelve as many come second, and far more are not placed.
Career drawn_career(Luck& luck, int international, int g1, int g2, int g3) {
  Career career{.international = international, .g1 = g1, .g2 = g2, .g3 = g3};
  career.first = international + g1 + g2 + g3;
  for (int* const places : {&career.second, &career.third, &career.fourth})
    *places = luck.between(career.first * 8 / 10, career.first * 12 / 10);
  career.lost = luck.between(7 * career.first, 9 * career.first);
  career.races = career.first + career.second + career.third + career.fourth + career.lost;
  career.prize_money = 2000 * international + 500 * g1 + 100 * g2 + 80 * g3;
  return career;
}

// In tenths of a win a season
Career drawn_trainer(const World& world, Id trainer) {
  Luck luck(world.seed, "career", trainer);
  const int seasons = seasons_before(world, trainer);
  const auto wins = [&] { return seasons * luck.between(8, 14) / 10; };
  const int g1 = wins(), g2 = wins(), g3 = wins();
  return drawn_career(luck, seasons / 25, g1, g2, g3);
}

// Those for GII and GI races have won as much before as these ask for.
Career drawn_horse(const World& world, Id horse) {
  Luck luck(world.seed, "career", horse);
  const int grade = build_of(world, horse).stars - 3;
  const auto seasons = static_cast<int>(std::max<std::int64_t>(world.begun - first_count_of(horse), 0));
  const int wins = seasons * luck.between(1, 3) / 10, early = luck.between(grade, 2 * grade);
  return drawn_career(luck, 0, grade == 2 ? wins : 0, grade == 1 ? wins : 0, (grade == 0 ? wins : 0) + early);
}

}  // namespace

int seasons_before(const World& world, Id trainer) { return Luck(world.seed, "seasons", trainer).between(40, 160); }

Career career_in(const World& world, Id computer, std::int64_t count) {
  Career career;
  for (const int region : {region_of(computer), all_regions})
    if (const Careers& careers = season(world, region, count); careers.contains(computer))
      career += careers.at(computer);
  return career;
}

Career career_since(const World& world, Id computer, std::int64_t count) {
  Career career;
  for (count = std::max(count, world.begun); count <= count_at(world.now); ++count)
    career += career_in(world, computer, count);
  return career;
}

void forget_seasons() {
  known_seasons.clear();
  known_pasts.clear();
}

Career career_of_computer(const World& world, Id computer) {
  if (is_computer_horse(computer))
    return drawn_horse(world, computer) += career_since(world, computer, first_count_of(computer));
  Career career = drawn_trainer(world, computer) += career_in(world, computer, count_at(world.now));
  for (const int region : {region_of(computer), all_regions})
    if (const Careers& careers = past(world, region); careers.contains(computer)) career += careers.at(computer);
  return career;
}

}  // namespace server
