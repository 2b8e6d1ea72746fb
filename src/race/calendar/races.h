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

// What a race costs and pays, and who may run
struct Terms {
  int race_class;
  bool international, local;
  int action_points;
  int fee;                  // credits; for an international race coin
  int credits[3], coin[3];  // the prizes
  int series;
  std::string_view condition;
  int weight, runners;
};

// The dearest races of a region are the local ones.
constexpr Terms terms_of(const Race& race) {
  const int fee = race.fee, action_points = fee >= 50 ? fee / 10 : fee == 15 ? 3 : 2;
  return {race.race_class, false,          fee >= 100,  action_points, fee, {10 * fee, 2 * fee, fee}, {},
          race.series,     race.condition, race.weight, race.runners};
}

constexpr Terms terms_of(const InternationalRace& race) {
  return {8, true, false, 0, 3, {2000, 500, 200}, {50, 20, 10}, 0, "W2/", 126, race.runners};
}

}  // namespace calendar
