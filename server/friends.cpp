#include "server/friends.h"

#include <algorithm>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/records.h"
#include "server/replies.h"
#include "server/settle.h"

namespace server {
namespace {

constexpr std::size_t most_friends = 20;  // with those who ask to be

bool is_full(const Player& player) { return player.friends.size() + player.friend_requests.size() >= most_friends; }
bool holds(const std::vector<Id>& ids, Id id) { return std::ranges::count(ids, id) > 0; }

void add_friend(Record& reply, const World& world, Id id) {
  const Player one = trainer_of(world, id);
  add(reply, id, one.social_id, Encoded{one.name}, one.room, one.open_regions);
  add_results(reply, trainer_career(world, id));
  add_titles(reply, world, id);
}

Record list_friends(Request& request) {
  enum { a_friend = 1, a_request };
  const World& world = request.world;
  const Player& player = *request.player;
  Record reply = accepted(player.friends.size() + player.friend_requests.size());
  for (const Id id : player.friends) add_friend(reply.add(int(a_friend)), world, id);
  for (const Id id : player.friend_requests) {
    const Player one = trainer_of(world, id);
    const Career career = trainer_career(world, id);
    add(reply, int(a_request), id, one.room, one.social_id, Encoded{one.name}, career.international);
    add_wins(reply, career);
  }
  return reply;
}

bool has_asked(const World& world, Id asker, const Player& asked) {
  return holds(asked.friend_requests, asker) || std::ranges::any_of(world.dues, [&](const Due& due) {
           return due.errand == Errand::accept_friend && due.player == asker && due.computer == asked.id;
         });
}

Record ask_for_friendship(Request& request) {
  enum { nobody = 1, own_list_full, his_list_full, friends_already, asked_already, himself };
  World& world = request.world;
  const Player& player = *request.player;
  const Player asked = trainer_of(world, request.own.whole());
  if (asked.id == 0) return refused(nobody);
  if (asked.id == player.id) return refused(himself);
  if (holds(player.friends, asked.id)) return refused(friends_already).encoded(asked.name);
  if (has_asked(world, player.id, asked)) return refused(asked_already).encoded(asked.name);
  if (is_full(player)) return refused(own_list_full).add(most_friends);
  if (is_full(asked)) return refused(his_list_full);
  if (Player* const person = world.find(asked.id))
    person->friend_requests.push_back(player.id);
  else
    in_a_minute(world, {.errand = Errand::accept_friend, .player = player.id, .computer = asked.id});
  return accepted(Encoded{asked.name}, missions_moved);
}

Record accept_request(Request& request) {
  enum { nobody = 1, has_not_asked, his_list_full };
  World& world = request.world;
  const Player& player = *request.player;
  const Player asker = trainer_of(world, request.own.whole());
  if (asker.id == 0) return refused(nobody);
  const bool are_friends = holds(player.friends, asker.id);  // both had asked, and the other one has accepted first
  if (!are_friends && !holds(player.friend_requests, asker.id)) return refused(has_not_asked);
  if (!are_friends && is_full(asker) && !holds(asker.friend_requests, player.id)) return refused(his_list_full);
  befriend(world, player.id, asker.id);
  Record reply = accepted();
  add_friend(reply, world, asker.id);
  return reply;
}

Record remove_or_refuse(Request& request) {
  Player& player = *request.player;
  const Id id = request.own.whole();
  const bool is_request = request.own.num() == 1;
  std::erase(is_request ? player.friend_requests : player.friends, id);
  if (Player* const person = request.world.find(id); person && !is_request) std::erase(person->friends, player.id);
  return accepted(player.friends.size(), player.friend_requests.size());
}

void accept_friend(World& world, const Due& due) {
  const Player* const asker = world.find(due.player);
  if (asker && !is_full(*asker)) befriend(world, due.player, due.computer);
}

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
      .rows =
          {
              {"F01", group, "fvldupc", list_friends},
              {"F03", group, "fvldfupc.t", ask_for_friendship},
              {"F05", group, "vfldupc.t", accept_request},
              {"F06", group, "fvldupc..tf", remove_or_refuse},
          },
      .dues = {{Errand::accept_friend, accept_friend}},
      .welcome = welcome,
      .far_along = prepare,
  };
}

}  // namespace server
