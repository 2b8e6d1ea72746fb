// Stakes as text, as they go to the server and into the device's store. Runners and amounts have two digits.
//
// A pool takes the shortest of three forms:
//   "F04"        4 on every selection
//   "B010302"    a list: 2 on the pair (1, 3)
//   "N03NN10N"   each selection in turn, "N" for none
// A line of tierce or trio is "0204-0106/2/~": bankers, legs, unit.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "rules/bet_selections.h"

namespace RaceCardF {

std::string BetArrayToStr(const Stakes& stakes, Pool pool, int lNoofRacingHorse);
// Writes only the selections that the text names.
void BetStrToArray(Stakes& stakes, Pool pool, std::string_view lStr, int lNoofRacingHorse);

std::string BetTStr(const BetLine& line);  // with its unit, without the "~"
std::vector<BetLine> read_bet_lines(std::string_view list);

bool CheckTValid(const BetLine& line);
std::int64_t CalTotalBetT(Pool pool, const BetLine& line);  // its cost, -1 if it is not valid
// The units that a list of lines has on this finish. A line holds a finish at most once, in tierce as in trio.
int CalTotalPayBetT(int lNoofRacingHorse, std::string_view lTStr, FirstThree finish);

}  // namespace RaceCardF
