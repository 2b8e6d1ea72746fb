// What the horse does on each training ground (content/scenes/training.cpp). An exercise shows its ground, with that
// ground's camera, for as long as it lives.
#pragma once
#include <memory>
#include <string_view>

#include "engine/world/object.h"
#include "stable/hoofprints.h"

class Exercise {
 public:
  // The camera swings round the horse while the run lasts.
  struct Shot {
    float yaw_from, yaw_to, pitch;
    Vec3 offset;          // from the horse, along the camera's own axes
    float aim_at = 1.2f;  // metres above the horse's ground
  };

  Exercise(const Exercise&) = delete;
  virtual ~Exercise() { ground_.show(false); }

  void go_on(float since_start);  // every frame; ms

 protected:
  Exercise(std::string_view ground, std::string_view camera, std::string_view horse, const Shot& shot);
  virtual void move([[maybe_unused]] float since_start) {}

  Object ground_, horse_;

 private:
  Object camera_;
  Shot shot_;
};

std::unique_ptr<Exercise> begin_exercise(int training, int row, Hoofprints& hoofprints);
