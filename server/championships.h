// The championships, each one count long. All are one tally over the count's races that have started, filtered and
// sorted: a row of the table says who competes, in which races and for what.
#pragma once
#include <span>

#include "server/tally.h"

namespace server {

struct Championship {
  enum Who { trainers, horses, groups };
  enum Among { all, newcomers, seasoned, geldings, breeders, kings };  // computer trainers are newcomers and seasoned
  enum Races { regional, distance_group, open_g1, international, medal, bets };
  enum Score { points, wins, g1_wins, winnings, best_winnings };  // wins: those in GI first; winnings: less the stakes
  int event, category;
  Who who;
  Among among;
  Races races;
  Score score;
  bool is_worldwide() const { return who == groups || (races != regional && races != bets); }
};
extern const std::span<const Championship> championships;
const Championship* championship(int event);                         // null for a number that is none
int distance_group_of(const Championship& one, std::int64_t count);  // 1 short, 2 middle, 3 long; 0: any distance

// Events whose winners bear a title
constexpr int top_trainer = 5, top_horse = 8, world_top_trainer = 22, world_top_horse = 19;
constexpr int g1_champion = 4, medal_champion = 9, best_race_horse = 10, best_breeding_horse = 13;
constexpr int group_g1_champion = 6, top_group = 7;
constexpr Goods championship_prizes[] = {{.coin = 10}, {.coin = 5}, {.coin = 2}};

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
// The same by the points of a region's season, in which all compete
std::vector<Standing> season_standings(const World& world, Championship::Who who, int region, std::int64_t count);
int rank_in(const World& world, const Championship& one, const Player& player);  // now: his best, 0 for none

// A horse's collected races that count for an event now, five characters each: class, place and points.
std::string results_for(const World& world, int event, const Horse& horse);
std::string king_results(const World& world, const Horse& horse);  // these behind an "R"; "" if it is not entered

void award_championships(World& world, std::int64_t count);  // for settle()

}  // namespace server
