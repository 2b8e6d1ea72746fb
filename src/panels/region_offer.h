// The offer to open stable and ranch in a region where the player has none: a dialog of the home screen and the ranch.
#pragma once
#include "ui/base/tap.h"

class RegionOffer {
 public:
  void draw();
  bool tap();  // true: it was turned down. Who accepts it waits for U18, whose reply closes it

 private:
  Button ButOpenRegion, ButOpenRegionClose;
};
