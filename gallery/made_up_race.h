// A race without a server, for the gallery, tests and benchmarks. The same seed gives the same race anywhere.
//
//   show_race({.land = 4, .distance = 2400, .runners = 18});  // from the next frame on
#pragma once
#include <array>

#include "race/calendar/courses.h"

struct MadeUpRace {
  int land, distance, runners = 14;
  int bends = -1;  // -1: as many as the course has over that distance
  bool spurts = false;
  int weather = 1;  // 1 sunny to 4 heavy rain
  int race_class = 7;
  bool international = false;
};

// The race card, with its result. A third of the runners have an owner, whose id is 1000 + the runner's number.
void fill_card(const MadeUpRace& race, unsigned seed);
// Fills the card and sets the race up. False when it is refused.
bool start_race(const MadeUpRace& race, unsigned seed);
// The same, and its scene loads. The shared pictures must be there.
bool show_race(const MadeUpRace& race, unsigned seed = 1);

inline constexpr std::array<const char*, land_count> land_names =
    std::to_array<const char*>({"Sha Tin", "Happy Valley", "Sha Tin dirt", "Tokyo", "Tokyo dirt", "Rosehill",
                                "Churchill", "Churchill dirt", "Longchamp", "Meydan", "Meydan dirt", "Flemington",
                                "Ascot", "Newmarket", "Newmarket July", "Nakayama", "Nakayama dirt"});
