// The breeding farm, for tests and benchmarks.
#pragma once
#include "net/pump.h"
#include "server/far_along.h"
#include "tests/support/player.h"

// Rex and Bella, who have the same sire, and their foal Pip, six and a half hours short of racing age
inline void family(server::World& world, server::Player& player) {
  using server::Place;
  const server::Id patriarch = horse_for(world, player, Place::gone, "Patriarch", {.kind = 1, .born = 2}).id;
  server::Horse& sire = horse_for(world, player, Place::farm, "Rex", {.kind = 2, .stars = 5, .born = 2});
  server::Horse& mare = horse_for(world, player, Place::farm, "Bella", {.kind = 6, .stars = 4, .born = 1});
  server::Horse& foal = horse_for(world, player, Place::foal, "Pip", {.kind = 1, .stars = 4, .born = 1});
  sire.father = mare.father = patriarch;
  sire.generation = 1;
  sire.skills[server::burst] = 50;
  foal.father = sire.id;
  foal.mother = mare.id;
  foal.generation = 2;
  foal.birth = world.now - 35 * server::hour / 2;
}

inline void visit_farm(Player& player, const Prepare& prepare = family, Player::Language language = Player::english) {
  player.log_in_at("Gift", prepare, language);
  NetProcessF::start_request("C03");
  player.arrive("Breed");
}

inline void show_both_parents(Player& player) {
  player.tap_picture("icon_horse_stand_male");
  player.tap_picture("icon_horse_stand_female");
}
