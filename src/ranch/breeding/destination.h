// The dialog that asks in which region's stable the selected foal shall race.
#pragma once
#include "engine/pictures/resources.h"
#include "ranch/region_buttons.h"

class Destination {
 public:
  static bool is_open();
  void draw();  // it covers no buttons: the top bar goes on working beneath it
  void tap();

 private:
  RegionButtons regions_;
  Button ButClose, ButConfirm;
  const Texture Textransportation_plane = load_picture("transportation_plane");
};
