// The breeding farm: B12, B14, B16, C03, C04, C06 to C10.
#include "server/clock.h"
#include "server/far_along.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/replies.h"
#include "state/prices.h"

namespace server {
namespace {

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
  give(world, player, food(8, PubF::gBornHorseFood8));
}

}  // namespace

Feature breeding_feature() {
  return {
      .rows = {},
      .far_along = prepare,
  };
}

}  // namespace server
