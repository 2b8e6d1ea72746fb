// The ranch and the legends: B03, B04, B08, B09, B11, B17, B18, C01, C02, C05.
#include "server/far_along.h"
#include "server/horse.h"
#include "server/replies.h"

namespace server {
namespace {

// Five that can be combined, one of each other kind, and a legend
void prepare(World& world, Player& player) {
  for (int i = 0; i < 5; ++i) new_horse(world, player, {.kind = 2, .stars = 3, .born = 0});
  for (int kind = 3; kind <= kinds; ++kind) new_horse(world, player, {.kind = kind, .stars = 3 + kind % 4});
  horse_for(world, player, Place::legend, "Old Glory", {.stars = 6}).age = 9 * year;
}

}  // namespace

Feature ranch_feature() {
  return {
      .rows = {},
      .far_along = prepare,
  };
}

}  // namespace server
