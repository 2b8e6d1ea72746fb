// Moves of the long test: purchases, items, medals, gifts and missions.
#include <algorithm>

#include "server/account.h"
#include "server/goods.h"
#include "server/missions.h"
#include "state/prices.h"
#include "state/products.h"
#include "tests/support/long_play.h"

using server::Goods;

namespace {

// Few order ids, so that they come again, also from the other player.
void buy_product(LongPlay& play) {
  const int item = play.luck.between(0, 16);
  const std::string order = "order" + std::to_string(play.luck.below(12));
  const auto purchases = play.world().purchases;
  const bool is_new = std::ranges::count(purchases, order, &server::Purchase::order) == 0;
  const int times = std::ranges::count(purchases, play.player().id, &server::Purchase::player) == 0 ? 2 : 1;
  EXPECT_EQ(is_accepted(play.ask("P01", item)), is_product(item));
  ASSERT_EQ(is_accepted(play.ask("P02", item, 1, order, "", "receipt")), is_product(item) && is_new);
  if (!is_product(item) || !is_new) return;
  const int total = times * products[item].total;
  play.expect_given(item <= 5 ? Goods{.credits = total} : item <= 10 ? Goods{.coin = total} : Goods{.gold = total});
}

void open_free_chest(LongPlay& play) {
  if (is_accepted(play.ask("P07", 104))) play.expect_given({.food = {0, 1, 1, 1, 1, 1, 1, 1, 0}});
  EXPECT_FALSE(is_accepted(play.ask("P07", 104)));
}

void buy_food(LongPlay& play) {
  const int food = play.luck.between(0, 8), plan = play.luck.between(0, 4);
  if (!is_accepted(play.ask("U06", food, plan))) return;
  play.expect_paid({.coin = PubF::food_pack_prices[food - 1][plan - 1]});
  play.expect_given(server::food(food, PubF::pack_sizes[plan - 1]));
}

void change_medals(LongPlay& play) {
  const int target = play.luck.between(1, 3), medals = play.luck.between(-2, 9);
  if (!is_accepted(play.ask("U24", target, medals))) return;
  EXPECT_GT(medals, 0);
  play.expect_paid({.gold = medals});
  play.expect_given(target == 1 ? Goods{.credits = 10 * medals} : Goods{.coin = medals});
}

void give_medals(LongPlay& play) {
  play.change([](server::World& world, server::Player& player) { server::set_password(world, player, "Secret123"); });
  const int medals = play.luck.between(-2, 9);
  if (!is_accepted(play.ask("U23", play.other_player().id, "Secret123", medals))) return;
  play.expect_paid({.gold = medals});
  EXPECT_EQ(play.world().gifts.back().goods, Goods{.gold = medals});
}

void recover_action_points(LongPlay& play) {
  const int way = play.luck.between(1, 2);
  if (is_accepted(play.ask("U04", way)) && way == 2) play.expect_paid({.coin = PubF::gRecoverActionPointCoin});
}

void claim_gift(LongPlay& play) {
  const auto& gifts = play.world().gifts;
  if (gifts.empty()) return;
  const server::Gift gift = gifts[play.luck.below(int(gifts.size()))];
  if (!is_accepted(play.ask("G02", gift.number))) return;
  EXPECT_TRUE(!gift.taken && gift.receiver == play.player().id);
  play.expect_given(gift.goods);
}

void claim_daily_gift(LongPlay& play) {
  const int today = gift_day(play.world(), play.player()), day = today - play.luck.below(3);
  if (!is_accepted(play.ask("U21", day))) return;
  if (day != today) play.expect_paid({.coin = PubF::late_daily_gift_coin});
  play.expect_given(server::daily_gift(day));
  if (gift_days_claimed(play.world(), play.player()) == "1111111") play.expect_given(server::daily_gift(8));
  EXPECT_FALSE(is_accepted(play.ask("U21", day)));
}

void claim_mission(LongPlay& play) {
  const server::Mission& mission = server::missions[play.luck.below(int(server::missions.size()))];
  if (mission.deed && play.luck.percent(60))
    play.change(
        [&](server::World& world, server::Player& player) { did(world, player, *mission.deed, mission.target); });
  const bool is_finished = play.ask("U22").num(2 + mission.number) == mission.target;
  EXPECT_EQ(is_accepted(play.ask("U13", mission.number)), is_finished);
  EXPECT_FALSE(is_accepted(play.ask("U13", mission.number)));
}

const Moves moves{{"buy a product", buy_product},
                  {"open the free chest", open_free_chest},
                  {"buy food", buy_food},
                  {"change medals", change_medals},
                  {"give medals", give_medals},
                  {"recover action points", recover_action_points},
                  {"claim a gift", claim_gift},
                  {"claim the daily gift", claim_daily_gift},
                  {"claim a mission", claim_mission}};

}  // namespace
