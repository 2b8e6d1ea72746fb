// The dialog that asks in which region's stable the selected foal shall race.
#pragma once
#include "ranch/region_dialog.h"

class Destination : RegionDialog {
 public:
  static bool is_open();
  void draw();  // it covers no buttons: the top bar goes on working beneath it
  void tap();
};
