// The two cameras of a race: the main one, which follows its plan, and the inset that goes with one runner.
#pragma once
#include "race/scene/camera_rig.h"
#include "race/scene/presentation.h"
#include "race/scene/runner.h"

class RaceCameras {
 public:
  explicit RaceCameras(Presentation& shown);

  // Once a frame, after the runners have been placed. stepped: the race has moved on in this frame; share: how far the
  // picture has come from the step before to this one.
  void follow(bool stepped, float share, std::span<const Runner> runners);
  bool tracks_leader() const { return rig_.tracks_leader(); }
  Object main() const { return main_; }

  void aim_inset(Object horse);
  void hide_inset() { inset_.show(false); }

 private:
  Presentation& shown_;
  Object main_, inset_;
  CameraRig rig_;
  Subject before_, now_;
};
