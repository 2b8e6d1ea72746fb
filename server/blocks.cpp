#include "server/blocks.h"

#include <algorithm>
#include <numeric>

#include "server/badges.h"
#include "server/championships.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/horse.h"
#include "server/race.h"
#include "server/runs.h"
#include "server/sale.h"
#include "state/products.h"

namespace server {
namespace {

void add_entry(Record& reply, const Run* run) { add(reply, run ? run->key.slot : Slot{}, run ? run->jockey : 0); }

// The client fetches a result only for the regional entry, so an international one takes its place when it is due.
void add_entries(Record& reply, const World& world, Id horse) {
  const Run* regional = pending_run(world, horse, Sort::regional);
  const Run* const international = pending_run(world, horse, Sort::international);
  const Run* const medal = pending_run(world, horse, Sort::medal);
  if (international && international->closed && (!regional || international->key.slot < regional->key.slot))
    regional = international;
  add_entry(reply, regional);
  add_entry(reply, international);
  add(reply, medal ? medal_number(medal->key) : 0, medal ? medal->jockey : 0);
}

// The latest of the horse's races that fits
Slot latest_race(const World& world, Id horse, const Choice& fits) {
  Slot latest;
  for (const Run& run : world.runs)
    if (run.horse == horse && fits(run)) latest = std::max(latest, run.key.slot);
  return latest;
}

void add_body(Record& reply, const Horse& horse) {
  const Kind& kind = kind_of(horse.kind);
  constexpr int mature = 125;  // the rating
  const Figures now = figures_of(horse), best = figures_of(mature);
  add(reply, sex_of(horse), growth_code, horse.weight, lightest_good, heaviest_good);
  add(reply, now.max_speed, best.max_speed, now.min_speed, best.min_speed, now.top_speed);
  add(reply, horse.speed, horse.power, horse.allowance, unused);
  add(reply, (kind.shortest + kind.longest) / 2, kind.shortest, kind.longest);
  add(reply, horse.style, horse.style, unused, "", horse.fit, horse.thirst);
}

void add_skills(Record& reply, const Horse& horse) {
  for (int skill = gates; skill <= fertility; ++skill) add(reply, horse.skills[skill]);
  for (int skill = gates; skill <= fertility; ++skill) add(reply, skill_limit(skill) - (skill < longevity ? 50 : 0));
  add(reply, std::reduce(horse.skills.begin(), horse.skills.end()), horse.skill_points, skill_limit(gates));
  add(reply, raisable_skills(horse));
}

void add_looks(Record& reply, const Horse& horse) {
  const auto [saddle, reins, bit, shoes] = horse.gear;
  const auto [reins_colour, hood1, hood2, pacifiers1, pacifiers2, bandages] = horse.colours;
  add(reply, kind_of(horse.kind).coat, kind_of(horse.kind).mane, saddle, reins, reins_colour, bit, shoes);
  add(reply, hood1, hood2, pacifiers1, pacifiers2, bandages, most_gear, most_gear, most_gear, most_gear, "");
}

void add_parents(Record& reply, const World& world, const Horse& horse) {
  const auto kind = [&](Id parent) { return world.horses.contains(parent) ? world.horses.at(parent).kind : 0; };
  add(reply, Encoded{father_name(world, horse)}, horse.father, kind(horse.father));
  add(reply, Encoded{mother_name(world, horse)}, horse.mother, kind(horse.mother));
}

void add_horse_results(Record& reply, const World& world, const Horse& horse, const Career& career) {
  const Choice its = [&](const Run& run) { return run.horse == horse.id; };
  add(reply, count_at(world.now), season_wins(world, horse.id), season_of(world, its).points);
  add_results(reply, career);
  add(reply, career.prize_money, horse_results(world, horse.id), series_won(world, its), king_results(world, horse));
  add(reply, titles_of(world, horse.id, top_horse), titles_of(world, horse.id, world_top_horse));
  add(reply, results_for(world, best_race_horse, horse), results_for(world, best_breeding_horse, horse));
  add_medal_career(reply, medal_career_of(world, its));
}

}  // namespace

std::string jockey_offers(const Horse& horse) {
  std::string text;
  for (const int jockey : horse.jockeys) text += three_digits(jockey);
  return text;
}

void add_age_counts(Record& reply, const World& world, const Horse& horse) {
  for (const std::string_view age : {"A2/", "A3/", "A4/"}) {
    const auto is_for_age = [&](const Run& run) { return terms_of(run.key).condition.find(age) != age.npos; };
    add(reply, latest_race(world, horse.id, is_for_age).count);
  }
}

void add_horse(Record& reply, const World& world, const Horse& horse) {
  const Career career = horse_career(world, horse.id);
  const auto [first_time, second_time] = gallop_times(horse);
  add(reply, horse.id, horse.stall, Encoded{horse.name}, horse.renamed);
  add_entries(reply, world, horse.id);
  add(reply, latest_race(world, horse.id, &Run::collected), horse.trained, horse.fed, horse.sessions);
  add(reply, horse.rating, horse.age / year, horse.age % year, career.races);
  add_body(reply, horse);
  add_skills(reply, horse);
  add_looks(reply, horse);
  add_parents(reply, world, horse);
  add(reply, horse.trainings, first_time, second_time, Encoded{horse.comment}, horse.kind, horse.stars, unused);
  add_horse_results(reply, world, horse, career);
  add(reply, jockey_offers(horse), horse.scouted, date_of(horse.birth), horse.born, unused, unused);
  add_age_counts(reply, world, horse);
  const Career spurts = career_of(world, [&](const Run& run) { return run.horse == horse.id && run.spurt; });
  add(reply, most_spurts, spurts.races, unused);
}

void add_trainer(Record& reply, const World& world, Id trainer) {
  const Player* const person = world.find(trainer);
  add(reply, trainer, person ? person->social_id : "", Encoded{name_of(world, trainer)});
}

void add_wins(Record& reply, const Career& career) { add(reply, career.g1, career.g2, career.g3); }

void add_places(Record& reply, const Career& career) {
  add(reply, career.first, career.second, career.third, career.fourth, career.lost);
}

void add_results(Record& reply, const Career& career) {
  add(reply, career.international);
  add_wins(reply, career);
  add_places(reply, career);
}

void add_career(Record& reply, const Career& career) {
  add(reply, career.races);
  add_results(reply, career);
}

void add_medal_career(Record& reply, const Career& career) {
  add(reply, career.races);
  add_medal_places(reply, career);
}

void add_medal_places(Record& reply, const Career& career) {
  add(reply, career.international);
  add_wins(reply, career);
  add(reply, career.first, career.second, career.third, career.fourth + career.lost);
}

void add_titles(Record& reply, const World& world, Id trainer) {
  for (const int event : {top_trainer, top_horse, world_top_trainer, world_top_horse})
    add(reply, titles_of(world, trainer, event));
}

void add_foods(Record& reply, const Goods& goods, int kinds_told) {
  for (int kind = 1; kind <= kinds_told; ++kind) add(reply, goods.food.at(kind));
}

void add_badges(Record& reply, const World& world, const Player& player) {
  const Badges badges = badges_of(world, player);
  add(reply, badges.group_actions, badges.group_messages, badges.friend_requests, badges.foals, badges.gifts);
  add(reply, badges.system_mails, badges.personal_mails, badges.group_mails, badges.missions, badges.packages);
}

void add_legend(Record& reply, const World& world, const Horse& horse) {
  const Kind& kind = kind_of(horse.kind);
  const Career career = horse_career(world, horse.id);
  add(reply, horse.id, horse.region, Encoded{horse.name}, sex_of(horse), horse.born, kind.coat, kind.mane, horse.stars);
  add(reply, career.international, career.g1, g1_results(world, horse.id));
  add(reply, titles_of(world, horse.id, top_horse), titles_of(world, horse.id, world_top_horse), "", "");
}

void add_ranks(Record& reply, const World& world, const Player& player) {
  add(reply, championships.size());
  for (const Championship& one : championships) add(reply, one.event, rank_in(world, one, player));
}

void add_standing(Record& reply, const World& world, const Player& player) {
  const int region = player.region;
  add(reply, is_open(player, region) ? "Y" : "N", player.room);
  if (!is_open(player, region)) return;
  const Holding& has = holding(player);
  const Choice his = [&](const Run& run) { return run.player == player.id && run.region == region; };
  const std::string board = slots_won(world, player.id, region);
  const auto wait = [&](int package) { return wait_for_package(world, player, package); };
  add(reply, count_in(world, player, Place::stable, region), has.stalls);
  add(reply, seen_at_ranch(world, player), has.ranch_places, unseen_in(world, player, Place::ranch));
  add(reply, count_at(world.now), season_results(world, player.id, region), season_of(world, his).points);
  add_career(reply, career_of(world, his));
  add(reply, series_won(world, his), board, board.size() / (2 * regional_slots), has.horses_bought);
  add(reply, titles_of(world, player.id, top_trainer, region), titles_of(world, player.id, top_horse, region));
  add(reply, unused, unused, has.weather_count);  // the first two count results of races and of bets
  add(reply, unused, special_offers(world, player), std::max<Seconds>(has.free_horse_from - world.now, 0));
  add(reply, wait(Chest::for_video), packages_bought_once(player));
  add(reply, wait(Chest::daily), wait(Chest::weekly), badges_of(world, player).packages);
  add(reply, career_rank(world, player.id, region), king_entries(world, player), king_entry_price(world, player));
}

}  // namespace server
