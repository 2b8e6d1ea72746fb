#include "server/runner_records.h"

#include <algorithm>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/group_records.h"
#include "server/horse.h"
#include "server/luck.h"

namespace server {
namespace {

// All that the three records are written from
struct Entrant {
  Entrant(const World& in, const Race& of, const Runner& who) : world(in), race(of), runner(who) {}

  const World& world;
  const Race& race;
  const Runner& runner;
  const Horse horse = horse_of(world, race, runner);
  const Player trainer = trainer_of(world, runner.trainer);
  const Figures figures = figures_of(runner.strength);

  Id owner() const { return runner.run ? runner.trainer : 0; }  // the card marks the horses of people
  int room() const { return runner.run ? runner.run->room : 0; }
  int region() const { return runner.run ? runner.run->region : horse.region; }
  int place() const { return has_started(world, race.key) ? runner.place : 0; }
  int margin() const { return has_started(world, race.key) ? runner.margin : 0; }
  int spurt() const { return runner.spurt ? runner.style : 0; }  // leaders go early, the others late
  int titles(int event) const { return titles_of(world, runner.trainer, event); }

  int carried() const { return race.terms.weight ? race.terms.weight : std::clamp(75 + horse.rating / 2, 113, 133); }
  int condition() const { return std::clamp((300 - horse.speed - horse.power - horse.fit) / 30 + 1, 1, 5); }

  // The last says how the jockey uses his whip.
  std::array<int, 4> adjustments() const {
    return {unused, unused, unused, Luck(world.seed, "riding", server_number(race.key), runner.number).below(4)};
  }

