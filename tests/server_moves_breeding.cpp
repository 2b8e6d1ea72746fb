// Moves of the long test: the breeding farm.
#include "server/goods.h"
#include "server/horse.h"
#include "state/prices.h"
#include "tests/support/long_play.h"

namespace {

using server::Place;

void look_round(LongPlay& play) {
  int horses = 0;
  server::Id last = 0;
  do {
    const Fields page = play.ask("C03", last, 600, 0);
    ASSERT_EQ(page.size(), 4 + 58 * page.num(2));
    horses += page.num(2);
    last = page.whole(3);
  } while (last != 0);
  EXPECT_EQ(horses, play.player().farm_places - free_places(play.world(), play.player(), Place::farm, 0));
  const server::Id parent = play.any_horse(Place::farm), foal = play.any_horse(Place::foal);
  const Fields pedigrees = play.ask("B12", parent, 0, 0, 0, foal);
  if (is_accepted(pedigrees)) { EXPECT_EQ(pedigrees.size(), 2 + 34 * pedigrees.num(1)); }
}

void breed(LongPlay& play) {
  server::Id sire = 0, mare = 0;
  for (const server::Horse* const horse : horses_in(play.world(), play.player(), Place::farm, 0))
    (horse->female ? mare : sire) = horse->id;
  if (play.luck.percent(20)) sire = play.any_horse(Place::farm);
  const int without_coin = play.luck.below(2);
  if (is_accepted(play.ask("C10", sire, mare, without_coin))) play.expect_paid({.coin = 1 - without_coin});
  if (is_accepted(play.ask("C04", sire, mare, without_coin)))
    play.expect_paid(without_coin ? server::food(8, PubF::gBornHorseFood8)
                                  : server::Goods{.coin = PubF::gBornHorseCoin});
}

void send_foal(LongPlay& play) {
  const server::Id foal = play.any_horse(Place::foal), receiver = play.other_player().id;
  if (play.luck.percent(20)) return void(play.ask("B14", foal));
  if (play.luck.percent(40) && is_accepted(play.ask("C09", receiver, foal)))
    return play.expect_paid({.coin = PubF::gTransferBornHorseCoin});
  const int region = play.luck.percent(70) ? play.player().region : play.luck.between(0, 7);
  const Fields reply = play.ask("C06", region, foal);
  const bool is_too_young = reply.text(0) == "E" && reply.num(1) == 2;
  if (!is_too_young || !is_accepted(play.ask("C08", foal))) return;
  play.expect_paid({.coin = PubF::gSpeedUpAgeCoin});
  play.ask("C06", region, foal);
}

void enlarge(LongPlay& play) {
  if (play.luck.percent(20) && is_accepted(play.ask("B16"))) play.expect_paid({.gold = PubF::gRanchAddBornSpaceGold});
  if (is_accepted(play.ask("C07", play.any_horse(Place::farm)))) play.expect_paid({.gold = PubF::gAddMaxBornGold});
}

const Moves moves{{"look round the farm", look_round},
                  {"breed", breed},
                  {"send a foal off", send_foal},
                  {"enlarge the farm", enlarge}};

}  // namespace
