#include "server/world.h"

#include <algorithm>
#include <utility>

#include "server/clock.h"
#include "server/luck.h"

namespace server {

Player& World::add_player() {
  const Id id = players.empty() ? first_person : players.rbegin()->first + 1;
  return players[id] = {.id = id, .password = draw_letters(10), .login_code = draw_letters(8), .joined = now};
}

const Player* World::find(Id id) const {
  const auto found = players.find(id);
  return found == players.end() ? nullptr : &found->second;
}

const Group* World::group_of(Id trainer) const {
  for (const auto& [id, group] : groups)
    for (const Member& member : group.members)
      if (member.id == trainer) return &group;
  return nullptr;
}

Player* World::find(Id id) { return const_cast<Player*>(std::as_const(*this).find(id)); }
Group* World::group_of(Id trainer) { return const_cast<Group*>(std::as_const(*this).group_of(trainer)); }

int World::position_of(Id trainer) const {
  const Group* const group = group_of(trainer);
  return group ? std::ranges::find(group->members, trainer, &Member::id)->position : 0;
}

bool is_open(const Player& player, int region) {
  return is_region(region) && player.open_regions.find(std::to_string(region)) != std::string::npos;
}

Holding& holding(Player& player) { return player.holdings.at(player.region); }
const Holding& holding(const Player& player) { return player.holdings.at(player.region); }

int buying_region(const Player& player) {
  return player.open_regions.empty() || is_open(player, player.region) ? player.region : player.open_regions[0] - '0';
}

void did(const World& world, Player& player, Deed deed, int times) {
  const std::int64_t season = count_at(world.now);
  if (std::exchange(player.season, season) != season) player.season_deeds.clear();
  player.deeds[deed] += times;
  player.season_deeds[deed] += times;
}

}  // namespace server
