// Points of the race that cameras, rails and lines wait for. What applies until a mark applies on the mark as well.
#pragma once
#include "state/race_class.h"
#include "state/race_course.h"

struct Mark {
  bool from_finish = false;
  float metres = 0;  // below 0: before it

  float distance() const { return ((from_finish ? RunV::gRacDistance : 0) + metres) * 100; }  // cm from the start
  bool passed_at(float run) const { return run > distance(); }
};

// Which races a row of a table is for: a question about the race that runs.
using Races = bool (*)();

namespace marks {

constexpr Mark start(float metres) { return {false, metres}; }
constexpr Mark finish(float metres) { return {true, metres}; }

inline bool every() { return true; }
inline bool never() { return false; }

template <int... metres>
bool over() {
  return ((RunV::gRacDistance == metres) || ...);
}
template <int... metres>
bool not_over() {
  return !over<metres...>();
}
template <int metres>
bool at_least() {
  return RunV::gRacDistance >= metres;
}
template <int least, int most>
bool between() {
  return RunV::gRacDistance >= least && RunV::gRacDistance <= most;
}
template <int metres>
bool longer_than() {
  return RunV::gRacDistance > metres;
}
template <int metres>
bool shorter_than() {
  return RunV::gRacDistance < metres;
}

// Ascot runs its mile round the bend, and in the top class on the straight course.
inline bool round_mile() { return over<1600>() && RunV::gRacClass < RaceClass::g1; }
inline bool straight_course() { return !longer_than<1400>() || (over<1600>() && RunV::gRacClass == RaceClass::g1); }

}  // namespace marks
