// What of a racecourse depends on the race: where the gate stands, which rails are open, the lines across the home
// straight, and the form of the winning post.
#pragma once
#include <vector>

#include "engine/world/object.h"
#include "race/scene/marks.h"

class CourseObjects {
 public:
  CourseObjects();  // once the course has been built and the runners have their stalls

  void open_gate() { gate_.play("OpenGate"); }
  void follow_leader();  // every frame
  void hide_finish_line() { lines_.front().show(false); }

 private:
  // What happens once, when the leader has come by
  struct Change {
    Mark at;
    Object object;
    bool shown;
  };

  void Prepare_FinalLine();
  void Prepare_HideLugger();

  Object gate_;
  std::vector<Object> lines_;  // the finish first
  std::vector<Change> changes_;
};
