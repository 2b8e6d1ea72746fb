// Runs of fields that several replies hold.
#pragma once
#include <optional>

#include "server/replies.h"
#include "server/tally.h"

namespace server {

Horse* named_horse(Request& request);  // of his stable, by the request's first field; null when it is not there
std::optional<Record> refusal_to_give(const World& world, const Player& player, Id to);  // a horse or a foal

void add_horse(Record& reply, const World& world, const Horse& horse);       // the 145 fields of a race horse
void add_age_counts(Record& reply, const World& world, const Horse& horse);  // in which it ran at 2, 3 and 4 years
std::string jockey_offers(const Horse& horse);                               // three digits each
std::string season_wins(const World& world, Id horse);  // international, GI, GII and GIII: two digits each
std::string g1_results(const World& world, Id horse);   // those of horse_results in GI and international races
void add_legend(Record& reply, const World& world, const Horse& horse);  // its 15 fields
Career season_of(const World& world, const Choice& chosen);

void add_career(Record& reply, const Career& career);            // ten: races, four kinds of wins, four places, lost
void add_medal_career(Record& reply, const Career& career);      // nine: without fourth places, which count as lost
void add_titles(Record& reply, const World& world, Id trainer);  // top trainer and horse: of a region, of the world
void add_foods(Record& reply, const Goods& goods, int kinds_told = 8);

Seconds wait_for_package(const World& world, const Player& player, int package);  // until it can be had again
std::string packages_bought_once(const Player& player);                           // their ids, each between two "~"

struct Badges {
  int group_actions, group_messages, friend_requests, foals, gifts;
  int system_mails, personal_mails, group_mails, missions, packages;
};
Badges badges_of(const World& world, const Player& player);
void add_badges(Record& reply, const World& world, const Player& player);  // these ten, in this order
std::size_t full_boards(const World& world, Id player);                    // of the full win, in all regions
int unseen_at_ranch(const World& world, const Player& player);
int seen_at_ranch(const World& world, const Player& player);  // the client adds the two
// Of this count's five: 1 he may buy it, 0 he has. Empty until he has bought ten horses at once.
std::string special_offers(const World& world, const Player& player);

void add_ranks(Record& reply, const World& world, const Player& player);     // how many, then pairs of event and rank
void add_standing(Record& reply, const World& world, const Player& player);  // in his region: 40 fields, or 2
int king_entries(const World& world, const Player& player);
int king_entry_price(const World& world, const Player& player);  // in coin

std::string open_medal_races(const World& world);  // their numbers, each between two "~"

}  // namespace server
