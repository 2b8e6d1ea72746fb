// Happy Valley (land 2): a tight lap of six bends that rises and falls. Its lengths are given, not measured.
#pragma once
#include "race/calendar/courses.h"

namespace six_bends {

inline constexpr int land = ::land::happy_valley;

struct Part {
  float length;  // cm; 0: it leads from the start to the next part
  int centre;
};
extern const Part parts[14];  // from 1

void prepare();  // for the race's distance
float last_bend();
float home_straight();

}  // namespace six_bends

namespace RunF {
int CheckisRound_HV(float lHor);      // the bend there, 1 to 6; 0 on a straight
float CalHVActualUpDown(float lHor);  // height of the course, metres
}  // namespace RunF
