// Buying horses: B01, B02, D33. Ten horses bought at once unlock the offers of the sale (server/sale.h).
#include <algorithm>
#include <optional>
#include <utility>

#include "server/blocks.h"
#include "server/clock.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/luck.h"
#include "server/payments.h"
#include "server/replies.h"
#include "server/sale.h"
#include "server/talents.h"
#include "server/tutorial.h"
#include "state/prices.h"

namespace server {
namespace {

// These are the numbers that the request carries. refusal_of checks the range by the first and the
// last, so a new way to pay belongs between them or has to move that check.
enum Payment { diamonds = 1, coins, video, special_offer };
constexpr Seconds between_free_horses = hour;

Record list_offers(Request& request) {
  const World& world = request.world;
  Record reply = accepted(offers);
  add_sale_window(reply, world);
  for (int number = 1; number <= offers; ++number) {
    const Wish offer = offer_of(world, number);
    const Kind& kind = kind_of(*offer.kind);
    // A stock of 0 goes out for the offers that are not limited.
    const int gone = offers_gone(world, number), stock = number == limited_offer ? limited_stock : 0;
    std::string skills;
    for (const int skill : talents_of(*offer.kind, *offer.stars)) skills += skill_codes[skill];
    add(reply, number, Encoded{kind.name}, *offer.stars, offer.born == 1 ? "F" : "M", kind.shortest, kind.longest);
    // An offer is not a horse yet, so its age is that of a newly made Horse, in months.
    add(reply, *offer.born, kind.coat, Horse{}.age / month, gone, stock, skills);
  }
  return reply;
}

struct Order {
  int horses, payment, offer;
};

// Changes nothing, so buy can ask it before any payment. The later steps rely on it: price_of and
// deliver take the payment and the offer number as checked here.
std::optional<Record> refusal_of(const World& world, const Player& player, const Order& order) {
  const Holding& has = holding(player);
  const std::string flags = special_offers(world, player);
  if (order.payment < diamonds || order.payment > special_offer) return refused(0);
  // One horse, or ten for diamonds; other numbers, and ten for any other payment, are refused.
  if (order.horses != 1 && (order.horses != 10 || order.payment != diamonds)) return refused(0);
  if (free_places(world, player, Place::ranch, player.region) < order.horses)
    return refused(2)
        .add(unseen_in(world, player, Place::ranch))
        .add(seen_at_ranch(world, player))
        .add(has.ranch_places);
  // The reply says how many seconds remain until the next free horse.
  if (order.payment == video && has.free_horse_from > world.now) return refused(3).add(has.free_horse_from - world.now);
  // The rest concerns special offers, the one payment for which the offer number counts.
  if (order.payment != special_offer) return {};
  // The limited offer cannot be bought directly; its horses come out of a draw of ten. The bounds
  // also keep the index into offers_bought below in range.
  if (flags.empty() || order.offer <= limited_offer || order.offer > offers) return refused(5).add(flags);
  if (has.offers_bought[order.offer] > 0) return refused(6).add(flags);
  return {};
}

// Sets at most one currency, on which too_poor relies. A video costs nothing, so its price is
// empty.
Goods price_of(const World& world, const Order& order) {
  switch (order.payment) {
    case diamonds: return {.coin = order.horses == 1 ? PubF::gBuyHorseCoin : PubF::gBuyTenHorseCoin};
    case coins: return {.credits = PubF::gBuyHorseCredits};
    case video: return {};
    default:
      // The same number is asked either way, in gold for an offer of six stars and in coin for the
      // others.
      return offer_of(world, order.offer).stars == 6 ? Goods{.gold = PubF::offer_price}
                                                     : Goods{.coin = PubF::offer_price};
  }
}

// Goes by the currency of the price, not by what the wallet lacks, and reports what the wallet
// holds of it.
Record too_poor(const Goods& wallet, const Goods& price) {
  return price.coin   ? refused(1).add(wallet.coin)
         : price.gold ? refused(7).add(wallet.gold)
                      : refused(4).add(wallet.credits);
}

// For diamonds. Who has paid in the store has a further chance of six stars.
Wish lucky_wish(const World& world, const Player& player, Luck& luck) {
  // six_star_bonus gives 0 or 2 percent. An empty wish leaves the stars to new_horse.
  return luck.percent(six_star_bonus(world, player)) ? Wish{.stars = 6} : Wish{};
}

// For coins, which are won by the hundred. The better horses cost diamonds, or combining.
Wish modest_wish(Luck& luck) { return {.stars = luck.percent(10) ? 4 : 3}; }

// Turns drawn horses with the stars and the born value of the limited offer into that very horse,
// as long as there is stock. Each is counted as bought.
void bring_limited_horses(const World& world, Holding& has, const std::vector<Horse*>& drawn) {
  const Wish limited = offer_of(world, limited_offer);
  for (Horse* const horse : drawn) {
    if (horse->stars != limited.stars || horse->born != limited.born) continue;
    // Asked anew for each horse, because the ones changed in this same draw are counted too.
    if (offers_gone(world, limited_offer) >= limited_stock) return;
    horse->name = kind_of(horse->kind = *limited.kind).name;
    horse->female = false;
    ++has.offers_bought[limited_offer];
  }
}

// Among them are a horse of five stars, a mare and a stallion. A beginner's best suit most races.
std::vector<Horse*> draw_ten(World& world, Player& player) {
  // Made before the horses are, from the id that is next at that moment.
  Luck luck(world.seed, "ten horses", world.next_id);
  const int first = luck.below(10);
  std::array<Wish, 10> wishes{};
  // Has to come before the three fixed wishes, since it replaces the whole wish and would wipe
  // them out.
  for (Wish& wish : wishes) wish = lucky_wish(world, player, luck);
  wishes[first].stars = 5;
  // The distances 0, 3 and 7 never meet within ten, so the three promises fall on different
  // horses. With first = 8 the five stars go to place 8, the mare to 1 and the stallion to 5.
  wishes[(first + 3) % 10].born = 1;
  wishes[(first + 7) % 10].born = 2;
  std::vector<Horse*> horses;
  // These point at the world's own horses, which are changed further below, so making a horse must
  // not move the earlier ones.
  for (const Wish& wish : wishes) horses.push_back(&new_horse(world, player, wish));
  // Buy moves the tutorial on only after the delivery, so a beginner's first ten still find
  // signed_up here.
  if (player.tutorial != Tutorial::signed_up) {
    bring_limited_horses(world, holding(player), horses);
    return horses;
  }
  // At least 5, because of the fixed wish. All horses that share the highest stars become
  // all-rounders, not just one.
  const int best = std::ranges::max(horses, {}, &Horse::stars)->stars;
  for (Horse* const horse : horses)
    if (horse->stars == best) fulfil(world, *horse, {.kind = all_rounder});
  return horses;
}

// Called once the price is paid. Besides making the horses it records what the purchase uses up:
// the free horse's next time, or the offer bought.
std::vector<Horse*> deliver(World& world, Player& player, const Order& order) {
  Holding& has = holding(player);
  if (order.horses == 10) {
    // Cleared before the draw, because bring_limited_horses may already add to the new counts.
    if (special_offers(world, player).empty()) has.offers_bought = {};
    has.offers_count = count_at(world.now);
    return draw_ten(world, player);
  }
  if (order.payment == video) has.free_horse_from = world.now + between_free_horses;
  if (order.payment == special_offer) {
    ++has.offers_bought[order.offer];
    return {&offered_horse(world, player, player.region, order.offer)};
  }
  Luck luck(world.seed, "one horse", world.next_id);
  // Diamonds have the payer's bonus, coins give three or four stars, and a video's wish is empty.
  const Wish wish = order.payment == diamonds ? lucky_wish(world, player, luck)
                    : order.payment == coins  ? modest_wish(luck)
                                              : Wish{};
  return {&new_horse(world, player, wish)};
}

void add_bought_horse(Record& reply, const World& world, const Horse& horse) {
  const Kind& kind = kind_of(horse.kind);
  add(reply, horse.id, horse.kind, Encoded{horse.name}, horse.stars, sex_of(horse), kind.shortest, kind.longest);
  add(reply, horse.style, Encoded{father_name(world, horse)}, Encoded{mother_name(world, horse)}, horse.born);
  add(reply, horse.age / month, kind.coat, kind.mane, talent_text(horse), unused);
}

// How many, how they are paid, which offer
Record buy(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  const Order order{request.own.num(0), request.own.num(1), request.own.num(2)};
  // Up to the payment nothing has changed, so a refusal leaves the player as he was.
  if (const auto refusal = refusal_of(world, player, order)) return *refusal;
  const Goods price = price_of(world, order);
  if (!pay(player, price)) return too_poor(player.wallet, price);

  const std::vector<Horse*> horses = deliver(world, player, order);
  Holding& has = holding(player);
  has.horses_bought += order.horses;
  // A free horse is worth one point and one bought for credits none; otherwise the points are the
  // coin or gold paid.
  has.buying_points += order.payment == video ? 1 : price.coin + price.gold;
  has.buying_coin += price.coin;
  has.last_horse_bought = world.now;
  did(world, player, Deed::bought_horse, order.horses);
  // Must follow deliver, which treats a player who is still signed_up as a beginner.
  if (player.tutorial == Tutorial::signed_up) player.tutorial = Tutorial::bought_ten;

  Record reply = accepted(player.tutorial, player.wallet.coin, player.wallet.credits, player.wallet.gold);
  add(reply, missions_moved, unused, special_offers(world, player),
      std::max<Seconds>(has.free_horse_from - world.now, 0));
  add(reply, seen_at_ranch(world, player), has.buying_points, has.buying_coin, has.last_horse_bought);
  // Read after the delivery, so the counts include the horses just bought.
  for (int offer = 1; offer <= offers; ++offer) add(reply, offers_gone(world, offer));
  add(reply, horses.size());
  for (const Horse* const horse : horses) add_bought_horse(reply, world, *horse);
  return reply;
}

// His totals as the client has them, which count for nothing, and whether it knows the prizes
Record rank_buyers(Request& request) {
  const Holding& has = request.player->holdings.at(request.region);
  const std::vector<Buyer> buyers = best_buyers(request.world, request.region, count_at(request.world.now));
  Record reply = accepted(has.buying_points, has.buying_coin, has.last_horse_bought, buyers.size());
  for (const Buyer& buyer : buyers) add(reply, buyer.id, buyer.points, buyer.last_buy);
  // A client that already knows the prizes gets the ranking alone.
  if (request.own.num(3) != 0) return reply;
  std::string paybacks;
  // Rank and percentage alternate: percentages of 50 and 30 would give "1~50~2~30~".
  for (int rank = 1; const int percent : buyers_paybacks)
    paybacks += std::to_string(rank++) + "~" + std::to_string(percent) + "~";
  const Wish prize = offer_of(request.world, limited_offer);
  const Kind& kind = kind_of(*prize.kind);
  add(reply, paybacks, Encoded{kind.name}, *prize.stars, *prize.born, kind.coat, "M");
  return reply;
}

}  // namespace

// The handlers are private to this file and are reached through these rows.
Feature market_feature() {
  return {
      .rows =
          {
              {"B01", record, "vld", list_offers},
              {"B02", horse_market, "fvlfdupct...", buy},
              {"D33", horse_market, "vldu....", rank_buyers},
          },
  };
}

}  // namespace server
