// Paying and giving: only these change a wallet.
//
//   if (!pay(player, {.coin = PubF::gChangeShirtCoin})) return refused(1).add(player.wallet.coin);
#pragma once
#include "server/world.h"

namespace server {

Goods& operator+=(Goods& goods, const Goods& more);
Goods& operator-=(Goods& goods, const Goods& less);
Goods operator*(const Goods& goods, int times);
Goods food(int kind, int amount = 1);
constexpr int breeding_card = 8;  // is kept among the foods

bool covers(const Goods& wallet, const Goods& price);                    // never a price below nothing
[[nodiscard]] bool pay(Player& player, const Goods& price);              // all of it or nothing
std::vector<Id> give(World& world, Player& player, const Goods& goods);  // tells the horses that arrive at his ranch
void send_gift(World& world, Gift gift);                                 // numbers and dates it; nothing for a computer
constexpr Seconds gift_life = 30 * day;
bool waits_for(const World& world, const Player& player, const Gift& gift);  // one that has expired for nobody

constexpr int most_action_points = 60;  // one comes back with every race
int action_points(const World& world, const Player& player);
[[nodiscard]] bool spend_action_points(const World& world, Player& player, int points);

}  // namespace server
