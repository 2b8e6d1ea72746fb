// Moves of the long test: training, feeding, skills, gear, names and stalls.
#include "server/goods.h"
#include "server/horse.h"
#include "state/prices.h"
#include "tests/support/long_play.h"

namespace {

using server::Place;

void train(LongPlay& play) {
  const int training = play.luck.between(0, 9);
  const Fields reply = play.ask("H02", play.any_horse(Place::stable), training, 0);
  if (!is_accepted(reply)) return;
  EXPECT_EQ(reply.size(), 1 + 56);
  play.expect_paid({.credits = PubF::training_credits[training - 1]});
}

void feed(LongPlay& play) {
  const int food = play.luck.between(0, 13);
  if (!is_accepted(play.ask("H02", play.any_horse(Place::stable), 0, food))) return;
  play.expect_paid(food > 5 ? server::food(food - 5) : server::Goods{.credits = PubF::food_credits[food - 1]});
}

void raise_skill(LongPlay& play) {
  const int for_video = play.luck.below(2), skill = play.luck.between(0, 13);
  if (is_accepted(play.ask("H09", play.any_horse(Place::stable), for_video, skill)) && !for_video)
    play.expect_paid({.coin = PubF::gSkillUpgradeCoin});
}

void upgrade_gear(LongPlay& play) {
  const int item = play.luck.between(0, 5);
  const Fields reply = play.ask("I01", play.any_horse(Place::stable), item);
  if (!is_accepted(reply)) return;
  const int level = reply.num(2 + item), price = PubF::gear_prices[level - 1];
  play.expect_paid(level <= 5 ? server::Goods{.credits = price} : server::Goods{.coin = price});
}

void change_colours(LongPlay& play) {
  const int item = play.luck.between(1, 8), colour = play.luck.below(5);
  const Fields reply = play.ask("I02", play.any_horse(Place::stable), item, colour, colour);
  if (!is_accepted(reply)) return;
  EXPECT_TRUE(reply.num(3) == 0 || reply.num(5) == 0) << "it wears hood and pacifiers";
  play.expect_paid({.credits = PubF::gItemChangeColorCredits});
}

void name_horse(LongPlay& play) {
  const server::Id horse = play.any_horse(Place::stable);
  play.ask("H08", horse, server::Encoded{"流星"});
  play.ask("H06", horse, server::Encoded{"likes mud"});
}

void add_stalls(LongPlay& play) {
  if (is_accepted(play.ask("H04"))) play.expect_paid({.gold = PubF::gHorseAddSpaceGold});
}

const Moves moves{{"ask for a training", train},  {"ask for a food", feed},           {"raise a skill", raise_skill},
                  {"upgrade gear", upgrade_gear}, {"change colours", change_colours}, {"name a horse", name_horse},
                  {"add stalls", add_stalls}};

}  // namespace
