// The races that the calendar repeats every four hours.
#pragma once
#include <string_view>

#include "race/calendar/courses.h"

namespace calendar {

struct Race {
  int slot;
  Course course;
  int distance;
  int race_class;  // 8 GI, 7 GII, 6 GIII
  int fee;         // to enter, in credits; it decides the prizes and the action points too
  int weight;      // carried by all, in pounds; 0: by class
  int runners;     // at most
  int series;      // 1 to 5, 0 for none
  std::string_view condition;
  Wording name;
};
extern const Race races[6][60];
extern const int repeated[6][4];

struct InternationalRace {
  int number;
  int region;  // whose race it is; 7 is Dubai
  Course course;
  int distance;
  int runners;
  Wording name;
};
extern const InternationalRace international_races[35];

}  // namespace calendar
