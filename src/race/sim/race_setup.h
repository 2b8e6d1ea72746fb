// Makes a race out of the race card, in two stages: the card starts it, and the scene loads it.
#pragma once
#include "state/race_track.h"

namespace MainF {

// False when the card does not hold a race that can be run; then nothing has changed.
[[nodiscard]] bool StartSinglePlayRun(int lInt, int lClass, int lDistance, int lLand, int lSeries);

// All runners stand in the gate, and the clock may run. From here on every draw from the race's stream belongs to the
// race: nothing may be sent or saved until its presentation is over.
void load_race(const CourseMarkers& markers);

}  // namespace MainF

namespace RunF {
int getRacLastTime(float lDistance);  // ms that a race may take
int getDefaultMaxPower(float lDistance);
}  // namespace RunF
