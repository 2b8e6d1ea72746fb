// What the horse does on each training ground (content/scenes/training.cpp). An exercise shows its ground, with that
// ground's camera, for as long as it lives.
#pragma once
#include <memory>
#include <string_view>

#include "engine/world/object.h"
#include "stable/hoofprints.h"

class Exercise {
 public:
  Exercise(const Exercise&) = delete;
  virtual ~Exercise() { ground_.show(false); }

  virtual void go_on([[maybe_unused]] float since_start) {}  // every frame; ms

 protected:
  explicit Exercise(std::string_view ground) : ground_(find_object(ground)) { ground_.show(true); }
  Object ground_;
};

std::unique_ptr<Exercise> begin_exercise(int training, int row, Hoofprints& hoofprints);
