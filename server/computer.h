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
Horse horse_of(const World& world, Id id, std::int64_t count);  // the computer's grow older from count to count

// Each has a colt and a filly for GIII, GII and GI. New ones come with each crop, once a day; they race for four days,
// at two to five years.
constexpr int counts_a_crop = 6, crops_racing = 4;
struct Sought {
  int grade = 0;  // 0 for GIII, 1 for GII, 2 for GI
  bool female = false;
  int age = 3;  // in this count
};
constexpr int youngest = 2, youngest_in_g1 = 3, oldest = youngest + crops_racing - 1;
constexpr Id first_computer_horse = 2000000000;
constexpr bool is_computer_horse(Id id) { return id >= first_computer_horse; }
Id computer_horse_id(Id trainer, const Sought& sought, std::int64_t count);
std::string name_of_horse(const World& world, Id computer_horse);
std::int64_t first_count_of(Id computer_horse);  // in which it races
int region_of(Id computer);                      // a trainer or a horse

// As much of such a horse as decides a race: a tally runs thousands of them.
struct Build {
  int kind, stars, bars, skills, gear, style, born;
};
Build build_of(const World& world, Id computer_horse);

World new_world(std::uint64_t seed);  // with the computer trainers in their groups

}  // namespace server
