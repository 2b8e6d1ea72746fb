// What is counted from the collected Runs: careers, seasons, friendship, series and the full-win board.
#pragma once
#include <functional>

#include "server/career.h"
#include "server/world.h"

namespace server {

// Of the collected runs that are chosen. Medal races count only towards a career of their own.
using Choice = std::function<bool(const Run&)>;
Career career_of(const World& world, const Choice& chosen);
Career medal_career_of(const World& world, const Choice& chosen);

// These two also know the computer's.
Career trainer_career(const World& world, Id trainer, int region = all_regions);
Career horse_career(const World& world, Id horse);

Career season_of(const World& world, const Choice& chosen);

int champion_level(const World& world, Id player);                      // 0 for a newcomer, 1 from ten wins on
int friendship(const World& world, Id player, int region, int jockey);  // in percent

// The trainers who have raced, the best career first
std::vector<Id> trainers_by_career(const World& world, int region);
int career_rank(const World& world, Id trainer, int region);  // 0: he has not raced

// Texts in the forms that the client reads
std::string three_digits(int number);                                   // 0 to 999
char place_code(int place);                                             // 1 to 9, A to K
std::string season_results(const World& world, Id player, int region);  // a place for each slot, Z for none
std::string horse_results(const World& world, Id horse);                // eight characters a race, newest first
std::string slots_won(const World& world, Id player, int region);       // the full-win board: two digits each
std::size_t full_boards(const World& world, Id player);                 // of these, in all regions
std::string season_wins(const World& world, Id horse);  // international, GI, GII and GIII: two digits each
std::string g1_results(const World& world, Id horse);   // those of horse_results in GI and international races
std::string series_won(const World& world, const Choice& chosen);  // a digit each
bool fills_board(const Run& run);                                  // it is a win that the full-win board counts
bool wins_series(const World& world, const Run& run);              // this is one of three wins that make one

}  // namespace server
