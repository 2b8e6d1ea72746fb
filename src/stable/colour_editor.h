// Where the colours of reins, hood, pacifiers and bandages are tried on. Nothing is kept until the player confirms.
#pragma once
#include <array>

#include "ui/base/tap.h"
#include "ui/widgets/coats.h"

class ColourEditor {
 public:
  void take_from(int row);  // what the horse wears; all that was tried is dropped
  void edit(int item);

  RaceDress tried_on(int row) const;  // the horse's equipment in the colours that are tried

  void draw(float left, float top);
  void take_tap();

 private:
  using Pair = std::array<int, 2>;     // an item's colours; 0 is not worn, or no second colour
  using Outfit = std::array<Pair, 8>;  // by item

  Pair& edited();
  bool may_confirm();
  void pick(int colour);
  void confirm();
  void draw_slot(int slot, float left, float top);
  void draw_palette(float left, float top);

  Outfit worn_{}, tried_{};
  int lItemSelectColourPart = 1;  // the slot that the palette fills
  Buttons ButNewColour, ButItemColour;
  Button ButItemGetoff, ButItemColourConfirm;
  const Texture Texcolor_80x40 = load_picture("color_80x40"), Texcolor_light_80x40 = load_picture("color_light_80x40");
  const Texture Texcolor_70x40 = load_picture("color_70x40"), Texcolor_light_70x40 = load_picture("color_light_70x40");
};
