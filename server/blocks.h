// Runs of fields that several replies hold. What they tell is worked out elsewhere.
#pragma once
#include "server/replies.h"
#include "server/tally.h"

namespace server {

void add_horse(Record& reply, const World& world, const Horse& horse);       // the 145 fields of a race horse
void add_age_counts(Record& reply, const World& world, const Horse& horse);  // in which it ran at 2, 3 and 4 years
std::string jockey_offers(const Horse& horse);                               // three digits each
void add_legend(Record& reply, const World& world, const Horse& horse);      // its 15 fields

void add_trainer(Record& reply, const World& world, Id trainer);  // id, social id, name
void add_wins(Record& reply, const Career& career);               // GI, GII, GIII
void add_places(Record& reply, const Career& career);             // first to fourth, lost
void add_results(Record& reply, const Career& career);            // international wins, then these two
void add_career(Record& reply, const Career& career);             // ten: races, four kinds of wins, four places, lost
void add_medal_career(Record& reply, const Career& career);       // nine: without fourth places, which count as lost
void add_medal_places(Record& reply, const Career& career);       // these without the races
void add_titles(Record& reply, const World& world, Id trainer);   // top trainer and horse: of a region, of the world
void add_foods(Record& reply, const Goods& goods, int kinds_told = 8);

void add_badges(Record& reply, const World& world, const Player& player);  // the ten of badges.h, in that order

void add_ranks(Record& reply, const World& world, const Player& player);     // how many, then pairs of event and rank
void add_standing(Record& reply, const World& world, const Player& player);  // in his region: 40 fields, or 2

}  // namespace server
