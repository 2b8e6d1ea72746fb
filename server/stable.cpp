// The stable: its horses, their training and their gear. H01 to H10, I01, I02.
#include <algorithm>
#include <optional>
#include <tuple>

#include "server/blocks.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/leaving.h"
#include "server/pages.h"
#include "server/race.h"
#include "server/replies.h"
#include "server/runs.h"
#include "server/tutorial.h"
#include "state/prices.h"

namespace server {
namespace {

Record list_horses(Request& request) {
  const auto horses = horses_in(request.world, *request.player, Place::stable, request.region);
  Record reply = accepted(horses.size());
  add_page(reply, request, horses, add_horse);
  return reply;
}

constexpr int not_his = 99;  // a refusal of which the client says nothing

// ---- Training and feeding

constexpr int honey_points = 100;

// A horse leaves for its race half a minute before the start, and a spell lasts until the next race.
std::optional<Record> refusal_for_race(const World& world, const Horse& horse, bool wants_spell) {
  const struct {
    Sort sort;
    int is_racing, races_next;
  } refusals[] = {{Sort::regional, 2, 7}, {Sort::international, 9, 11}};
  for (const auto& [sort, is_racing, races_next] : refusals) {
    const Run* const run = pending_run(world, horse.id, sort);
    if (!run) continue;
    const bool has_left = world.now >= start_of(run->key.slot) - 30;
    if (!has_left && !(wants_spell && run->key.slot == next_race(world.now))) continue;
    Record reply = refused(has_left ? is_racing : races_next);
    add(reply, run->key.slot, run->jockey);
    return reply;
  }
  return std::nullopt;
}

Record already(int refusal, Slot until) { return refused(refusal).add(until.count).add(until.number); }

Record trained_reply(const Request& request, const Horse& horse, bool failed) {
  const Player& player = *request.player;
  Record reply = accepted(player.wallet.credits, player.special_points);
  add_foods(reply, player.wallet, 7);
  add_badges(reply, request.world, player);
  add(reply, horse.speed, horse.power, horse.fit, horse.thirst, horse.weight, horse.allowance);
  for (int skill = gates; skill <= fertility; ++skill) add(reply, horse.skills[skill]);
  add(reply, horse.skill_points, figures_of(horse).top_speed, horse.style, horse.style);
  add(reply, horse.age / year, horse.age % year, horse.trainings.substr(0, 1), horse.trained, horse.fed,
      horse.sessions);
  add(reply, gallop_times(horse), failed ? 2 : 1, jockey_offers(horse), horse.scouted, player.tutorial, missions_moved);
  return reply;
}

Record take_training(Request& request, Horse& horse, int training) {
  Player& player = *request.player;
  if (!may_train(request.world, horse)) return already(3, horse.trained);
  if (!pay(player, {.credits = PubF::training_credits[training - 1]})) return refused(1).add(player.wallet.credits);
  const bool overworked = horse.allowance < 1 && training != spell;
  train(request.world, horse, training);
  if (player.tutorial == Tutorial::stabled) player.tutorial = Tutorial::trained;
  return trained_reply(request, horse, overworked);
}

Record take_food(Request& request, Horse& horse, int meal) {
  Player& player = *request.player;
  const int points = meal == honey ? honey_points : 0;
  if (!may_feed(request.world, horse)) return already(4, horse.fed);
  if (player.special_points < points) return refused(8).add(player.special_points);
  if (meal > honey && !pay(player, food(meal - honey))) return refused(5).add(0);
  if (meal <= honey && !pay(player, {.credits = PubF::food_credits[meal - 1]}))
    return refused(1).add(player.wallet.credits);
  player.special_points -= points;
  feed(request.world, horse, meal);
  if (player.tutorial == Tutorial::trained) player.tutorial = Tutorial::fed;
  return trained_reply(request, horse, false);
}

// A horse, and a training or a food
Record train_or_feed(Request& request) {
  Horse* const horse = named_horse(request);
  const int training = request.own.num(1), meal = request.own.num(2);
  const bool trains = training >= 1 && training <= 8;
  if (!horse || (!trains && (meal < 1 || meal > 12))) return refused(not_his);
  if (const auto refusal = refusal_for_race(request.world, *horse, training == spell)) return *refusal;
  return trains ? take_training(request, *horse, training) : take_food(request, *horse, meal);
}

// ---- Names, comments and stalls

Record rename_horse(Request& request) {
  constexpr int was_renamed = 2;
  Horse* const horse = named_horse(request);
  const std::string name = request.own.decoded(1);
  if (!horse) return refused(not_his);
  if (horse->renamed) return refused(1).add(was_renamed);
  if (name.empty()) return status("NH1");
  horse->name = name;
  horse->renamed = true;
  Player& player = *request.player;
  did(request.world, player, Deed::renamed_horse);
  if (player.tutorial == Tutorial::fed) player.tutorial = Tutorial::named;
  return accepted(was_renamed, player.tutorial, missions_moved);
}

// This request does not tell who sends it.
Record keep_comment(Request& request) {
  const auto found = request.world.horses.find(request.own.whole(0));
  if (found == request.world.horses.end() || found->second.place != Place::stable) return refused(not_his);
  found->second.comment = PubF::Left(request.own.decoded(1), 15);
  return accepted();
}

Record add_stalls(Request& request) {
  Player& player = *request.player;
  int& stalls = holding(player).stalls;
  if (stalls >= most_stalls) return refused(2).add(stalls);
  if (!pay(player, {.gold = PubF::gHorseAddSpaceGold})) return short_of_gold(player);
  stalls = std::min(stalls + 5, most_stalls);
  return accepted(player.wallet.gold, stalls);
}

// ---- Skills and gear

// A horse, 1 for a video, and a skill
Record upgrade_skill(Request& request) {
  Player& player = *request.player;
  Horse* const horse = named_horse(request);
  const int skill = request.own.num(2);
  if (!horse || skill < gates || skill > fertility) return refused(not_his);
  if (horse->skills[skill] >= skill_limit(skill)) return refused(1).add(raisable_skills(*horse));
  if (request.own.num(1) != 1 && !pay(player, {.coin = PubF::gSkillUpgradeCoin})) return short_of_coin(player);
  raise_skill(*horse, skill, 5);
  horse->skill_points += 5;
  did(request.world, player, Deed::raised_skill);
  return accepted(player.wallet.coin, horse->skills[skill], horse->skill_points, raisable_skills(*horse),
                  missions_moved);
}

Record upgrade_gear(Request& request) {
  constexpr int levels_for_credits = 5;
  Player& player = *request.player;
  Horse* const horse = named_horse(request);
  const int item = request.own.num(1);
  if (!horse || item < 1 || item > 4) return refused(not_his);
  int& level = horse->gear[item - 1];
  if (level >= most_gear) return refused(3).add(level).add(most_gear);
  const int price = PubF::gear_prices[level];
  if (level < levels_for_credits && !pay(player, {.credits = price})) return refused(1).add(player.wallet.credits);
  if (level >= levels_for_credits && !pay(player, {.coin = price})) return refused(2).add(player.wallet.coin);
  ++level;
  did(request.world, player, Deed::upgraded_gear);
  return accepted(player.wallet.credits, player.wallet.coin, horse->gear, player.tutorial, missions_moved);
}

// A horse, an item, and its two colours
Record change_colours(Request& request) {
  enum { reins = 2, hood = 5, pacifiers, bandages };
  Player& player = *request.player;
  Horse* const horse = named_horse(request);
  const int item = request.own.num(1), first = request.own.num(2), second = request.own.num(3);
  if (!horse || (item != reins && (item < hood || item > bandages))) return refused(not_his);
  if (!pay(player, {.credits = PubF::gItemChangeColorCredits})) return refused(1).add(player.wallet.credits);
  auto& [reins_colour, hood1, hood2, pacifiers1, pacifiers2, bandage_colour] = horse->colours;
  if (item == reins) reins_colour = first;
  if (item == bandages) bandage_colour = first;
  if ((item == hood || item == pacifiers) && first != 0) hood1 = hood2 = pacifiers1 = pacifiers2 = 0;
  if (item == hood) std::tie(hood1, hood2) = std::pair(first, second);
  if (item == pacifiers) std::tie(pacifiers1, pacifiers2) = std::pair(first, second);
  return accepted(player.wallet.credits, horse->colours);
}

void prepare(World& world, Player& player) {
  for (int kind = 1; kind <= 7; ++kind) give(world, player, food(kind, 3));
  player.special_points = 120;
}

}  // namespace

Feature stable_feature() {
  return {
      .rows =
          {
              {"H01", game, "vldupcf..", list_horses},
              {"H03", other, "vldfupct.", retire_horse},
              {"H07", other, "fvldupct.", send_to_farm},
              {"H10", other, "vlfdupct.", send_to_legends},
              {"H02", training, "vldupct...", train_or_feed},
              {"H04", other, "fvfldupct", add_stalls},
              {"H06", other, "vld..", keep_comment},
              {"H08", other, "fvldupct..", rename_horse},
              {"H09", other, "fvldupct...", upgrade_skill},
              {"I01", game, "fvldupc..t", upgrade_gear},
              {"I02", game, "vlfdupc....t", change_colours},
          },
      .far_along = prepare,
  };
}

}  // namespace server
