// The gift box: the list of gifts, and beside it what the selected one holds. Scene "Gift".
#pragma once
#include "ui/base/scroll_list.h"
#include "ui/screen.h"

class GiftScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;

  void draw_row(int row, float top);
  void draw_selected(int row);

  ScrollList list_{{20, 110, 875, 550}, 60};
  Button ButGetGift;
  const Texture Texicon_gift = load_picture("icon_gift");
  const Texture Texicon_gift_open = load_picture("icon_gift_open");
};
