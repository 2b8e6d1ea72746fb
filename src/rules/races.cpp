#include "rules/races.h"

#include "core/text.h"
#include "state/events.h"
#include "state/frame.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "text/messages.h"

namespace PubF {

void AddShowWeather(int lTempRegion, std::int64_t lRacCount, int lRacNo) {
  for (int row = gShowWeather.size() - 1; row >= 0; --row)
    if (gShowWeather_RacCount[row] < RaceF::gRAICount) gShowWeather.erase(row);
  const int row = gShowWeather.add();
  gShowWeather_Region[row] = lTempRegion;
  gShowWeather_RacCount[row] = lRacCount;
  gShowWeather_RacNo[row] = lRacNo;
}

bool CheckShowWeather(int lTempRegion, std::int64_t lRacCount, int lRacNo) {
  for (int row = 0; row < gShowWeather.size(); ++row)
    if (gShowWeather_Region[row] == lTempRegion && gShowWeather_RacCount[row] == lRacCount &&
        gShowWeather_RacNo[row] == lRacNo)
      return true;
  return false;
}

bool CheckRacePrizeX2(int lRacNo, Time lRaceStartTime) {
  const auto start = DateToStr(lRaceStartTime);
  return gEVE_DoublePrize == 1 && StrCompare(gEVE_DoublePrize_StartDate, start) < 0 &&
         StrCompare(gEVE_DoublePrize_EndDate, start) > 0 &&
         gEVE_DoublePrize_Gift.find("," + CStr(lRacNo) + ",") != std::string::npos;
}

std::string getRaceCondition(std::string_view lCondition, int lType) {
  struct Condition {
    int type;
    std::string_view code;
  };
  // In the order of the messages that name them.
  constexpr Condition conditions[] = {{3, "A2/"}, {3, "A2+/"}, {3, "A3/"}, {3, "A3+/"}, {3, "A4/"}, {3, "A4+/"},
                                      {2, "M/"},  {2, "F/"},   {1, "W1/"}, {1, "W2/"},  {1, "G1/"}};
  int number = 0;
  for (const auto& [type, code] : conditions) {
    ++number;
    if (type == lType && lCondition.find(code) != std::string_view::npos)
      return TxtF::getMsg("Register_ShortCondition" + CStr(number)).value_or("");
  }
  return "";
}

int getDistanceNo(int lDistance) {
  switch (lDistance) {
    case 1200: return 2;
    case 1400: return 3;
    case 1600:
    case 1650: return 4;
    case 1700:
    case 1800: return 5;
    case 2000: return 6;
    case 2200:
    case 2400: return 7;
    default: return 1;
  }
}

int getClothColor(int lInt, int lClass, int lSeries) {
  if (lInt == 1) return 1;
  return lSeries > 0 || lClass == RaceClass::g1 ? 2 : 0;
}

int getSeriesColour(std::string_view lSeries) {
  if (lSeries == "4") return 3;
  if (lSeries == "5") return 4;
  return lSeries == "6" || lSeries == "8" ? 2 : 1;
}

}  // namespace PubF
