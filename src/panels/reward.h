// Reads, draws and words a reward (state/reward.h). Replies and screens differ in the order of the goods, so each
// function is told one:
//
//   read_goods(r, gift, {Order::money, Order::stock});
//   for (const Good good : given(gift, {Order::shown})) ...
#pragma once
#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <vector>

#include "core/geometry.h"
#include "core/record.h"
#include "engine/pictures/resources.h"
#include "state/reward.h"

namespace Order {
using enum Good;
inline constexpr Good money[] = {coins, diamonds, medals};
inline constexpr Good listed_money[] = {medals, coins, diamonds};  // in the lists of missions and packages
inline constexpr Good shown_money[] = {medals, diamonds, coins};
inline constexpr Good stock[] = {food_1, food_2, food_3, food_4, food_5, food_6, food_7, breeding_cards, coupons};
inline constexpr Good cards[] = {breeding_cards};
// All but the breeding cards, the dearest first
inline constexpr Good shown[] = {medals, diamonds, coins,  coupons, food_1, food_2,
                                 food_3, food_4,   food_5, food_6,  food_7};
}  // namespace Order
using GoodsOrder = std::initializer_list<std::span<const Good>>;  // one run after the other

std::vector<Good> given(const Reward& reward, GoodsOrder order);  // those that it holds

// ---- Replies. One that ends too soon is damaged.

void read_goods(Fields& r, Reward& reward, GoodsOrder order);
void read_wallet(Fields& r, GoodsOrder order);  // the player's new totals

// ---- One good

std::int64_t held(Good good);  // by the player
bool is_on_offer(Good good);
bool is_food(Good good);
std::string name_of(Good good);
Texture icon_of(Good good);
bool has_wide_icon(Good good);
void draw_tile(Good good, int left, int top, int width, int height);  // a food as it is, all else in a box

// ---- Drawing

inline constexpr Color amount_color{1, 1, 0, 0.9f};
void draw_amount(Good good, std::int64_t amount, Point at, float width);  // the icon and "x5", 40 high

// In two columns from `first` on; `step` leads to the second column and to the next line. Gives back the top of the
// line that the next good would take.
float draw_reward(const Reward& reward, GoodsOrder order, Point first, Point step);
void draw_horse(const RewardHorse& horse, Point at);  // with its stars and its name, 70 high

// ---- Lines of a message

std::string goods_lines(const Reward& reward);
std::string horse_line(const RewardHorse& horse);  // of five or six stars; "" without a name or a known kind
