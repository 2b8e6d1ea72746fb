// A horse of the breeding farm, as several replies tell it.
#pragma once
#include "server/replies.h"

namespace server {

void add_farm_horse(Record& reply, const World& world, const Horse& horse);  // its 58 fields
int farm_count(const World& world, const Player& player);                    // with the foals

Seconds time_to_grow(const World& world, const Horse& foal);  // until it may race
// A stallion that no player has bred may have any number of foals.
inline bool has_birth_limit(const Horse& horse) { return horse.female || horse.generation > 0; }

}  // namespace server
