// What can be raced on. A racecourse is a place, which has a scene. A land is a track of it, by the server's number. A
// course is a name on the calendar, and is run on one of the lands.
#pragma once
#include <array>

#include "text/wording.h"

// Every table of the lands has a row for each, in this order, or it does not compile.
namespace land {
enum : int {
  sha_tin = 1,
  happy_valley,
  sha_tin_dirt,
  tokyo,
  tokyo_dirt,
  rosehill,
  churchill,
  churchill_dirt,
  longchamp,
  meydan,
  meydan_dirt,
  flemington,
  ascot,
  newmarket,
  newmarket_july,
  nakayama,
  nakayama_dirt,
  behind_last
};
}
inline constexpr int land_count = land::behind_last - 1;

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
  int land;   // on which it is run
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
extern const std::array<Land, land_count> lands;

}  // namespace calendar
