// Moves of the long test: the market and the ranch.
#include "server/blocks.h"
#include "server/horse.h"
#include "state/prices.h"
#include "tests/support/long_play.h"

namespace {

using server::Place;

void buy(LongPlay& play) {
  const int payment = play.luck.between(1, 4), offer = play.luck.between(0, 6);
  const int horses = play.luck.percent(20) ? 10 : 1;
  const Fields offers = play.ask("B01"), reply = play.ask("B02", horses, payment, offer);
  if (!is_accepted(reply)) return;
  EXPECT_EQ(reply.size(), 19 + 16 * horses);
  if (payment == 1) play.expect_paid({.coin = horses == 1 ? PubF::gBuyHorseCoin : PubF::gBuyTenHorseCoin});
  if (payment == 2) play.expect_paid({.credits = PubF::gBuyHorseCredits});
  if (payment == 4)
    play.expect_paid(offers.num(12 * offer - 5) == 6 ? server::Goods{.gold = 3} : server::Goods{.coin = 3});
}

void look_round(LongPlay& play) {
  play.ask("C02");
  play.ask("C05", 0, 4000);
  play.ask("D33", -1, -1, "", 0);
  int horses = 0;
  server::Id last = 0;
  do {
    const Fields page = play.ask("C01", last, 600);
    ASSERT_EQ(page.size(), 5 + 20 * page.num(3));
    horses += page.num(3);
    last = page.whole(4);
  } while (last != 0);
  EXPECT_EQ(horses, count_in(play.world(), play.player(), Place::ranch, play.player().region));
}

void send_horse(LongPlay& play) {
  const server::Id horse = play.any_horse(Place::ranch);
  if (play.luck.percent(40)) return void(play.ask("B08", horse, "Name"));
  if (play.luck.percent(50)) return void(play.ask("B04", horse));
  const int region = play.luck.percent(70) ? play.player().open_regions.back() - '0' : play.luck.between(0, 7);
  if (is_accepted(play.ask("B17", region, horse))) play.expect_paid({.gold = PubF::gTransferOverseaHorseGold});
}

void give_horse(LongPlay& play) {
  if (!play.player().may_transfer && is_accepted(play.ask("B18"))) play.expect_paid({.gold = 3});
  const server::Id receiver = play.other_player().id, horse = play.any_horse(Place::ranch);
  if (is_accepted(play.ask("B03", receiver, horse))) play.expect_paid({.credits = PubF::gTransferHorseCredits});
}

void combine(LongPlay& play) {
  std::array<server::Id, 5> five{};
  std::size_t found = 0;
  for (const server::Horse* const horse : horses_in(play.world(), play.player(), Place::ranch, play.player().region))
    if (horse->kind == 2 && horse->stars == 3 && found < five.size()) five[found++] = horse->id;
  if (found < five.size()) five.fill(five[0]);  // which must be refused
  const bool combined = is_accepted(play.ask("B09", five));
  if (combined) play.expect_paid({.coin = PubF::gCombineHorseCoin});
  EXPECT_TRUE(!combined || found == five.size());
}

void add_places(LongPlay& play) {
  if (play.luck.percent(20) && is_accepted(play.ask("B11"))) play.expect_paid({.gold = PubF::gRanchAddSpaceGold});
}

const Moves moves{{"buy horses", buy},          {"look round the ranch", look_round}, {"send a horse off", send_horse},
                  {"give a horse", give_horse}, {"combine horses", combine},          {"add ranch places", add_places}};

}  // namespace
