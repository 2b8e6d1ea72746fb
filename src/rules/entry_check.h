// Whether the selected horse may run in a race of the player's region, and why not. The server refuses with the same
// rule numbers.
#pragma once
#include <cstdint>
#include <string>

namespace HorseListF {

struct Verdict {
  enum Result {
    nothing = -1,  // no horse is selected, or it is entered elsewhere
    recommended,
    warned,
    refused,
    entered,
    other_entered,  // another of the player's horses runs in this race
    closed,         // its entries, whatever the horse
  };
  Result result = nothing;
  int rule = 0;    // chooses the message
  int horse = 0;   // a row of gHOR: the one that is entered, or else the selected one
  int jockey = 0;  // of the entry
  int distance = 0;
  bool international = false;

  bool is_taken() const { return result == entered || result == other_entered; }
  std::string label() const;    // for the race's row: a word, or the name of the horse that is entered
  std::string message() const;  // for a box; "" when there is nothing to explain
};

Verdict getRegisterMsg(std::int64_t lRacCount, int lRacNo);
Verdict getINTRegisterMsg(std::int64_t lRacCount, int lRacNo);

int CalRegisterINTCoin();  // what an entry for an international race costs now

// Medal races
int CheckGoldRegisterClass(int lHORNo);  // g1: it runs in GI races only; g2: in the others only
bool fits_medal_race(int row, int race_class);
int getGoldChampRegisterHorse(std::int64_t lTempFCR_No);  // how many of the player's horses are entered

}  // namespace HorseListF
