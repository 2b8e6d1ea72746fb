// Where runners are in the scene: the distance run and the offset from the rail, laid over the markers of the course.
#pragma once
#include "state/race_card.h"
#include "state/race_track.h"

namespace MainF::inline of_run {
inline PerRunner<CoursePose> lHorsePos;  // where each runner was worked out last
}

namespace MainF {

// A point of the course, so many cm from the start and to the left of the rail
CoursePose track_pose(float distance, float left);

void stand_upright();  // all runners, before a race

// Where a runner is, and how he leans. To be called once a frame for each: lean and wobble move on with every call.
void CalActualHorPosition_New(int lHorseNo);
void sway(int runner);  // lets him lean and wobble on once more

int front_runner();            // who has run furthest; before the start the one in the first stall
CoursePoint CalAllHorsePos();  // the middle of the field

}  // namespace MainF
