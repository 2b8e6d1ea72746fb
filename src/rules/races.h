// How screens describe a race, and which races' weather the player has revealed.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "core/date.h"

namespace PubF {

void AddShowWeather(int lTempRegion, std::int64_t lRacCount, int lRacNo);
bool CheckShowWeather(int lTempRegion, std::int64_t lRacCount, int lRacNo);

bool CheckRacePrizeX2(int lRacNo, Time lRaceStartTime);  // the prize of this race is doubled

std::string getRaceCondition(std::string_view lCondition, int lType);  // 1 wins, 2 sex, 3 age: a short text, or ""
int getDistanceNo(int lDistance);                                      // 1 to 7, from sprints to long races
int getClothColor(int lInt, int lClass, int lSeries);                  // of the saddle cloth, 0 to 2
int getSeriesColour(std::string_view lSeries);

}  // namespace PubF
