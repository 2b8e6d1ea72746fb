// The race clock: which race is next, and what a horse of the player is doing. A race is a race count and a slot.
#pragma once
#include <cstdint>

#include "core/date.h"

namespace RaceF {

void getCurRaceInfo();                                 // reads the clock, at most once a second
Time getDateTimeFromRacCount(std::int64_t lRacCount);  // its start, or that of the next race if it has begun

bool CheckRegisterStop(std::int64_t lRacCount, int lRacNo);  // entries are closed
bool CheckRegisterINTStop(std::int64_t lRacCount, int lRacNo);
int CheckisRacing(int lHorseNo);  // 0 no, 1 it is racing, 2 it is about to
void CheckNearRegisterRacNo();    // finds the player's nearest entry

// The player's first horse that is entered in this race, 0 for none
int CheckUserRegister(std::int64_t lRacCount, int lRacNo);
int CheckUserRegisterINT(std::int64_t lRacCount, int lRacNo);

// Counts up the player's results and marks his bets, of this race count and the two before it.
void load_recent_results();

}  // namespace RaceF
