// A runner as cards and starts tell it. Until the race has started, its place and margin are 0.
#pragma once
#include "server/race.h"
#include "server/replies.h"

namespace server {

void add_card_runner(Record& reply, const World& world, const Race& race, const Runner& runner);   // 96 fields
void add_medal_runner(Record& reply, const World& world, const Race& race, const Runner& runner);  // 57
void add_finish(Record& reply, const World& world, const Race& race, const Runner& runner);        // 12

}  // namespace server
