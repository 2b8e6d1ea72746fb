/*
 * Answers the three requests by which a horse leaves the stable, and tells whether a horse or foal
 * may be given to somebody. The three answers share one path: find the horse the request names,
 * ask refusal_to_leave, check what that way out demands, and only then move the horse. The replies
 * count the places after the move, so they show the new state.
 */
#include "server/leaving.h"

#include <tuple>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/farm_record.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/runs.h"
#include "state/prices.h"

namespace server {
namespace {

// The client has no refusal for a medal race: it hears of an entry, and of no regional one.
std::optional<Record> refusal_to_leave(const World& world, const Horse* horse, int for_international) {
  if (!horse) return not_in_stable();
  // The regional run is looked for first: a horse entered in both kinds is refused with code 1 and
  // the slot and jockey of the regional run.
  for (const Sort sort : {Sort::regional, Sort::international}) {
    const Run* const run = pending_run(world, horse->id, sort);
    if (!run) continue;
    // The answers number the international case differently: retiring passes 2, the farm and the
    // legends pass 7.
    Record reply = refused(sort == Sort::regional ? 1 : for_international);
    add(reply, run->key.slot, run->jockey);
    return reply;
  }
  if (pending_run(world, horse->id, Sort::medal)) return refused(1);
  return {};
}

int stable_count(const Request& request) {
  return count_in(request.world, *request.player, Place::stable, request.region);
}

// One of the four is enough: a horse with four g1 and nothing else is no legend, one with a single
// international is.
bool is_legend(const World& world, Id horse) {
  const Career career = horse_career(world, horse);
  return career.g1 >= 5 || career.international > 0 || titles_of(world, horse, top_horse) > 0 ||
         titles_of(world, horse, world_top_horse) > 0;
}

}  // namespace

Record retire_horse(Request& request) {
  Horse* const horse = named_horse(request);
  if (const auto refusal = refusal_to_leave(request.world, horse, 2)) return *refusal;
  // Moved before the cards are given, so that a refused move gives none. The horse is still read
  // by its id afterwards.
  if (!move(request.world, *horse, Place::gone)) return refused(1);
  const Career career = horse_career(request.world, horse->id);
  // Two international and four g1 make 3 * 2 + 4 = 10 cards.
  const int cards = 3 * career.international + career.g1;
  give(request.world, *request.player, food(breeding_card, cards));
  return accepted(stable_count(request), cards, request.player->wallet.food[breeding_card]);
}

Record send_to_farm(Request& request) {
  World& world = request.world;
  const Player& player = *request.player;
  Horse* const horse = named_horse(request);
  if (const auto refusal = refusal_to_leave(world, horse, 7)) return *refusal;
  if (horse->born == 0) return refused(3);
  if (horse->skills[fertility] < 50) return refused(8);
  if (!move(world, *horse, Place::farm)) return refused(2).add(farm_count(world, player)).add(player.farm_places);
  Record reply = accepted(stable_count(request), farm_count(world, player));
  add_farm_horse(reply, world, *horse);
  return reply;
}

Record send_to_legends(Request& request) {
  World& world = request.world;
  Player& player = *request.player;
  Horse* const horse = named_horse(request);
  if (const auto refusal = refusal_to_leave(world, horse, 7)) return *refusal;
  if (!is_legend(world, horse->id)) return refused(3);
  // The last check that can refuse, so nobody pays for a horse that is turned away. From here on
  // the move has to succeed.
  if (!pay(player, {.coin = PubF::legend_coin})) return short_of_coin(player);
  must(move(world, *horse, Place::legend));  // there is always room
  Record reply =
      accepted(player.wallet.coin, stable_count(request), count_in(world, player, Place::legend, player.region));
  add_legend(reply, world, *horse);
  return reply;
}

std::optional<Record> refusal_to_give(const World& world, const Player& player, Id to) {
  const Player* const person = world.find(to);
  if (!player.may_transfer) return refused(9).add(0);
  // An id that belongs to no player must be a computer trainer's, and nobody can give to himself.
  if (person ? person == &player : !is_computer(to)) return refused(5);
  if (person && person->blocked) return refused(3);
  if (person && !person->may_transfer) return refused(9).add(1);
  return {};
}

}  // namespace server
