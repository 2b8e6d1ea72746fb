// Kept for each race that the player has seen or run in: which server ran it, what the player's own horse did, and
// whether it ran against the region.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace SaveDataF {

int getRaceServerNo(int lRegion, std::int64_t lRacCount, int lRacNo);                   // 0 for none
void SaveRaceServerNo(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo);  // the first one stays
std::string getRaceServerStr(int lRegion, std::int64_t lRacCount);

// A result is a record: place, horse, its name, players in the race. lResultStr holds those of a whole race count.
std::string getRaceResult(int lRacNo, std::string_view lResultStr);
void SaveRaceResult(int lRegion, std::int64_t lRacCount, int lRacNo, std::string_view lResult);  // the first one stays
std::string getRaceResultStr(int lRegion, std::int64_t lRacCount);

void save_region_race(int region, std::int64_t race_count, int race);  // of his choice, which doubles its points

void getCurRaceResult(int lRegion, std::int64_t lRacCount);  // counts up PubF::gCurUser... and its races

void DeleteOldRaceServerNo();
void DeleteOldRaceResult();

}  // namespace SaveDataF
