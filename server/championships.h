// The championships, each one count long. All are one tally over the count's races that have started, filtered and
// sorted. A row of the table is the whole rule of one: who competes, in which races, and for what. The client's help
// pages and its table of points tell the same; tests/server_contests_test.cpp holds them against each other.
#pragma once
#include <array>
#include <span>

#include "server/tally.h"

namespace server {

struct Championship {
  enum Category { newbies = 1, season, g1, betting, worldwide, syndicates };  // the last two know no regions
  enum Who { trainers, horses, groups };
  enum Among { all, newcomers, seasoned, racehorses, breeders, kings };  // computer trainers are newcomers and seasoned
  enum Races { regional, international, regional_and_international, medal, bets };
  enum Score { points, wins, g1_wins, winnings, best_winnings };  // wins: those in GI first; winnings: less the stakes
  int event;
  Category category;
  Who who;
  Among among;
  Races races;
  Score score;
  struct Limits {
    int races = 0;             // of a horse: the first so many
    int horses_a_trainer = 0;  // his best
    int wins = 0;              // it takes so many to be ranked
    bool new_horses = false;   // that have come to the stable in this count
    bool distance = false;     // horses for the distance whose turn it is
    bool position = false;     // leaders and deputies of a group count double
  } limits{};
  bool is_worldwide() const { return category >= worldwide; }
};
extern const std::span<const Championship> championships;
const Championship* championship(int event);  // null for a number that is none
struct Period {
  Seconds start, end;  // from now: the client wants to be told of a start in the past
};
Period championship_period(const World& world);  // the count; a contrary server begins half an hour later
int distance_group_of(const Championship& one, std::int64_t count);  // 1 short, 2 middle, 3 long; 0: any distance

// What a place earns in it, if the race counts
int score_of(const Championship& one, const Terms& terms, int place, bool for_region);

// Events whose winners bear a title
constexpr int top_trainer = 5, top_horse = 8, world_top_trainer = 22, world_top_horse = 19;
constexpr int g1_champion = 4, medal_champion = 9, best_race_horse = 10, best_breeding_horse = 13;
constexpr int group_g1_champion = 6, top_group = 7;
std::array<Goods, 3> prizes_of(const Championship& one);  // of the first three

struct Standing {
  Id id = 0;     // of the trainer, horse or group
  Id owner = 0;  // the trainer; 0 for a group
  std::int64_t score = 0;
  Career career{};  // in the races that count
  int winning_bets = 0;
  struct BestBet {
    int pool = 0;  // 1 win to 7 tierce
    std::int64_t stake = 0, won = 0;
    Seconds time = 0;
  } best_bet{};
};
// The best first, and only those who have scored.
std::vector<Standing> standings(const World& world, const Championship& one, int region, std::int64_t count);
// Of a past one: who bears its title. Groups may have changed their members since. Without an id: nobody.
Standing winner_of(const World& world, const Championship& one, int region, std::int64_t count);
// Like standings() by the points of a region's season, in which all compete
std::vector<Standing> season_standings(const World& world, Championship::Who who, int region, std::int64_t count);
int rank_in(const World& world, const Championship& one, const Player& player);  // now: his best, 0 for none

// A horse's collected races that count for an event now, five characters each: class, place and points. "0" if it
// takes part without one.
std::string results_for(const World& world, int event, const Horse& horse);
std::string king_results(const World& world, const Horse& horse);  // these behind an "R"; "" if it is not entered

int king_entries(const World& world, const Player& player);
int king_entry_price(const World& world, const Player& player);  // in coin

int titles_of(const World& world, Id winner_or_owner, int event, int region = all_regions);
void award_championships(World& world, std::int64_t count);  // for settle()

}  // namespace server
