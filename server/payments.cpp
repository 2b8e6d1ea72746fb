/*
 * Sells what is paid for with real money, and gives the free video chest. A purchase takes two
 * requests: announce_purchase checks that the item can be had and answers with an order number but
 * stores nothing, and credit_purchase records the payment and gives the goods. The list of
 * purchases is the shared memory: whether somebody has paid, how much, and his bonus are read from
 * it each time.
 */
#include "server/payments.h"

#include <algorithm>
#include <optional>

#include "server/badges.h"
#include "server/blocks.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/luck.h"
#include "state/products.h"

namespace server {
namespace {

// A package has either a price or, at 0 cents, no way to be bought; the video chest is given by
// its own request.
struct Package {
  int id, text, art;
  std::string_view store_id;
  int cents;
  Seconds again_after;  // 0: never
  Goods goods;
};
constexpr Package packages[] = {
    {1, 17, 5, "qva_package1_04.99", 499, 0, {.six_star_horses = 1}},
    {Chest::daily, 18, 3, "qva_package2_01.99", 199, day, {.coin = 10}},
    {Chest::weekly, 19, 7, "qva_package3_08.99", 899, 7 * day, {.coin = 50}},
    {Chest::for_video, 20, 4, "", 0, day, {.food = {0, 1, 1, 1, 1, 1, 1, 1, 0}}},
};

// Null if the item is no package. An item is the package's id counted on from package_items.
const Package* package_of(int item) {
  const auto is_it = [&](const Package& package) { return package_items + package.id == item; };
  const auto package = std::ranges::find_if(packages, is_it);
  return package != std::end(packages) ? package : nullptr;
}

// The chest tells which horse is in it, and the news how many stars it has.
Wish chest_horse(const World& world) {
  // Depends on the seed alone, so the chest holds the same kind of horse for all players of a
  // world, in the list and on delivery.
  return {.kind = Luck(world.seed, "chest").between(1, kinds), .stars = 6, .born = 0};
}

struct Offer {
  int cents;
  Goods goods;
};

// Empty for what cannot be bought, which includes the package without a price.
std::optional<Offer> offer_of(int item) {
  if (item == region_item) return Offer{499, {}};
  if (const Package* const package = package_of(item); package && package->cents > 0)
    return Offer{package->cents, package->goods};
  if (!is_product(item)) return {};
  const Product& product = products[item];
  const Goods units[] = {{.credits = 1}, {.coin = 1}, {.gold = 1}};
  // The products stand in three equal blocks: credits, coin, gold. If a block had six, item 8
  // would give (8 - 1) / 6 = 1, which is coin. The order of units must follow the product list.
  return Offer{product.cents, units[(item - 1) / products_of_a_kind] * product.total};
}

// As the buyers' ranking explains them
int buying_points_for(int cents) {
  // Multiplied before dividing, and cut to whole points: 499 cents give 499 * 10 / 100 = 49, and
  // 1999 give 1999 * 20 / 100 = 399.
  return cents * (cents >= 9999 ? 40 : cents >= 4999 ? 30 : cents >= 1999 ? 20 : 10) / 100;
}

// Without one, a horse that has no name
Horse with_stars(const World& world, const std::vector<Id>& horses, int stars) {
  for (const Id id : horses)
    if (world.horses.at(id).stars == stars) return world.horses.at(id);
  return {};
}

// The order is part of the reply: money given, money held, stock held, stock given. The stock
// comes the other way round than the money.
void add_delivery(Record& reply, const Goods& given, const Goods& wallet) {
  add_money(reply, given);
  add_money(reply, wallet);
  add_stock(reply, wallet);
  add_stock(reply, given);
}

}  // namespace

void add_money(Record& reply, const Goods& goods) { add(reply, goods.credits, goods.coin, goods.gold); }

void add_stock(Record& reply, const Goods& goods) {
  add_foods(reply, goods);
  add(reply, goods.coupons);
}

// Names at most one horse of each sort; where there is none, its fields go out empty.
void add_horses_given(Record& reply, const World& world, const std::vector<Id>& horses) {
  const Horse five = with_stars(world, horses, 5), six = with_stars(world, horses, 6);
  add(reply, five.born, six.born, Encoded{five.name}, Encoded{six.name});
}

// Added up in whole cents and divided once at the end, so that no rounding builds up.
float dollars_paid(const World& world, const Player& player) {
  int cents = 0;
  for (const Purchase& purchase : world.purchases)
    if (purchase.player == player.id) cents += purchase.cents;
  return static_cast<float>(cents) / 100;
}

bool has_paid(const World& world, const Player& player) {
  return std::ranges::count(world.purchases, player.id, &Purchase::player) > 0;
}

int six_star_bonus(const World& world, const Player& player) { return has_paid(world, player) ? 2 : 0; }

Record announce_purchase(Request& request) {
  enum { sold_once = 1, not_on_sale = 9 };  // between them a chest's id says that it is too early
  const World& world = request.world;
  const Player& player = *request.player;
  const int item = request.own.num();
  if (!offer_of(item)) return refused(not_on_sale);
  // A package he has never had is not in packages_from and passes.
  if (const Package* const package = package_of(item); package && player.packages_from.contains(package->id)) {
    if (package->again_after == 0) return refused(sold_once).add(packages_bought_once(player));
    if (const Seconds wait = wait_for_package(world, player, package->id)) return refused(package->id).add(wait);
  }
  // The number of the purchase this would become. As nothing is stored, announcing again before
  // paying gives the same digits.
  const auto count = std::ranges::count(world.purchases, player.id, &Purchase::player) + 1;
  return accepted(item, Luck(world.seed, "purchase", player.id, count).digits(8), count);
}

// Item, count, order id, payload, receipt. What has been paid is given, also if its package could not be had just now.
Record credit_purchase(Request& request) {
  enum { no_proof = 1, credited_already };
  World& world = request.world;
  Player& player = *request.player;
  const int item = request.own.num(0);
  const std::string order = request.own.text(2);
  const auto offer = offer_of(item);
  if (!offer || order.empty() || request.own.text(4).empty()) return refused(no_proof);
  // An order is credited once; the same receipt sent again gives nothing more.
  if (std::ranges::count(world.purchases, order, &Purchase::order) > 0) return refused(credited_already);

  // Must be read before the purchase is recorded, since has_paid looks at that very list. Only
  // products are doubled, not packages or a region.
  const bool is_first = !has_paid(world, player), is_doubled = is_first && is_product(item);
  const Goods goods = offer->goods * (is_doubled ? 2 : 1);
  world.purchases.push_back({player.id, item, offer->cents, order, world.now});
  // For a package that is sold once, the entry itself is what counts; the time in it is simply
  // now.
  if (const Package* const package = package_of(item))
    player.packages_from[package->id] = world.now + package->again_after;
  if (item == region_item) ++player.free_regions;
  player.holdings.at(buying_region(player)).buying_points += buying_points_for(offer->cents);
  const std::vector<Id> horses = give(world, player, goods);
  for (const Id id : horses)
    fulfil(world, world.horses.at(id), chest_horse(world));  // no product but the chest has any
  // Asks for one horse on the first purchase and for none later. Without one, the reply carries a
  // horse with no name.
  const Horse bonus = with_stars(world, give(world, player, {.six_star_horses = is_first}), 6);

  Record reply = accepted(is_doubled);
  add_delivery(reply, goods, player.wallet);
  add_horses_given(reply, world, horses);
  // Both already include this purchase, so a first payer sees the bonus of 2 at once.
  add(reply, bonus.born, Encoded{bonus.name}, dollars_paid(world, player), six_star_bonus(world, player),
      "");  // no product is on sale
  add(reply, badges_of(world, player).gifts, packages_bought_once(player));
  add(reply, wait_for_package(world, player, Chest::daily), wait_for_package(world, player, Chest::weekly),
      player.free_regions);
  return reply;
}

Record list_packages(Request& request) {
  constexpr int none_named = 0, all_given = 0, number = 1;
  const Wish horse = chest_horse(request.world);
  Record reply = accepted(std::size(packages));
  for (const Package& package : packages) {
    const Goods& goods = package.goods;
    const int place = package.id == Chest::for_video ? 0 : package.id;
    add(reply, package.id, package.store_id, package.art, "", static_cast<float>(package.cents) / 100);
    add(reply, goods.gold, goods.credits, goods.coin);
    add_stock(reply, goods);
    add(reply, goods.five_star_horses, none_named);
    add(reply, goods.six_star_horses, goods.six_star_horses);
    // These fields are sent only for a package with such a horse, so the rows differ in length and
    // the count before them tells the client which to expect.
    if (goods.six_star_horses) add(reply, number, *horse.born, Encoded{kind_of(*horse.kind).name});
    add(reply, no_date, no_date, package.again_after == 0, all_given, package.text, place);
  }
  return reply;
}

Record give_video_chest(Request& request) {
  enum { too_early = 1, not_free };
  World& world = request.world;
  Player& player = *request.player;
  const Package* const chest = package_of(request.own.num());
  // No other package may be had this way, or a priced one would be given for nothing.
  if (!chest || chest->id != Chest::for_video) return refused(not_free);
  // Checked before packages_from is set anew, so asking too early does not prolong the wait.
  if (const Seconds wait = wait_for_package(world, player, chest->id)) return refused(too_early).add(wait);
  player.packages_from[chest->id] = world.now + chest->again_after;
  give(world, player, chest->goods);
  // One point, as for the free horse of the market.
  ++player.holdings.at(buying_region(player)).buying_points;
  Record reply = accepted();
  add_delivery(reply, chest->goods, player.wallet);
  add(reply, badges_of(world, player).gifts, chest->again_after);
  return reply;
}

}  // namespace server
