// What the dialogs share that ask to which of the player's ranches a horse shall go. Who has none in a region is told
// so.
#pragma once
#include <string>
#include <string_view>

#include "engine/pictures/resources.h"
#include "ui/base/boxes.h"
#include "ui/base/tap.h"

std::string region_name(int region);  // "" for a number that is none

class RegionDialog {
 protected:
  static std::string title(std::string_view horse);
  void draw_ground(const BoxPlace& box, Point size,
                   float plane_top) const;  // an aeroplane, and a field for the regions
  void draw_region(int region, float left, float top, float width, bool chosen);
  void tap_region(int& chosen, Sound sound) const;

  Button ButClose, ButConfirm;

 private:
  Buttons ButRegion;
  const Texture Textransportation_plane = load_picture("transportation_plane");
};
