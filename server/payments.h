// Products and packages. The stand-in has no store to ask, so it believes every receipt; each order is credited once.
#pragma once
#include "server/replies.h"

namespace server {

Record announce_purchase(Request& request);  // P01
Record credit_purchase(Request& request);    // P02
Record list_packages(Request& request);      // P05
Record give_video_chest(Request& request);   // P07

// Runs of fields in the replies that give something
void add_money(Record& reply, const Goods& goods);                                        // credits, coin, gold
void add_stock(Record& reply, const Goods& goods);                                        // eight foods, coupons
void add_horses_given(Record& reply, const World& world, const std::vector<Id>& horses);  // two kinds, two names

float dollars_paid(const World& world, const Player& player);
bool has_paid(const World& world, const Player& player);
int six_star_bonus(const World& world, const Player& player);  // in percent, on horses bought for diamonds

}  // namespace server
