#include "server/farm_record.h"

#include <algorithm>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/horse.h"

namespace server {

void add_farm_horse(Record& reply, const World& world, const Horse& horse) {
  const Kind& kind = kind_of(horse.kind);
  const Career career = horse_career(world, horse.id);
  const bool is_foal = horse.place == Place::foal;
  add(reply, horse.id, horse.region, Encoded{horse.name}, horse.age / year, sex_of(horse), growth_code);
  add(reply, lightest_good, heaviest_good, kind.shortest, kind.longest, horse.style);
  for (int skill = gates; skill <= fertility; ++skill) add(reply, horse.skills[skill]);
  for (int skill = gates; skill < longevity; ++skill) add(reply, skill_limit(skill) - 50);
  add(reply, horse.skill_points, skill_limit(gates), kind.coat, kind.mane, horse.kind, Encoded{kind.name});
  add(reply, is_foal ? 0 : horse.id, horse.stars, unused, horse.stars);
  add(reply, career.international, career.g1, career.g2, career.g3, g1_results(world, horse.id));
  add(reply, titles_of(world, horse.id, top_horse), titles_of(world, horse.id, world_top_horse), "", "");
  add(reply, horse.born, horse.births, has_birth_limit(horse) ? horse.birth_limit : 0, horse.generation);
  add(reply, is_foal ? time_to_grow(world, horse) : 0, horse.unseen);
}

Seconds time_to_grow(const World& world, const Horse& foal) {
  return std::max<Seconds>(foal.birth + (world.contrary ? 3 * day : day) - world.now, 0);
}

int farm_count(const World& world, const Player& player) {
  return player.farm_places - free_places(world, player, Place::farm, player.region);
}

}  // namespace server
