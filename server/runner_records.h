// A runner as cards and starts tell it. Until the race has started, its place and margin are 0.
//
//   const Field field(world, race);
//   for (const Runner& runner : race.runners) add_card_runner(reply, field, runner);
#pragma once
#include "server/race.h"
#include "server/replies.h"
#include "server/silks.h"

namespace server {

// What is told of a runner beside the others
struct Field {
  Field(const World& in, const Race& of);
  const World& world;
  const Race& race;
  std::vector<Silks> silks;  // by their numbers, from 0: everybody can be told from everybody else
  std::vector<int> tips;     // 1 for the favourite: the tipster goes by the odds that the card shows
};

void add_card_runner(Record& reply, const Field& field, const Runner& runner);               // 96 fields
void add_medal_runner(Record& reply, const Field& field, const Runner& runner);              // 57
void add_finish(Record& reply, const World& world, const Race& race, const Runner& runner);  // 12

}  // namespace server
