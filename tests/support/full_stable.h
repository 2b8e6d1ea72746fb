// Stables for the tests and benchmarks of the home screen.
#pragma once
#include <string>

#include "server/far_along.h"

// All 20 stalls are taken, by "Horse 1" to "Horse 20".
inline void full_stable(server::World& world, server::Player& player) {
  server::holding(player).stalls = server::most_stalls;
  for (int stall = 1; stall <= server::most_stalls; ++stall)
    server::horse_for(world, player, server::Place::stable, "Horse " + std::to_string(stall));
}
