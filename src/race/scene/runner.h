// A horse and its jockey in the scene, with what their hooves throw up. The race places them once a step, and the
// picture glides from each place to the next.
#pragma once
#include "engine/world/object.h"
#include "race/scene/actions.h"
#include "race/scene/heads.h"

class Runner {
 public:
  explicit Runner(int number);

  int number() const { return number_; }
  Object object() const { return body_; }

  void place(bool stepped);  // stepped: the race has moved on since the last time
  void glide(float share);   // every frame: 0 where the step before left him, 1 where he is
  void animate();            // whenever he has been placed
  void move_heads();         // every frame
  void begin_replay() { actions_.begin_replay(); }
  void show_spurt(bool on) { spurt_.show(on); }

 private:
  struct Pose {
    Vec3 place{0}, angles{0};
  };

  void Draw_RunningParticle();

  int number_;
  Object body_, horse_, jockey_, spurt_, grass_, mud_;
  RunnerActions actions_;
  RunnerHeads heads_;
  Pose before_, now_;
  float same_size_ms_ = 0;  // for which the clods still stay as large as they are
};
