// The stable: its horses, their training and their gear. H01 to H10, I01, I02.
#include "server/blocks.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/replies.h"

namespace server {
namespace {

// The last horse received, and about how many characters a page may have
Record list_horses(Request& request) {
  const Id after = request.own.whole(0);
  const int budget = request.own.num(1);
  const auto horses = horses_in(request.world, *request.player, Place::stable, request.region);
  std::vector<const Horse*> page;
  Record measured;
  for (const Horse* const horse : horses) {
    if (horse->id <= after) continue;
    add_horse(measured, request.world, *horse);
    if (!page.empty() && std::ssize(measured.text()) > budget) break;
    page.push_back(horse);
  }
  const bool is_last = page.empty() || page.back() == horses.back();
  Record reply = accepted(horses.size(), page.size(), is_last ? 0 : page.back()->id);
  for (const Horse* const horse : page) add_horse(reply, request.world, *horse);
  return reply;
}

void prepare(World& world, Player& player) {
  for (int kind = 1; kind <= 7; ++kind) give(world, player, food(kind, 3));
  player.special_points = 120;
}

}  // namespace

Feature stable_feature() {
  return {
      .rows =
          {
              {"H01", game, "vldupcf..", list_horses},
          },
      .far_along = prepare,
  };
}

}  // namespace server
