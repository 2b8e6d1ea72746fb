// The horse sale, which begins anew with each count: its five offers, and the ranking of the buyers with its prizes.
#pragma once
#include <compare>
#include <vector>

#include "core/record.h"
#include "server/horse.h"

namespace server {

// The first is not sold: while its stock lasts, it is the six-star racehorse among ten bought at once.
constexpr int offers = 5, limited_offer = 1, limited_stock = 10;
Wish offer_of(const World& world, int number);  // the same in every count, since a client asks for them only once
int offers_gone(const World& world, int number);
// Of this count's five: 1 he may buy it, 0 he has. Empty until he has bought ten horses at once.
std::string special_offers(const World& world, const Player& player);
// A client asks for the events of a count once, when the last race before it has started: then the next sale counts in.
Seconds sale_time_left(const World& world);
void add_sale_window(Record& reply, const World& world);  // minutes to its start and its end, and its number

// Horses of which a count's events say that their foals gain a star more easily
constexpr int featured_parents = 3;
Wish featured_parent(const World& world, int number);

struct Buyer {
  std::int64_t points;
  Seconds last_buy;
  Id id;
  auto operator<=>(const Buyer&) const = default;
};
std::vector<Buyer> best_buyers(const World& world, int region, std::int64_t count);  // people by their points now

// By rank. Each of these gets so many percent of his diamonds back, and the horse of the limited offer.
constexpr int buyers_paybacks[] = {50, 30, 20, 10, 10};
void award_buyers(World& world, std::int64_t count);  // for settle(); all begin the next count without points

// A new one at his ranch in the region, just as its card has told
Horse& offered_horse(World& world, const Player& player, int region, int number);

}  // namespace server
