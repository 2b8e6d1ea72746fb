// Times and margins as the player reads them, and how cameras glide.
#pragma once
#include <cstdint>
#include <string>

namespace RunF {

std::string DispRacTime(std::int64_t lTime, int lRoundUp);  // ms as "1:02.35", with so many digits; "" for no time
std::string getWinDistance(float lWinDistance);             // cm as "Neck", "2-1/4 body"

// A value glides to its target in three times lSecond; lFlag is how far it was when it set out.
float CalFlagBySecond(float lOld, float lNew, float lSecond);
float CalNewCur(float lNew, float lCur, float lFlag, float lSecond, float lTimeElapsed);

}  // namespace RunF
