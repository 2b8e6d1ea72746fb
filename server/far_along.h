// A player who has been at it for a while, so that every screen has something to show. His races are really run, in
// the counts before this one; each feature adds the rest (Feature::far_along).
//
// In stall 1 stands his champion, with ten wins or more, five of them GI; the horse in stall 2 has a race to collect,
// the one in stall 3 a race ahead, and the one in stall 4 has never run. Stall 5 is free.
#pragma once
#include "server/horse.h"
#include "server/world.h"

namespace server {

void far_along(World& world, Player& player);  // one who has just signed up

// For the features' shares and for tests. They throw when there is no such horse, or no room for it.
Horse& stabled(World& world, const Player& player, int stall);
Horse& horse_for(World& world, const Player& player, Place place, const std::string& name, const Wish& wish = {});
void give_a_great_past(World& world, Horse& horse);  // five GI wins of long ago, and three titles

}  // namespace server
