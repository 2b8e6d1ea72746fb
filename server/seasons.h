// What the computer's trainers and horses have won. A rate and a first season tell what they had achieved before the
// world's records begin; from then on it is the sum of their races, as it is for people.
#pragma once
#include "server/career.h"
#include "server/world.h"

namespace server {

constexpr int counts_before = 5;  // the first player finds the records of so many

int seasons_before(const World& world, Id trainer);  // the records begin
Career career_of_computer(const World& world, Id trainer_or_horse);
Career career_in(const World& world, Id trainer_or_horse, std::int64_t count);
Career career_since(const World& world, Id trainer_or_horse, std::int64_t count);  // from that count on
void forget_seasons();  // for him who adds races to the past: what has been added up is remembered

}  // namespace server
