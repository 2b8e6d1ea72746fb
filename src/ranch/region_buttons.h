// The buttons by which a horse is sent to one of the player's ranches. Who has none in a region is told so.
//
//   regions_.draw(region, left, top, 160, region == chosen);  // each where the dialog wants it
//   regions_.tap(chosen, SoundF::AudClick);
#pragma once
#include <string>

#include "ui/base/tap.h"

std::string region_name(int region);  // "" for a number that is none

class RegionButtons {
 public:
  void draw(int region, float left, float top, float width, bool chosen);
  void tap(int& chosen, Sound sound) const;

 private:
  Buttons ButRegion;
};
