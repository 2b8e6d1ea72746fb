// What of a racecourse changes as the race goes on: its gate, rails, and the lines across the home straight.
#pragma once
#include <utility>

#include "content/scenes/racecourse.h"

class CourseObjects {
 public:
  explicit CourseObjects(Racecourse racecourse) : racecourse_(std::move(racecourse)) {}

  Vec3 winning_post() const { return racecourse_.post.position(); }

  void open_gate() { racecourse_.gate.play("OpenGate"); }
  void follow_leader();  // every frame
  void hide_finish_line() { racecourse_.finish_line.show(false); }

 private:
  Racecourse racecourse_;
};
