// The racecourses: what each is called, and what can be run there.
#pragma once
#include "text/wording.h"

namespace calendar {

enum Course {
  ShaTin,
  ShaTinDirt,
  HappyValley,
  Rosehill,
  Randwick,
  Flemington,
  Caulfield,
  Tokyo,
  TokyoDirt,
  Kawasaki,
  Chukyo,
  ChukyoDirt,
  Nakayama,
  NakayamaDirt,
  Hanshin,
  Kyoto,
  Ascot,
  York,
  YorkStraight,
  Epsom,
  Sandown,
  Newmarket,
  NewmarketInner,
  Goodwood,
  Newbury,
  SantaAnita,
  SantaAnitaDirt,
  Churchill,
  ChurchillDirt,
  Longchamp,
  Meydan,
  MeydanDirt
};

struct CourseRow {
  Course course;
  int land;   // the course of the racecourse scenes that stands for it
  int slope;  // 0 to 2
  Wording name;
};
extern const CourseRow courses[32];

struct Route {
  int distance;
  int bends;  // 0: straight
};

struct Land {
  int ground;  // 1 turf, 2 dirt
  int turn;    // 1 clockwise, 2 counter-clockwise
  Route routes[10];
};
extern const Land lands[17];

}  // namespace calendar
