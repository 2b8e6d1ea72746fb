// What is fixed for each land: the parts of its course, the routes over them, and its marks, stalls and gate.
#pragma once
#include <initializer_list>

namespace tracks {

struct Part {
  int number, next, centre;  // from its own track point to the next one's; centre 0: straight
};

// So many cm, and these parts, before the finish
struct Mark {
  float distance;
  std::initializer_list<int> parts;
};

// cm from the rail to a stall's runner: first + stall * width, and the gap more behind the stall before it
struct Stalls {
  int width, first, before_gap, gap;
};

// When the leader is so many cm from the start, or below 0 from the finish, the gate is taken away; 0: never.
struct GateEnd {
  int long_race;  // metres
  float in_long_race, in_short_race;
};

struct Track {
  std::initializer_list<Part> parts;
  std::initializer_list<int> run_out;  // the parts behind the one that begins at the finish
  Mark last_bend, home_straight;
  Stalls stalls;
  GateEnd gate_end;
};
const Track& track_of(int land);

struct Route {
  int land;
  std::initializer_list<int> distances;  // metres; one below 0 ends a range
  std::initializer_list<int> parts;      // the last one begins at the finish
  bool covers(int distance) const;
};
extern const Route routes[60];

}  // namespace tracks
