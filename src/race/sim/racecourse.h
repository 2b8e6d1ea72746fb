// The course of the race: measured from its markers, laid out as a route, and marked for jockeys and cameras.
#pragma once
#include "state/race_track.h"

namespace MainF {

void Init_TrackPoint(const CourseMarkers& markers);  // for the race of RunV; before anything else of the race
float CalAngle(const CoursePose& lStart, const CoursePose& lEnd);  // that a runner turns from one to the other, degrees

}  // namespace MainF

namespace RacecourceF {

bool CheckStraight(int lRegion, int lRacNo);  // the race of the table has no bend
int bend_at(float distance);                  // which bend of the route; 0 for none, and on the six-bend course
bool CheckisRound(int lHorseNo);              // the runner is in a bend

float stall_from_rail(int stall);  // cm, of the runner in it
void Init_HorseStartPos();
bool SetGateHide();  // the runners will come by again: it must go

}  // namespace RacecourceF
