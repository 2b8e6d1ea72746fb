#include "ui/base/dialog.h"

#include "state/build.h"
#include "ui/base/draw.h"

BoxPlace draw_dialog(Button& close, float width, float height, std::string_view title) {
  const Rect place{(PubF::gScreenWidth - width) / 2, (PubF::gScreenHeight - height) / 2, width, height};
  return draw_dialog(close, place, title);
}

BoxPlace draw_dialog(Button& close, const Rect& place, std::string_view title) {
  DrawF::Draw_Dark_BG();
  cover_buttons();
  const BoxPlace box = BoxF::Draw_NewBox(BoxLook::popup, place.x, place.y, place.width, place.height, true, title);
  close = box.close_button();
  return box;
}
