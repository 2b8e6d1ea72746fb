#include "race/scene/course_objects.h"

#include "race/sim/racecourse.h"

void CourseObjects::follow_leader() {
  if (!MainF::lGateHide) {
    MainF::lGateHide = RacecourceF::SetGateHide();
    if (MainF::lGateHide) racecourse_.gate.destroy();
  }
  std::erase_if(racecourse_.changes, [](Racecourse::Change change) {
    if (!change.at.passed_by_leader()) return false;
    change.object.show(change.shown);
    return true;
  });
}
