#include "server/goods.h"

#include <algorithm>

#include "server/clock.h"
#include "server/horse.h"

namespace server {
namespace {

void each_amount(auto& a, const Goods& b, auto each) {
  each(a.credits, b.credits);
  each(a.coin, b.coin);
  each(a.gold, b.gold);
  for (std::size_t kind = 1; kind < b.food.size(); ++kind) each(a.food[kind], b.food[kind]);
  each(a.coupons, b.coupons);
  each(a.five_star_horses, b.five_star_horses);
  each(a.six_star_horses, b.six_star_horses);
}

}  // namespace

Goods& operator+=(Goods& goods, const Goods& more) {
  each_amount(goods, more, [](auto& a, auto b) { a += b; });
  return goods;
}

Goods& operator-=(Goods& goods, const Goods& less) { return goods += less * -1; }

Goods operator*(const Goods& goods, int times) {
  Goods product;
  each_amount(product, goods, [&](auto& a, auto b) { a = b * times; });
  return product;
}

Goods food(int kind, int amount) {
  Goods goods;
  goods.food.at(kind) = amount;
  return goods;
}

bool covers(const Goods& wallet, const Goods& price) {
  bool enough = true;
  each_amount(wallet, price, [&](auto has, auto costs) { enough = enough && costs >= 0 && has >= costs; });
  return enough;
}

bool pay(Player& player, const Goods& price) {
  if (!covers(player.wallet, price)) return false;
  player.wallet -= price;
  return true;
}

std::vector<Id> give(World& world, Player& player, const Goods& goods) {
  player.wallet += goods;
  std::vector<Id> horses;
  const auto deliver = [&](int& number, int stars) {
    for (; number > 0; --number) {
      Horse& horse = new_horse(world, player, {.stars = stars});
      horse.region = buying_region(player);  // abroad he may have no ranch
      horse.unseen = true;
      horses.push_back(horse.id);
    }
  };
  deliver(player.wallet.five_star_horses, 5);
  deliver(player.wallet.six_star_horses, 6);
  return horses;
}

void send_gift(World& world, Gift gift) {
  if (!world.find(gift.receiver)) return;
  gift.number = world.new_id();
  gift.time = world.now;
  world.gifts.push_back(gift);
}

bool waits_for(const World& world, const Player& player, const Gift& gift) {
  return gift.receiver == player.id && !gift.taken && world.now <= gift.time + gift_life;
}

int action_points(const World& world, const Player& player) {
  const std::int64_t missing = player.rested - next_race(world.now);
  return most_action_points - static_cast<int>(std::clamp<std::int64_t>(missing, 0, most_action_points));
}

bool spend_action_points(const World& world, Player& player, int points) {
  if (action_points(world, player) < points) return false;
  if (points > 0) player.rested = std::max(player.rested, next_race(world.now)) + points;
  return true;
}

}  // namespace server
