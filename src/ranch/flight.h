// The dialog of the ranch that flies the selected horse to the player's ranch in another region.
#pragma once
#include "ranch/region_dialog.h"

class Flight : RegionDialog {
 public:
  static void open();
  void draw();
  void tap();

 private:
  void draw_regions(float left, float top);
};
