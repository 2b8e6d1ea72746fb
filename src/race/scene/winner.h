// The photo that ends an international race: the winner stands at the post, before a camera of his own.
#pragma once
#include "engine/world/object.h"

class WinnerPhoto {
 public:
  explicit WinnerPhoto(Vec3 winning_post);

  void show() { character_.show(true); }
  void update(float seconds);  // the camera walks up to him

 private:
  Object character_, camera_;
  float shown_seconds_ = 0;
  float side_ = 1;  // of the camera, along the x axis of the horse
};