  // Those that the race asks for: a code and a level each
  std::string skills() const {
    std::string text;
    for (const char code : suited_skills(race.terms, race.weather).substr(0, 4))
      text += code + two_digits(horse.skills[skill_codes.find(code)]);
    return text;
  }
};

// A class and a place for each of the last ten races. The computer's are drawn from its career.
std::string recent_results(const Entrant& one, const Career& career) {
  constexpr int shown = 10;
  std::string text;
  if (one.runner.run) {
    const std::string all = horse_results(one.world, one.horse.id);
    for (std::size_t at = 0; at < all.size() && at < 8 * shown; at += 8) text += {all[at], all[at + 4]};
    return text;
  }
  Luck luck(one.world.seed, "form", one.horse.id);
  const int counts[] = {career.first, career.second, career.third, career.fourth};
  for (int race = 0; race < std::min(career.races, shown); ++race) {
    int place = 1, drawn = luck.below(career.races);
    while (place <= 4 && (drawn -= counts[place - 1]) >= 0) ++place;
    text += std::to_string(std::max(3 + one.horse.stars - luck.below(2), 6));
    text += place_code(place <= 4 ? place : luck.between(5, 12));
  }
  return text;
}

int comment_on(int tip) {
  constexpr int by_tip[] = {48, 55, 61, 68, 72, 65, 85, 93, 104, 110, 122, 128};
  return by_tip[std::min<std::size_t>(tip, std::size(by_tip)) - 1];
}

void add_owner(Record& reply, const Entrant& one, const Silks& silks, const Career& career) {
  add(reply, Encoded{one.trainer.name}, silks, career.international, career.g1, career.first);
}

void add_build(Record& reply, const Entrant& one) {
  add(reply, sex_of(one.horse), one.horse.weight, one.figures.max_speed, one.figures.min_speed, one.condition());
  add(reply, one.figures.top_speed);
}

void add_ways_and_looks(Record& reply, const Entrant& one) {
  const Kind& kind = kind_of(one.horse.kind);
  const auto [saddle, reins, bit, shoes] = one.horse.gear;
  const auto [reins_colour, hood1, hood2, pacifiers1, pacifiers2, bandages] = one.horse.colours;
  add(reply, (kind.shortest + kind.longest) / 2, one.runner.style, unused);
  add(reply, kind.coat, kind.mane, saddle, reins, reins_colour, bit, shoes);
  add(reply, hood1, hood2, pacifiers1, pacifiers2, bandages);
  add(reply, Encoded{father_name(one.world, one.horse)}, Encoded{mother_name(one.world, one.horse)});
}

void add_group(Record& reply, const World& world, Id trainer) {
  static const Group none;
  const Group* const his = world.group_of(trainer);
  const auto [group, career] = record_of(world, his ? *his : none);
  add(reply, group.id, world.position_of(trainer), Encoded{group.name}, group.level);
  add(reply, his ? titles_of(world, group.id, top_group) : 0, career.international, career.g1);
}

void add_cups(Record& reply, const Entrant& one) {
  for (const int event : {1, 2, 3, 10, 13}) add(reply, one.titles(event));
  const Group* const group = one.world.group_of(one.runner.trainer);
  add(reply, unused, group ? titles_of(one.world, group->id, group_g1_champion) : 0, unused);
}

// People wear their own. A computer trainer changes his when they look like others.
std::vector<Silks> silks_in(const World& world, const Race& race) {
  std::vector<Silks> worn;
  std::map<int, int> grounds;  // how many wear each
  for (const Runner& runner : race.runners) {
    Silks silks = trainer_of(world, runner.trainer).silks;
    const auto is_worn = [&] {
      return grounds[ground_of(silks)] > std::ssize(worn) / distinct_grounds ||
             std::ranges::any_of(worn, [&](const Silks& other) { return look_alike(silks, other); });
    };
    Luck luck(world.seed, "silks", runner.trainer);
    while (!runner.run && is_worn()) silks = drawn_silks(luck);
    ++grounds[ground_of(silks)];
    worn.push_back(silks);
  }
  return worn;
}

}  // namespace

Field::Field(const World& in, const Race& of) : world(in), race(of), silks(silks_in(in, of)) {
  const odds::Table odds = odds_of(world, race);
  const auto chance = [&](const Runner& runner) { return std::pair(odds.win[runner.number], runner.number); };
  for (const Runner& runner : race.runners)
    tips.push_back(1 + static_cast<int>(std::ranges::count_if(
                           race.runners, [&](const Runner& other) { return chance(other) < chance(runner); })));
}

void add_card_runner(Record& reply, const Field& field, const Runner& runner) {
  const World& world = field.world;
  const Entrant one(world, field.race, runner);
  const int tip = field.tips.at(runner.number - 1);
  const Horse& horse = one.horse;
  const Career owners = trainer_career(world, runner.trainer), own = horse_career(world, horse.id);
  add(reply, runner.number, horse.id, one.owner(), one.trainer.social_id, runner.jockey, runner.bet_points);
  add(reply, runner.stall, one.room(), one.place(), one.margin(), one.adjustments());
  add_owner(reply, one, field.silks.at(runner.number - 1), owners);
  add(reply, owners.races, one.titles(top_trainer), one.titles(top_horse), one.titles(g1_champion));
  add(reply, one.titles(world_top_trainer), Encoded{horse.name}, one.carried(), own.points, horse.age / year,
      own.races);
  add_build(reply, one);
  add(reply, one.figures.ability, one.figures.ability, one.figures.ability);
  add_ways_and_looks(reply, one);
  add(reply, horse.generation, horse.trainings, one.skills(), one.spurt());
  add(reply, titles_of(world, horse.id, top_horse), titles_of(world, horse.id, world_top_horse));
  add(reply, own.international, own.g1, own.first, recent_results(one, own), comment_on(tip), tip);
  add(reply, one.region(), horse.kind);
  add_group(reply, world, runner.trainer);
  add_cups(reply, one);
  add(reply, unused);  // nobody can tell a jockey how to ride
}

void add_medal_runner(Record& reply, const Field& field, const Runner& runner) {
  const World& world = field.world;
  const Entrant one(world, field.race, runner);
  const Career own = horse_career(world, runner.horse);
  add(reply, runner.number, runner.horse, one.owner(), one.region(), one.trainer.social_id, runner.jockey);
  add(reply, runner.bet_points, runner.stall, one.room(), one.place(), one.margin());
  add_owner(reply, one, field.silks.at(runner.number - 1), trainer_career(world, runner.trainer));
  add(reply, Encoded{one.horse.name}, one.carried(), own.points, one.horse.age / year);
  add_build(reply, one);
  add_ways_and_looks(reply, one);
  add(reply, own.international, own.g1, own.first);
}

void add_finish(Record& reply, const World& world, const Race& race, const Runner& runner) {
  const Entrant one(world, race, runner);
  add(reply, runner.number, one.place(), one.margin(), one.figures.max_speed, one.figures.min_speed);
  add(reply, one.figures.top_speed, one.adjustments(), runner.style, one.spurt());
}

}  // namespace server
