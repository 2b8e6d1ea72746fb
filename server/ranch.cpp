// The ranch and the legends: B03, B04, B08, B09, B11, B17, B18, C01, C02, C05.
#include <algorithm>
#include <set>

#include "server/blocks.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/leaving.h"
#include "server/pages.h"
#include "server/replies.h"
#include "server/talents.h"
#include "server/tutorial.h"
#include "state/prices.h"

namespace server {
namespace {

constexpr int places_a_purchase = 50, most_places = 1000;

Horse* ranch_horse(const Request& request, int field) {
  Horse* const horse = own_horse(request.world, *request.player, request.own.whole(field), Place::ranch);
  return horse && !horse->unseen ? horse : nullptr;
}

int horses_left(const Request& request) { return seen_at_ranch(request.world, *request.player); }

void add_ranch_horse(Record& reply, const World& world, const Horse& horse) {
  const Kind& kind = kind_of(horse.kind);
  const int must_stay = unused, at_auction = unused;
  add(reply, horse.id, horse.kind, Encoded{horse.name}, horse.stars, unused, sex_of(horse));
  add(reply, kind.shortest, kind.longest, horse.style, Encoded{father_name(world, horse)},
      Encoded{mother_name(world, horse)});
  add(reply, horse.born, horse.age / month, unused, kind.coat, kind.mane, talent_text(horse));
  add(reply, must_stay, unused, at_auction);
}

std::vector<const Horse*> at_ranch(const Request& request, bool unseen) {
  auto horses = horses_in(request.world, *request.player, Place::ranch, request.region);
  std::erase_if(horses, [&](const Horse* horse) { return horse->unseen != unseen; });
  return horses;
}

Record list_ranch(Request& request) {
  Record reply = accepted(horses_left(request), unseen_in(request.world, *request.player, Place::ranch));
  add_page(reply, request, at_ranch(request, false), add_ranch_horse);
  return reply;
}

Record list_arrivals(Request& request) {
  const auto arrivals = at_ranch(request, true);
  for (const Horse* const horse : arrivals) request.world.horses.at(horse->id).unseen = false;
  Record reply = accepted(horses_left(request), arrivals.size());
  for (const Horse* const horse : arrivals) add_ranch_horse(reply, request.world, *horse);
  return reply;
}

Record list_legends(Request& request) {
  const auto legends = horses_in(request.world, *request.player, Place::legend, request.region);
  Record reply = accepted(legends.size());
  add_page(reply, request, legends, add_legend);
  return reply;
}

// The receiver, the horse. A computer trainer takes any horse, and it is never seen again.
Record give_horse(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  const Id to = request.own.whole(0);
  Player* const person = world.find(to);
  Horse* const horse = ranch_horse(request, 1);
  if (!horse) return not_at_ranch();
  if (const auto refusal = refusal_to_give(world, player, to)) return *refusal;
  if (person && !is_open(*person, player.region)) return refused(4);
  if (person && free_places(world, *person, Place::ranch, player.region) < 1) return refused(6);
  if (!pay(player, {.credits = PubF::gTransferHorseCredits})) return short_of_credits(player);
  must(person ? move(world, *horse, Place::ranch, *person, player.region) : move(world, *horse, Place::gone));
  return accepted(player.wallet.credits, horses_left(request), Encoded{name_of(world, to)});
}

Record retire(Request& request) {
  Horse* const horse = ranch_horse(request, 0);
  if (!horse) return not_at_ranch();
  must(move(request.world, *horse, Place::gone));
  return accepted(horses_left(request), request.player->wallet.credits);
}

// The horse, and its name, which stays
Record to_stable(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  const auto in_stable = [&] { return count_in(world, player, Place::stable, player.region); };
  Horse* const horse = ranch_horse(request, 0);
  if (!horse) return not_at_ranch();
  if (!move(world, *horse, Place::stable)) return refused(3).add(in_stable()).add(holding(player).stalls);
  for (const int skill : talents_of(horse->kind, horse->stars)) raise_skill(*horse, skill, talent_points);
  if (player.tutorial == Tutorial::bought_ten) player.tutorial = Tutorial::stabled;
  Record reply = accepted(player.tutorial, in_stable(), horses_left(request), missions_moved);
  add_horse(reply, world, *horse);
  return reply;
}

// Five horses, of which the first stays
Record combine(Request& request) {
  Horse* const first = ranch_horse(request, 0);
  if (!first) return refused(1);
  std::set<Horse*> others;
  for (int field = 1; field < 5; ++field) {
    Horse* const other = ranch_horse(request, field);
    if (other && other != first && other->kind == first->kind && other->stars == first->stars) others.insert(other);
  }
  if (others.size() != 4) return refused(1);
  if (first->stars >= most_stars) return refused(2);
  Goods& wallet = request.player->wallet;
  if (!pay(*request.player, {.coin = PubF::gCombineHorseCoin})) return short_of_coin(*request.player);
  for (Horse* const other : others) must(move(request.world, *other, Place::gone));
  ++first->stars;
  return accepted(wallet.coin, horses_left(request), first->stars, talent_text(*first), unused);
}

Record add_places(Request& request) {
  Player& player = *request.player;
  int& places = holding(player).ranch_places;
  if (places >= most_places) return refused(2).add(places);
  if (!pay(player, {.gold = PubF::gRanchAddSpaceGold})) return short_of_gold(player);
  places = std::min(places + places_a_purchase, most_places);
  return accepted(player.wallet.gold, places);
}

// The region, the horse
Record fly_horse(Request& request) {
  Player& player = *request.player;
  const int region = request.own.num(0);
  Horse* const horse = ranch_horse(request, 1);
  if (!horse) return not_at_ranch();
  if (!is_region(region) || region == player.region || !is_open(player, region)) return refused(1);
  if (free_places(request.world, player, Place::ranch, region) < 1) return refused(2);
  if (!pay(player, {.gold = PubF::gTransferOverseaHorseGold})) return short_of_gold(player);
  must(move(request.world, *horse, Place::ranch, player, region));
  return accepted(player.wallet.gold, horses_left(request));
}

Record allow_transfers(Request& request) {
  Player& player = *request.player;
  if (!player.may_transfer && !pay(player, {.gold = PubF::gTransferOtherUserOpen})) return short_of_gold(player);
  player.may_transfer = true;
  return accepted(player.wallet.gold);
}

// Five that can be combined, one of each other kind, one that has just arrived, and a legend
void prepare(World& world, Player& player) {
  for (int i = 0; i < 5; ++i) new_horse(world, player, {.kind = 2, .stars = 3, .born = 0});
  for (int kind = 3; kind <= kinds; ++kind) new_horse(world, player, {.kind = kind, .stars = 3 + kind % 4});
  give(world, player, {.five_star_horses = 1});
  Horse& legend = horse_for(world, player, Place::stable, "Old Glory", {.kind = all_rounder, .stars = 6});
  give_a_great_past(world, legend);
  must(move(world, legend, Place::legend));
}

}  // namespace

Feature ranch_feature() {
  return {
      .rows =
          {
              {"B03", ranch, "fvldupct..", give_horse},
              {"B04", ranch, "fvfldfupct.", retire},
              {"B08", ranch, "fvldufpct..", to_stable},
              {"B09", ranch, "vfldupct.....", combine},
              {"B11", ranch, "vffldupct", add_places},
              {"B17", ranch, "vldupct..", fly_horse},
              {"B18", ranch, "vldupct", allow_transfers},
              {"C01", ranch, "vldufpc..", list_ranch},
              {"C02", ranch, "vldufpc", list_arrivals},
              {"C05", ranch, "vldupc..", list_legends},
          },
      .far_along = prepare,
  };
}

}  // namespace server
