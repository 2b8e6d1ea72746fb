// Which race runs, or ran last, and the marks of its course. Distances are cm from the start, or from the inner rail
// outward.
#pragma once
#include <cstdint>

#include "core/checked.h"

namespace RunV::inline of_run {

inline constexpr float gRunHorseActualWidth = 320;   // a horse length, behind the nose
inline constexpr float gRunHorseActualHeight = 82;   // what a runner takes of the width of the course
inline constexpr float gRunRaceCourseTop = 0;        // the rail
inline constexpr float gRunRaceCourseBottom = 2748;  // the outer limit

// Which race
inline int gRacINT = 0;  // 1 for an international race
inline int gRacClass = 0;
inline float gRacDistance = 0;  // metres: the finish lies at 100 times that
inline int gRacLand = 0;        // the track, as race/calendar/courses.h names them
inline bool gRacStraight = false;
inline std::int64_t gRacLastTime = 0;  // the race ends when it takes longer
inline int gRacUserControlHorse = 0;   // the player's own runner, 0 for none

// Marks of the course
inline Array<float, 11> gRacFirstDistance, gRacLastDistance;  // so many 100 m after the start, before the finish
inline Array<float, 5> gRacRunDistance;  // 3 lies before the last bend, 4 where the home straight starts
inline float gRacControlLFStart = 0, gRacControlLFEnd = 0;              // the last metres before the home straight
inline Array<float, 11> gRacRoundStart, gRacRoundEnd, gRacRoundLength;  // the bends, the last one first

}  // namespace RunV::inline of_run
