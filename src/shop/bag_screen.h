// The bag: all that the player holds, and beside it what the selected good is for and where to get more. Scene "Bag".
#pragma once
#include "state/reward.h"
#include "ui/screen.h"

class BagScreen final : public Screen {
  void Draw_Main() override;
  void MouseUp() override;

  void draw_cell(Good good, float left, float top);
  void draw_selected();

  Buttons ButGood;
  Button ButBuy, ButExchange;
};
