// The computer's trainers and their horses, who fill every race and every list. They follow from the seed, and only
// their groups are kept.
#pragma once
#include "server/world.h"

namespace server {

constexpr int trainers_a_region = 20, computer_trainers = regions * trainers_a_region;
constexpr bool is_computer(Id id) { return id >= first_computer && id < first_computer + computer_trainers; }
constexpr Id computer_id(int region, int index) { return first_computer + (region - 1) * trainers_a_region + index; }
std::vector<Id> computers_of(int region);  // or of all_regions

// Of a person or a computer trainer alike. Who is neither has id 0 and no name.
Player trainer_of(const World& world, Id id);
std::string name_of(const World& world, Id trainer);
Horse horse_of(const World& world, Id id);

// Each has six horses: for GIII, for GII, and for GI a colt and a filly of three and of four years.
constexpr Id first_computer_horse = 2000000000;
constexpr Id computer_horse_id(Id trainer, int which) {
  return first_computer_horse + (trainer - first_computer) * 6 + which;
}

// As much of such a horse as decides a race: a tally runs thousands of them.
struct Build {
  int kind, stars, bars, skills, gear, style, born;
};
Build build_of(const World& world, Id computer_horse);

World new_world(std::uint64_t seed);  // with the computer trainers in their groups

}  // namespace server
