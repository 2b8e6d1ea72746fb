// All that is drawn flat over the race, and its buttons.
#pragma once
#include "race/scene/presentation.h"
#include "race/scene/sound.h"

class RaceOverlay {
 public:
  RaceOverlay(Presentation& /*shown*/, RaceSound& /*sound*/) {}

  void LoadPrivateTexture() {}  // once the runners stand in the gate
  void draw() {}
  void MouseUp() {}
};
