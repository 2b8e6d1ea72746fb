/*
 * Turns times and margins into display text and moves a value one step nearer its target; nothing
 * is kept between calls, so the caller holds the value and its starting gap.
 */
#include "race/sim/race_texts.h"

#include <algorithm>
#include <cmath>

#include "core/text.h"
#include "text/labels.h"

namespace RunF {

std::string DispRacTime(std::int64_t lTime, int lRoundUp) {
  if (lTime < 1) return "";
  const std::int64_t minutes = lTime / 60000, seconds = lTime / 1000 % 60;
  const auto digits = static_cast<std::size_t>(std::clamp(lRoundUp, 0, 3));
  const std::string time = minutes ? PubF::CStr(minutes) + ":" + two_digits(seconds) : PubF::CStr(seconds);
  // The added 1000 keeps leading zeros: 62050 ms leaves 50, then 1050, and two digits give
  // "1:02.05". Further digits are cut, not rounded.
  return time + "." + PubF::CStr(1000 + lTime % 1000).substr(1, digits);
}

std::string getWinDistance(float lWinDistance) {
  using namespace TxtF;
  struct Row {
    float from, to;
    const Label& text;
  };
  const Row rows[] = {{0, 0, WinDistance_Level},      {1, 5, WinDistance_Nose},       {5, 29, WinDistance_ShortHead},
                      {29, 50, WinDistance_Head},     {50, 110, WinDistance_Neck},    {110, 140, WinDistance_1Over4},
                      {140, 220, WinDistance_1Over2}, {220, 320, WinDistance_3Over4}, {320, 430, WinDistance_1Body},
                      {9999, 9999, WinDistance_Nil}};
  // The first match wins, so a shared border goes to the shorter margin: 29 is still a short head.
  for (const Row& row : rows)
    if (row.from <= lWinDistance && lWinDistance <= row.to) return row.text;
  if (!(lWinDistance > 430 && lWinDistance <= 9900)) return WinDistance_Lost;
  const float lengths = std::floor(lWinDistance / 430), rest = std::fmod(lWinDistance, 430.f);
  // 1000 cm is two lengths and 140, so "2-1/4"; 800 leaves 370, over three quarters, and counts as
  // 2.
  const std::string quarters = rest <= 140 ? "-1/4" : rest <= 220 ? "-1/2" : rest <= 320 ? "-3/4" : "";
  return PubF::CStr(quarters.empty() ? lengths + 1 : lengths) + quarters + WinDistance_Body;
}

float CalFlagBySecond(float lOld, float lNew, float /*lSecond*/) { return std::abs(lOld - lNew); }

float CalNewCur(float lNew, float lCur, float lFlag, float lSecond, float lTimeElapsed) {
  if (lSecond == 0) return lNew;
  // A gap of 60 with lSecond 1 closes by 1 in 50 ms.
  const float step = lFlag * lTimeElapsed * 0.001f / (lSecond * 3);
  return lCur < lNew ? std::min(lCur + step, lNew) : std::max(lCur - step, lNew);
}

}  // namespace RunF
