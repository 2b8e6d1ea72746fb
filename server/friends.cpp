#include "server/friends.h"

#include <algorithm>

#include "server/computer.h"
#include "server/replies.h"

namespace server {
namespace {

void accept_friend(World& world, const Due& due) { befriend(world, due.player, due.computer); }

void welcome(World&, Player& player) { player.friend_requests.push_back(computer_id(player.region, 0)); }

void prepare(World& world, Player& player) {
  for (int index = 1; index <= 4; ++index) befriend(world, player.id, computer_id(player.region, index));
  befriend(world, player.id, computer_id(player.region % regions + 1, 0));
}

}  // namespace

void befriend(World& world, Id a, Id b) {
  for (const auto& [id, other_id] : {std::pair(a, b), std::pair(b, a)}) {
    Player* const person = world.find(id);
    if (!person) continue;
    std::erase(person->friend_requests, other_id);
    if (!std::ranges::count(person->friends, other_id)) person->friends.push_back(other_id);
  }
}

Feature friends_feature() {
  return {
      .rows = {},
      .dues = {{Errand::accept_friend, accept_friend}},
      .welcome = welcome,
      .far_along = prepare,
  };
}

}  // namespace server
