// Runs of fields that several replies hold.
#pragma once
#include "server/replies.h"
#include "server/tally.h"

namespace server {

void add_horse(Record& reply, const World& world, const Horse& horse);  // the 145 fields of a race horse
std::string jockey_offers(const Horse& horse);                          // three digits each
std::string season_wins(const World& world, Id horse);  // international, GI, GII and GIII: two digits each
Career season_of(const World& world, const Choice& chosen);

void add_career(Record& reply, const Career& career);        // ten: races, four kinds of wins, four places, lost
void add_medal_career(Record& reply, const Career& career);  // nine: without fourth places, which count as lost
void add_foods(Record& reply, const Goods& goods, int kinds_told = 8);

struct Badges {
  int group_actions, group_messages, friend_requests, foals, gifts;
  int system_mails, personal_mails, group_mails, missions, packages;
};
Badges badges_of(const World& world, const Player& player);
void add_badges(Record& reply, const World& world, const Player& player);  // these ten, in this order
std::size_t full_boards(const World& world, Id player);                    // of the full win, in all regions
int unseen_at_ranch(const World& world, const Player& player);

void add_ranks(Record& reply, const World& world, const Player& player);     // how many, then pairs of event and rank
void add_standing(Record& reply, const World& world, const Player& player);  // in his region: 40 fields, or 2
int king_entry_price(const World& world, const Player& player);              // in coin

std::string open_medal_races(const World& world);  // their numbers, each between two "~"

}  // namespace server
