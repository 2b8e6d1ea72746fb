// Buying horses: B01, B02, D33. Each count has a sale of five offers, which ten horses bought at once unlock.
#include <algorithm>
#include <functional>
#include <optional>
#include <utility>

#include "server/blocks.h"
#include "server/computer.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/replies.h"
#include "server/talents.h"
#include "state/prices.h"

namespace server {
namespace {

enum Payment { diamonds = 1, coins, video, special_offer };
constexpr int offers = 5, offer_price = 3, ranked_buyers = 100;
constexpr Seconds between_free_horses = hour;
constexpr int must_buy_ten = 101, has_bought_ten = 102;  // steps of the tutorial

Wish offer_of(const World& world, int number) {
  constexpr int stars[offers] = {6, 6, 5, 5, 5}, born[offers] = {0, 2, 0, 1, 2};
  const int kind = static_cast<int>((count_at(world.now) + 3 * number) % kinds) + 1;
  return {.kind = kind, .stars = stars[number - 1], .born = born[number - 1]};
}

// The client reads 0 minutes as no date at all.
Record list_offers(Request& request) {
  const World& world = request.world;
  const std::int64_t count = count_at(world.now);
  Record reply = accepted(offers, (start_of(count) - world.now) / minute - 1,
                          (start_of(count + 1) - world.now) / minute + 1, count);
  for (int number = 1; number <= offers; ++number) {
    const Wish offer = offer_of(world, number);
    const Kind& kind = kind_of(*offer.kind);
    const int gone = unused, stock = unused;
    std::string skills;
    for (const int skill : talents_of(*offer.kind, *offer.stars)) skills += skill_codes[skill];
    add(reply, number, Encoded{kind.name}, *offer.stars, offer.born == 1 ? "F" : "M", kind.shortest, kind.longest);
    add(reply, *offer.born, kind.coat, Horse{}.age / month, gone, stock, skills);
  }
  return reply;
}

struct Order {
  int horses, payment, offer;
};

std::optional<Record> refusal_of(const World& world, const Player& player, const Order& order) {
  const Holding& has = holding(player);
  const std::string flags = special_offers(world, player);
  if (order.payment < diamonds || order.payment > special_offer) return refused(0);
  if (order.horses != 1 && (order.horses != 10 || order.payment != diamonds)) return refused(0);
  if (free_places(world, player, Place::ranch, player.region) < order.horses)
    return refused(2).add(unseen_at_ranch(world, player)).add(seen_at_ranch(world, player)).add(has.ranch_places);
  if (order.payment == video && has.free_horse_from > world.now) return refused(3).add(has.free_horse_from - world.now);
  if (order.payment != special_offer) return {};
  if (flags.empty() || order.offer < 1 || order.offer > offers) return refused(5).add(flags);
  if (has.offers_bought[order.offer] > 0) return refused(6).add(flags);
  return {};
}

Goods price_of(const World& world, const Order& order) {
  switch (order.payment) {
    case diamonds: return {.coin = order.horses == 1 ? PubF::gBuyHorseCoin : PubF::gBuyTenHorseCoin};
    case coins: return {.credits = PubF::gBuyHorseCredits};
    case video: return {};
    default: return offer_of(world, order.offer).stars == 6 ? Goods{.gold = offer_price} : Goods{.coin = offer_price};
  }
}

Record too_poor(const Goods& wallet, const Goods& price) {
  return price.coin   ? refused(1).add(wallet.coin)
         : price.gold ? refused(7).add(wallet.gold)
                      : refused(4).add(wallet.credits);
}

// Among them are a horse of five stars, a mare and a stallion. A beginner's best suit most races.
std::vector<Horse*> draw_ten(World& world, const Player& player) {
  Luck luck(world.seed, "ten horses", world.next_id);
  const int first = luck.below(10);
  std::array<Wish, 10> wishes{};
  wishes[first].stars = 5;
  wishes[(first + 3) % 10].born = 1;
  wishes[(first + 7) % 10].born = 2;
  std::vector<Horse*> horses;
  for (const Wish& wish : wishes) horses.push_back(&new_horse(world, player, wish));
  if (player.tutorial != must_buy_ten) return horses;
  const int most_stars = std::ranges::max(horses, {}, &Horse::stars)->stars;
  for (Horse* const horse : horses)
    if (horse->stars == most_stars) horse->name = kind_of(horse->kind = all_rounder).name;
  return horses;
}

std::vector<Horse*> deliver(World& world, Player& player, const Order& order) {
  Holding& has = holding(player);
  if (order.horses == 10) {
    if (std::exchange(has.offers_count, count_at(world.now)) != count_at(world.now)) has.offers_bought = {};
    return draw_ten(world, player);
  }
  if (order.payment == video) has.free_horse_from = world.now + between_free_horses;
  if (order.payment != special_offer) return {&new_horse(world, player)};
  ++has.offers_bought[order.offer];
  Horse& horse = new_horse(world, player, offer_of(world, order.offer));
  horse.female = horse.born == 1;  // as its card has told
  return {&horse};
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
  if (const auto refusal = refusal_of(world, player, order)) return *refusal;
  const Goods price = price_of(world, order);
  if (!pay(player, price)) return too_poor(player.wallet, price);

  const std::vector<Horse*> horses = deliver(world, player, order);
  Holding& has = holding(player);
  has.horses_bought += order.horses;
  player.buying_points += order.payment == video ? 1 : price.coin + price.gold;
  player.buying_coin += price.coin;
  player.last_horse_bought = world.now;
  did(world, player, Deed::bought_horse, order.horses);
  if (player.tutorial == must_buy_ten) player.tutorial = has_bought_ten;

  const int event_increment = 1;
  Record reply = accepted(player.tutorial, player.wallet.coin, player.wallet.credits, player.wallet.gold);
  add(reply, event_increment, unused, special_offers(world, player),
      std::max<Seconds>(has.free_horse_from - world.now, 0));
  add(reply, seen_at_ranch(world, player), player.buying_points, player.buying_coin, player.last_horse_bought);
  for (int offer = 1; offer <= offers; ++offer)
    add(reply, has.offers_count == count_at(world.now) ? has.offers_bought[offer] : 0);
  add(reply, horses.size());
  for (const Horse* const horse : horses) add_bought_horse(reply, world, *horse);
  return reply;
}

struct Buyer {
  std::int64_t points;
  Seconds last_buy;
  Id id;
  auto operator<=>(const Buyer&) const = default;
};

std::vector<Buyer> best_buyers(const World& world, int region) {
  const std::int64_t count = count_at(world.now);
  std::vector<Buyer> buyers;
  for (const Id id : computers_of(region))
    buyers.push_back({3 * Luck(world.seed, "horses bought", id, count).between(1, 30), start_of(count), id});
  for (const auto& [id, person] : world.players)
    if (person.buying_points > 0) buyers.push_back({person.buying_points, person.last_horse_bought, id});
  std::ranges::sort(buyers, std::greater{});
  if (buyers.size() > ranked_buyers) buyers.resize(ranked_buyers);
  return buyers;
}

// His totals as the client has them, which count for nothing, and whether it knows the prizes
Record rank_buyers(Request& request) {
  const Player& player = *request.player;
  const std::vector<Buyer> buyers = best_buyers(request.world, request.region);
  Record reply = accepted(player.buying_points, player.buying_coin, player.last_horse_bought, buyers.size());
  for (const Buyer& buyer : buyers) add(reply, buyer.id, buyer.points, buyer.last_buy);
  if (request.own.num(3) != 0) return reply;
  const Wish prize = offer_of(request.world, 1);
  const Kind& kind = kind_of(*prize.kind);
  add(reply, "1~50~2~30~3~20~4~10~5~10~", Encoded{kind.name}, *prize.stars, *prize.born, kind.coat, "M");
  return reply;
}

}  // namespace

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
