// The tour of the whole game: every scene, every popup and every panel, with the way to it. The tests of
// tests/tour_test.cpp, the monkey and the benchmark of the whole game all follow it; a new screen needs a row in
// tests/support/tour_stops.cpp.
//
//   player.log_in(server::far_along);
//   for (const Stop& stop : tour()) {
//     approach(player, stop);
//     stop.enter(player);
//     player.see(stop.name);
//     leave(player, stop);
//   }
#pragma once
#include <span>
#include <string_view>

#include "tests/support/player.h"

struct Stop {
  enum Open {
    to_all,
    to_far_along,  // it shows a horse, a group or a result of his
    once,          // the same, and to see it uses it up
  };

  std::string_view name;   // of a scene or a popup, as the program's tables have it; any other for a part of one
  std::string_view scene;  // in which it shows
  void (*way)(Player&);    // from that scene with nothing over it; to the scene itself, from home
  Open open = to_all;
  void (*way_out)(Player&) = nullptr;  // where it has no cross
  float fills_in = 0;                  // seconds from its opening until it shows all

  void enter(Player& player) const;
};

std::span<const Stop> tour();  // the stops of a scene follow each other
const Stop& stop_named(std::string_view name);

void approach(Player& player, const Stop& stop);  // to where its way begins
void leave(Player& player, const Stop& stop);     // closes all that lies over its scene

bool tap_cross(Player& player);  // the topmost; false when there is none

// As a player would, by crosses and back buttons. Both give up after so many taps.
bool close_all(Player& player, int taps = 10);
bool go_home(Player& player, int taps = 30);
bool can_leave(Player& player);  // without waiting for the next scene; at home, a tap opens the menu
