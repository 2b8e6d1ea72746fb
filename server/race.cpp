#include "server/race.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <set>

#include "rules/jockey_table.h"
#include "server/computer.h"
#include "server/horse.h"
#include "server/luck.h"
#include "state/race_class.h"

namespace server {
namespace {

constexpr int jockeys = std::size(jockey_table);

int strength_of(int stars, int bars, int suited_skill, int gear) {
  return 10 * stars + bars / 10 + suited_skill / 5 + gear / 4;
}

int strength_of(const Horse& horse, std::string_view suited) {
  int skills = 0;
  for (const char code : suited) skills += horse.skills[skill_codes.find(code)];
  return strength_of(horse.stars, horse.speed + horse.power + horse.fit, skills / static_cast<int>(suited.size()),
                     std::reduce(horse.gear.begin(), horse.gear.end()));
}

void add_runner(Race& race, Runner runner) {
  runner.number = static_cast<int>(race.runners.size()) + 1;
  runner.stall = runner.number;
  runner.strength +=
      2 * jockey_grade(runner.jockey) - 15 * !suits(runner.kind, race.terms.distance) + 10 * runner.spurt;
  runner.bet_points = static_cast<int>(std::lround(std::exp2(runner.strength / 10.0)));
  race.runners.push_back(runner);
}

void add_people(const World& world, Race& race) {
  for (const Run& run : world.runs) {
    if (run.key != race.key) continue;
    const Horse& horse = run.closed ? run.copy : world.horses.at(run.horse);
    add_runner(race, {.trainer = run.player,
                      .horse = run.horse,
                      .run = &run,
                      .jockey = run.jockey,
                      .kind = horse.kind,
                      .style = horse.style,
                      .born = horse.born,
                      .spurt = run.spurt,
                      .strength = strength_of(horse, suited_skills(race.terms, race.weather))});
  }
}

// The fields are as mixed as the race allows.
Sought fitting_horse(const Terms& terms, Luck& luck) {
  const auto asks = [&](std::string_view code) { return terms.condition.find(code) != std::string_view::npos; };
  const int drawn = luck.between(terms.race_class == RaceClass::g1 ? youngest_in_g1 : youngest, oldest);
  return {.grade = terms.race_class - 6,
          .female = asks("F/") || (!asks("M/") && luck.percent(50)),
          .age = asks("A3/")   ? 3
                 : asks("A4/") ? 4
                               : drawn};
}

int free_jockey(const Race& race, Luck& luck) {
  for (;;) {
    const int jockey = luck.between(1, jockeys);
    if (std::ranges::find(race.runners, jockey, &Runner::jockey) == race.runners.end()) return jockey;
  }
}

// No two horses of a field bear the same name: another trainer sends his instead, while there are enough of them.
void add_computers(const World& world, Race& race, Luck& luck) {
  std::set<std::string> names;
  for (const Runner& runner : race.runners) names.insert(horse_of(world, race, runner).name);
  const bool regional = is_region(race.key.region);
  const bool may_meet_its_name = !regional || !names.empty();  // those of one region bear different ones
  std::vector<Id> waiting(regional ? trainers_a_region : computer_trainers);
  std::iota(waiting.begin(), waiting.end(), computer_id(regional ? race.key.region : 1, 0));
  while (std::ssize(race.runners) < race.terms.runners) {
    std::swap(waiting[luck.below(static_cast<int>(waiting.size()))], waiting.back());
    const Id trainer = waiting.back();
    const Id horse = computer_horse_id(trainer, fitting_horse(race.terms, luck), race.key.slot.count);
    waiting.pop_back();
    const std::ptrdiff_t free_places = race.terms.runners - std::ssize(race.runners);
    const bool has_its_name = may_meet_its_name && !names.insert(name_of_horse(world, horse)).second;
    if (has_its_name && std::ssize(waiting) >= free_places) continue;
    const Build build = build_of(world, horse);
    add_runner(race, {.trainer = trainer,
                      .horse = horse,
                      .jockey = free_jockey(race, luck),
                      .kind = build.kind,
                      .style = build.style,
                      .born = build.born,
                      .spurt = build.bars > 92,
                      .strength = strength_of(build.stars, 3 * build.bars, build.skills, 4 * build.gear)});
  }
}

int all_points(const Race& race) {
  int sum = 0;
  for (const Runner& runner : race.runners) sum += runner.bet_points;
  return sum;
}

// Place by place, in proportion to the bet points: so the odds are honest.
void finish(Race& race, Luck& luck) {
  int left = all_points(race), margin = 4000;
  for (int place = 1; left > 0; ++place) {
    int drawn = luck.below(left);
    Runner* runner = race.runners.data();
    while (runner->place || (drawn -= runner->bet_points) >= 0) ++runner;
    runner->place = place;
    runner->margin = margin;
    left -= runner->bet_points;
    margin -= luck.between(10, 160);
  }
}

Race run_race(const World& world, const RaceKey& key) {
  Race race{key, terms_of(key), weather_of(world, key), {}};
  race.runners.reserve(race.terms.runners);
  Luck luck(world.seed, "race", server_number(key));
  add_people(world, race);
  if (world.contrary) race.terms.runners = std::max(race.terms.runners / 2, static_cast<int>(race.runners.size()));
  add_computers(world, race, luck);
  for (Runner& runner : race.runners) std::swap(runner.stall, race.runners[luck.below(runner.number)].stall);
  finish(race, luck);
  return race;
}

}  // namespace

const Runner& Race::placed(int place) const {
  return runners.at(std::ranges::find(runners, place, &Runner::place) - runners.begin());
}

const Runner* Race::runner_of(Id horse) const {
  const auto found = std::ranges::find(runners, horse, &Runner::horse);
  return found == runners.end() ? nullptr : &*found;
}

Race race_of(const World& world, const RaceKey& key) {
  if (std::ranges::find(world.runs, key, &Run::key) != world.runs.end()) return run_race(world, key);
  // Without people a race follows from the seed alone, and each tally asks for hundreds of them again.
  constexpr std::size_t most_known = 2000;
  thread_local std::map<std::pair<std::uint64_t, std::int64_t>, Race> known;
  if (known.size() > most_known) known.clear();
  const auto [found, is_new] = known.try_emplace({world.seed, server_number(key)});
  if (is_new) found->second = run_race(world, key);
  return found->second;
}

Horse horse_of(const World& world, const Race& race, const Runner& runner) {
  return runner.run && runner.run->closed ? runner.run->copy : horse_of(world, runner.horse, race.key.slot.count);
}

std::string bet_seed(const World& world, const RaceKey& key) {
  return Luck(world.seed, "bet seed", server_number(key)).digits(400);
}

std::string race_seed(const World& world, const RaceKey& key) {
  return Luck(world.seed, "race seed", server_number(key)).digits(400);
}

odds::Table odds_of(const World& world, const Race& race) {
  std::vector<int> points;
  for (const Runner& runner : race.runners) points.push_back(runner.bet_points);
  odds::Stream stream(bet_seed(world, race.key));
  return odds::work_out(points, stream);
}

int tierce_odds(const Race& race) {
  double chance = 1, left = all_points(race);
  for (int place = 1; place <= 3; ++place) {
    chance *= race.placed(place).bet_points / left;
    left -= race.placed(place).bet_points;
  }
  return static_cast<int>(std::clamp(0.65 / chance, 2.0, 1e9));
}

int trio_odds(const Race& race) { return std::max(tierce_odds(race) / 6, 2); }

int jockey_grade(int jockey) { return jockey >= 1 && jockey <= jockeys ? jockey_table[jockey - 1].grade : 0; }

Figures figures_of(int strength) {
  constexpr int weakest = 45, strongest = 125;
  const auto between = [above = std::clamp(strength, weakest, strongest) - weakest](int least, int most) {
    return least + (most - least) * above / (strongest - weakest);
  };
  return {between(985, 1025), between(935, 975), between(2500, 3700), between(30, 100)};
}

// By its speeds the trainer tells how mature it is: they grow as it wins, and do not fall when it tires. The top speed
// is that with a middling jockey, at a distance that suits it.
Figures figures_of(const Horse& horse) {
  Figures figures = figures_of(horse.rating);
  figures.top_speed = figures_of(strength_of(horse, "45789") + 2 * 4).top_speed;
  return figures;
}

}  // namespace server
