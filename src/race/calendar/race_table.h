// Fills the races of state/race_table.h from the built-in tables.
#pragma once
#include <cstdint>
#include <string>

namespace RaceF {

void start_clock();                 // the race clock first tells the time a whole second later
void getRaceList(int lTempRegion);  // one region's races, with their names in the player's language
void getRaceIntList();              // the international races

// The number of the international race that this race count runs in this slot, 0 for slots below 61. It also enters
// that race into the player's region: ask before you read its row.
int enter_international_race(std::int64_t lRacCount, int lRacNo);

std::string getRaceSkill(int lTempRegion, int lRacNo);  // the skills that the race asks for, a character each
std::string getClassStr(int lClass, int lInt);

}  // namespace RaceF
