// What diamonds and medals buy: U04, U06, U23, U24. What money buys is in payments.cpp.
#include "server/account.h"
#include "server/blocks.h"
#include "server/computer.h"
#include "server/goods.h"
#include "server/payments.h"
#include "server/replies.h"
#include "state/prices.h"

namespace server {
namespace {

Record recover_action_points(Request& request) {
  enum { for_video = 1, for_diamonds };
  constexpr int points_for_video = 5;
  Player& player = *request.player;
  const int way = request.own.num();
  const int missing = most_action_points - action_points(request.world, player);
  if (missing == 0 || (way != for_video && way != for_diamonds)) return refused(1);
  if (way == for_diamonds && !pay(player, {.coin = PubF::gRecoverActionPointCoin})) return short_of_coin(player);
  const bool is_full = way == for_diamonds || missing <= points_for_video;
  player.rested = is_full ? Slot{} : player.rested - points_for_video;
  return accepted(player.wallet.coin, player.rested);
}

// A food or 100 for coupons, and the pack
Record sell_item(Request& request) {
  enum { too_few_diamonds = 1, not_on_sale };
  Player& player = *request.player;
  const int item = request.own.num(0), plan = request.own.num(1);
  const bool is_food = item >= 1 && item <= 7;
  if ((!is_food && item != 100) || plan < 1 || plan > 3) return refused(not_on_sale);
  const int price = is_food ? PubF::food_pack_prices[item - 1][plan - 1] : PubF::coupon_pack_prices[plan - 1];
  if (!pay(player, {.coin = price})) return refused(too_few_diamonds).add(player.wallet.coin);
  const int pieces = PubF::pack_sizes[plan - 1];
  give(request.world, player, is_food ? food(item, pieces) : Goods{.coupons = pieces});
  Record reply = accepted(player.wallet.coin, unused, unused);  // nothing is on special offer
  add_stock(reply, player.wallet);
  return reply;
}

// Receiver, the giver's own password, medals
Record give_medals(Request& request) {
  enum { unknown = 1, no_password, wrong_password, no_amount };
  World& world = request.world;
  Player& player = *request.player;
  const Id id = request.own.whole(0);
  const Goods medals{.gold = request.own.whole(2)};
  Player* const person = world.find(id);
  if (id == player.id || (!person && !is_computer(id))) return refused(unknown);
  if (!player.own_password) return refused(no_password);
  if (!is_own_password(world, player, request.own.text(1))) return refused(wrong_password);
  if (medals.gold < 1) return refused(no_amount);
  if (!pay(player, medals)) return short_of_gold(player);
  send_gift(world, {.receiver = id, .sender = player.id, .goods = medals});
  return accepted(player.wallet.gold, Encoded{name_of(world, id)});
}

Record change_medals(Request& request) {
  enum { to_coins = 1, to_diamonds };
  Player& player = *request.player;
  const int target = request.own.num(0);
  const std::int64_t medals = request.own.whole(1);
  if ((target != to_coins && target != to_diamonds) || medals < 1) return refused(1);
  if (!pay(player, {.gold = medals})) return short_of_gold(player);
  give(request.world, player,
       target == to_coins ? Goods{.credits = medals * PubF::credits_for_gold}
                          : Goods{.coin = medals * PubF::coin_for_gold});
  Record reply = accepted();
  add_money(reply, player.wallet);
  return reply;
}

}  // namespace

Feature shop_feature() {
  return {
      .rows =
          {
              {"P01", payment, "fvldupc.", announce_purchase},
              {"P02", payment, "fvldupc.....t", credit_purchase},
              {"P05", record, "fvldupc", list_packages},
              {"P07", payment, "vldupc.t", give_video_chest},
              {"U04", game, "fvldu.pct", recover_action_points},
              {"U06", game, "fvldupc..t", sell_item},
              {"U23", game, "vldupc...t", give_medals},
              {"U24", game, "vldupc..t", change_medals},
          },
  };
}

}  // namespace server
