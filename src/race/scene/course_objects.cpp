#include "race/scene/course_objects.h"

#include "race/sim/racecourse.h"
#include "state/race_run.h"
#include "state/race_signals.h"

void CourseObjects::follow_leader() {
  if (!MainF::lGateHide) {
    MainF::lGateHide = RacecourceF::SetGateHide();
    if (MainF::lGateHide) racecourse_.gate.destroy();
  }
  const float led = RunV::gRacRunHor[RunV::gRacRunSortHor[1]];
  std::erase_if(racecourse_.changes, [led](Racecourse::Change change) {
    if (!change.at.passed_at(led)) return false;
    change.object.show(change.shown);
    return true;
  });
}
