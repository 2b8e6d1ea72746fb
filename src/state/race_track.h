// The course that the race runs on: its markers, and the way over them from the start to far behind the finish.
#pragma once
#include "core/checked.h"

struct CoursePoint {
  float x = 0, y = 0, z = 0;  // metres, y up, left-handed
};

// Looks along its x axis, with z to the left. Angles are degrees, applied z, x, y; a positive yaw (y) turns clockwise
// seen from above.
struct CoursePose {
  CoursePoint place, angles;
};

// A track point stands on the inner rail where a part of the course begins; a centre is what a bend turns around.
struct CourseMarkers {
  Array<CoursePose, 29> points;
  Array<CoursePoint, 29> centres;
};

namespace MainF::inline of_run {

inline CourseMarkers gMarkers;
inline int gTrack_LeftRight = 1;  // 1 clockwise, 2 counter-clockwise

// The route, from element 1: which part it is, what it turns around (0: it is straight), and where it begins, in cm
// from the start. It ends where the next one begins; the finish lies at the beginning of an element.
inline Array<int, 21> gTrackSeq, gTrackCenter;
inline Array<float, 21> gTrackPointDistance;
inline Array<float, 21> gRoundVerAdj;  // cm that runners are moved outward there

}  // namespace MainF::inline of_run

namespace RacecourceF::inline of_run {

// The parts of the race's land
inline Array<float, 29> gPart_Distance;  // cm
inline Array<int, 29> gPart_Center;      // 0 for a straight

}  // namespace RacecourceF::inline of_run
