// The dialog of the ranch that flies the selected horse to the player's ranch in another region.
#pragma once
#include "engine/pictures/resources.h"
#include "ranch/region_buttons.h"

class Flight {
 public:
  static void open();
  void draw();
  void tap();

 private:
  void draw_regions(float left, float top);

  RegionButtons regions_;
  Button ButClose, ButConfirm;
  const Texture Textransportation_plane = load_picture("transportation_plane");
};
