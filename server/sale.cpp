#include "server/sale.h"

#include <algorithm>
#include <functional>

#include "server/clock.h"
#include "server/computer.h"
#include "server/goods.h"
#include "server/luck.h"
#include "server/replies.h"

namespace server {
namespace {

int counts(const World& world) { return world.contrary ? 18 : 1; }  // of a sale
std::int64_t first_count(const World& world) { return count_at(world.now) / counts(world) * counts(world); }

}  // namespace

Wish offer_of(const World& world, int number) {
  constexpr int stars[offers] = {6, 6, 5, 5, 5}, born[offers] = {0, 2, 0, 1, 2};
  const int kind = (Luck(world.seed, "sale").below(kinds) + 3 * number) % kinds + 1;
  return {.kind = kind, .stars = stars[number - 1], .born = born[number - 1]};
}

// A computer trainer draws the limited horse every half hour.
int offers_gone(const World& world, int number) {
  const std::int64_t count = first_count(world);
  int gone =
      number == limited_offer ? static_cast<int>((world.now - start_of(count)) / (30 * minute * counts(world))) : 0;
  for (const auto& [id, person] : world.players)
    for (const Holding& has : person.holdings)
      if (has.offers_count >= count) gone += has.offers_bought.at(number);
  return gone;
}

std::string special_offers(const World& world, const Player& player) {
  const Holding& has = holding(player);
  std::string flags;
  if (has.offers_count < first_count(world)) return flags;
  for (std::size_t offer = 1; offer < has.offers_bought.size(); ++offer) flags += has.offers_bought[offer] ? '0' : '1';
  return flags;
}

Seconds sale_time_left(const World& world) { return start_of(first_count(world) + counts(world)) - world.now; }

// The client reads 0 minutes as no date at all.
void add_sale_window(Record& reply, const World& world) {
  const std::int64_t count = first_count(world);
  add(reply, (start_of(count) - world.now) / minute - 1, sale_time_left(world) / minute + 1, count);
}

Wish featured_parent(const World& world, int number) {
  const auto kind = static_cast<int>((count_at(world.now) + 3 * (number - 1)) % kinds) + 1;
  return {.kind = kind, .stars = 6, .born = 1 + number % 2};
}

std::vector<Buyer> best_buyers(const World& world, int region, std::int64_t count) {
  constexpr std::size_t ranked = 100;
  std::vector<Buyer> buyers;
  for (const Id id : computers_of(region))
    buyers.push_back({3 * Luck(world.seed, "horses bought", id, count).between(1, 30), start_of(count), id});
  for (const auto& [id, person] : world.players)
    if (const Holding& has = person.holdings.at(region); has.buying_points > 0)
      buyers.push_back({has.buying_points, has.last_horse_bought, id});
  std::ranges::sort(buyers, std::greater{});
  if (buyers.size() > ranked) buyers.resize(ranked);
  return buyers;
}

void award_buyers(World& world, std::int64_t count) {
  constexpr int diamonds_reimbursed = 58;  // an event's text
  for (int region = 1; region <= regions; ++region) {
    const std::vector<Buyer> buyers = best_buyers(world, region, count);
    for (std::size_t ahead = 0; ahead < std::min(buyers.size(), std::size(buyers_paybacks)); ++ahead) {
      const Player* const person = world.find(buyers[ahead].id);
      if (!person) continue;
      offered_horse(world, *person, region, limited_offer).unseen = true;
      if (const std::int64_t coin = person->holdings.at(region).buying_coin * buyers_paybacks[ahead] / 100; coin > 0)
        send_gift(world, {.receiver = person->id, .event = diamonds_reimbursed, .goods = {.coin = coin}});
    }
  }
  for (auto& [id, person] : world.players)
    for (Holding& has : person.holdings) has.buying_points = has.buying_coin = 0;
}

Horse& offered_horse(World& world, const Player& player, int region, int number) {
  Horse& horse = new_horse(world, player, offer_of(world, number));
  horse.region = region;
  horse.female = horse.born == 1;
  return horse;
}

}  // namespace server
