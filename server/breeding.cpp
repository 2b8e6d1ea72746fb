// The breeding farm: B12, B14, B16, C03, C04, C06 to C10.
#include <algorithm>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/farm_record.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/leaving.h"
#include "server/pages.h"
#include "server/pedigree.h"
#include "server/replies.h"
#include "server/sale.h"
#include "state/prices.h"

namespace server {
namespace {

constexpr int places_a_purchase = 5, most_places = 100;

Horse* asked_horse(const Request& request, int field, Place place) {
  return own_horse(request.world, *request.player, request.own.whole(field), place);
}

int horses_left(const Request& request) { return farm_count(request.world, *request.player); }

// The first two fields of a request
struct Pair {
  explicit Pair(const Request& request)
      : sire(asked_horse(request, 0, Place::farm)), mare(asked_horse(request, 1, Place::farm)) {}
  bool can_mate() const { return sire && mare && !sire->female && mare->female; }
  Horse *sire, *mare;
};

// What speaks for a parent, an arrow each
struct Merits {
  int season, featured, international, g1;
  int all() const { return season + featured + international + g1; }
};

// A horse takes part in the breeders' championship of the season in which it has come to the stable.
bool was_among_best_breeders(const World& world, const Horse& horse) {
  constexpr std::size_t best = 20;
  if (horse.stabled == 0) return false;
  std::vector<Standing> rows =
      standings(world, *championship(best_breeding_horse), all_regions, count_at(horse.stabled));
  rows.resize(std::min(rows.size(), best));
  return std::ranges::count(rows, horse.id, &Standing::id) > 0;
}

bool is_featured(const World& world, const Horse& horse) {
  for (int number = 1; number <= featured_parents; ++number)
    if (const Wish one = featured_parent(world, number);
        horse.kind == one.kind && horse.stars == one.stars && horse.born == one.born)
      return true;
  return false;
}

Merits merits_of(const World& world, const Horse& parent) {
  const Career career = horse_career(world, parent.id);
  return {was_among_best_breeders(world, parent), is_featured(world, parent), career.international, career.g1};
}

// That the foal has a star more, in percent
int upgrade_rate(const Merits& sire, const Merits& mare) { return std::min(10 + 5 * (sire.all() + mare.all()), 50); }

Horse& new_foal(World& world, const Player& owner, const Pair& pair) {
  const Horse &sire = *pair.sire, &mare = *pair.mare;
  Luck luck(world.seed, "foal", world.next_id);
  const int rate = upgrade_rate(merits_of(world, sire), merits_of(world, mare));
  const int stars = std::min((sire.stars + mare.stars) / 2 + luck.percent(rate), most_stars);
  const int kind = luck.percent(50) ? sire.kind : mare.kind;
  Horse& foal = new_horse(world, owner, {.kind = kind, .stars = stars, .born = luck.between(1, 2)});
  foal.name = drawn_name(luck);
  foal.father = sire.id;
  foal.mother = mare.id;
  foal.generation = std::max(sire.generation, mare.generation) + 1;
  for (int skill = gates; skill <= fertility; ++skill)
    foal.skills[skill] = (sire.skills[skill] + mare.skills[skill]) / 2;
  must(move(world, foal, Place::foal));
  return foal;
}

// The foals are new until the last page has gone out.
Record list_farm(Request& request) {
  World& world = request.world;
  auto horses = horses_in(world, *request.player, Place::farm, request.region);
  const auto foals = horses_in(world, *request.player, Place::foal, request.region);
  horses.insert(horses.end(), foals.begin(), foals.end());
  std::ranges::sort(horses, {}, &Horse::id);
  Record reply = accepted(horses.size());
  add_page(reply, request, horses, add_farm_horse);
  constexpr int next_page = 3;
  if (Fields(reply.text()).whole(next_page) == 0)
    for (const Horse* const foal : foals) world.horses.at(foal->id).unseen = false;
  return reply;
}

// Two race horses, their two catalogue numbers, a foal
Record tell_pedigrees(Request& request) {
  std::vector<Horse> horses;
  for (const int field : {0, 1, 4})
    if (Horse horse = horse_of(request.world, request.own.whole(field)); horse.id != 0) horses.push_back(horse);
  if (horses.empty()) return refused(1);
  Record reply = accepted(horses.size());
  for (const Horse& horse : horses) add_pedigree(reply, request.world, horse);
  return reply;
}

Record retire(Request& request) {
  Horse* horse = asked_horse(request, 0, Place::farm);
  if (!horse) horse = asked_horse(request, 0, Place::foal);
  if (!horse) return not_at_ranch();
  must(move(request.world, *horse, Place::gone));
  return accepted(horses_left(request), request.player->wallet.credits);
}

Record add_places(Request& request) {
  Player& player = *request.player;
  if (player.farm_places >= most_places) return refused(2).add(player.farm_places);
  if (!pay(player, {.gold = PubF::gRanchAddBornSpaceGold})) return refused(1).add(player.wallet.gold);
  player.farm_places += places_a_purchase;
  return accepted(player.wallet.gold, player.farm_places);
}

// The pair, and 1 if cards pay
Record breed(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  const Pair pair(request);
  if (!pair.can_mate()) return not_at_ranch();
  if (horses_left(request) >= player.farm_places) return refused(3).add(horses_left(request)).add(player.farm_places);
  for (const Horse* const parent : {pair.mare, pair.sire})
    if (has_birth_limit(*parent) && parent->births >= parent->birth_limit)
      return refused(parent->female ? 6 : 7).add(parent->births).add(parent->birth_limit);
  const bool with_cards = request.own.num(2) == 1;
  if (!pay(player, with_cards ? food(breeding_card, PubF::gBornHorseFood8) : Goods{.coin = PubF::gBornHorseCoin}))
    return with_cards ? refused(9).add(player.wallet.food[breeding_card]) : refused(8).add(player.wallet.coin);

  Horse& foal = new_foal(world, player, pair);
  for (Horse* const parent : {pair.mare, pair.sire}) ++parent->births;
  Record reply = accepted(player.wallet.coin, player.wallet.food[breeding_card], horses_left(request));
  add_farm_horse(reply, world, foal);
  foal.unseen = false;
  return reply;
}

// The pair, and 1 if a video pays
Record analyse(Request& request) {
  Player& player = *request.player;
  const Pair pair(request);
  if (!pair.can_mate()) return not_at_ranch();
  if (request.own.num(2) != 1 && !pay(player, {.coin = PubF::analysis_coin})) return short_of_coin(player);
  const Merits sire = merits_of(request.world, *pair.sire), mare = merits_of(request.world, *pair.mare);
  const std::array<int, 2> repeated_ancestors{};
  const int regions_differ = unused, lineages = unused;
  Record reply = accepted(player.wallet.coin, upgrade_rate(sire, mare));
  add(reply, sire.season, mare.season, sire.featured, mare.featured, regions_differ, lineages);
  add(reply, sire.international, mare.international, sire.g1, mare.g1, repeated_ancestors);
  for (int skill = gates; skill < longevity; ++skill) add(reply, skill_limit(skill) - 50);
  return reply;
}

// The region, the foal
Record to_stable(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  const int region = request.own.num(0);
  const auto in_stable = [&] { return count_in(world, player, Place::stable, region); };
  Horse* const foal = asked_horse(request, 1, Place::foal);
  if (!foal) return not_at_ranch();
  if (!is_region(region) || !is_open(player, region)) return refused(1);
  if (const Seconds left = time_to_grow(world, *foal); left > 0) return refused(2).add(left);
  if (!move(world, *foal, Place::stable, player, region))
    return refused(3).add(in_stable()).add(player.holdings[region].stalls);
  Record reply = accepted(in_stable(), horses_left(request));
  add_horse(reply, world, *foal);
  return reply;
}

Record add_births(Request& request) {
  Player& player = *request.player;
  Horse* const horse = asked_horse(request, 0, Place::farm);
  if (!horse) return not_at_ranch();
  if (!has_birth_limit(*horse)) return refused(1).add(0);
  const int more = horse->female ? 5 : 10, most = horse->female ? 10 : 30;
  if (horse->birth_limit >= most) return refused(horse->female ? 2 : 1).add(horse->birth_limit);
  if (!pay(player, {.gold = PubF::gAddMaxBornGold})) return short_of_gold(player);
  horse->birth_limit += more;
  return accepted(player.wallet.gold, horse->birth_limit);
}

// One that has grown meanwhile costs nothing.
Record grow_up(Request& request) {
  Player& player = *request.player;
  Horse* const foal = asked_horse(request, 0, Place::foal);
  if (!foal) return not_at_ranch();
  const Seconds left = time_to_grow(request.world, *foal);
  if (left > 0 && !pay(player, {.coin = PubF::gSpeedUpAgeCoin})) return short_of_coin(player);
  foal->birth -= left;
  return accepted(player.wallet.coin, time_to_grow(request.world, *foal));
}

// The receiver, the foal. A computer trainer takes any, and it is never seen again.
Record give_foal(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  const Id to = request.own.whole(0);
  Player* const person = world.find(to);
  Horse* const foal = asked_horse(request, 1, Place::foal);
  if (!foal) return asked_horse(request, 1, Place::farm) ? refused(7) : not_at_ranch();
  if (const auto refusal = refusal_to_give(world, player, to)) return *refusal;
  if (person && farm_count(world, *person) >= person->farm_places) return refused(6);
  if (!pay(player, {.coin = PubF::gTransferBornHorseCoin})) return short_of_coin(player);
  must(person ? move(world, *foal, Place::foal, *person, foal->region) : move(world, *foal, Place::gone));
  return accepted(player.wallet.coin, horses_left(request), Encoded{name_of(world, to)});
}

// A pair, their first foal, and the cards for another
void prepare(World& world, Player& player) {
  Horse& mare = horse_for(world, player, Place::farm, "Meadow Queen", {.kind = 5, .stars = 5, .born = 1});
  Horse& stallion = horse_for(world, player, Place::farm, "Thunder King", {.kind = 7, .stars = 5, .born = 2});
  for (Horse* const parent : {&mare, &stallion}) {
    raise_skill(*parent, fertility, skill_limit(fertility));
    parent->age = 6 * year;
    parent->births = 1;
  }
  Horse& foal = horse_for(world, player, Place::foal, "Little Thunder", {.kind = stallion.kind, .stars = 5, .born = 2});
  foal.father = stallion.id;
  foal.mother = mare.id;
  foal.generation = 1;
  foal.birth = world.now - 6 * hour;
  give(world, player, food(breeding_card, PubF::gBornHorseFood8));
}

}  // namespace

Feature breeding_feature() {
  return {
      .rows =
          {
              {"B12", ranch, "vld.....", tell_pedigrees},
              {"B14", ranch, "ffvldupct.", retire},
              {"B16", ranch, "fvfldupct", add_places},
              {"C03", ranch, "vldufpc...", list_farm},
              {"C04", ranch, "fvldupct...", breed},
              {"C06", ranch, "fvldupct..", to_stable},
              {"C07", ranch, "vldupct.", add_births},
              {"C08", ranch, "vldupct.", grow_up},
              {"C09", ranch, "fvldupct..", give_foal},
              {"C10", ranch, "vldupct...", analyse},
          },
      .far_along = prepare,
  };
}

}  // namespace server
