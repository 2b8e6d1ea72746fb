#include "ui/base/dialog.h"

#include "state/build.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/inspection.h"
#include "ui/base/textures.h"

BoxPlace draw_dialog(Button& close, float width, float height, std::string_view title) {
  const Rect place{(PubF::gScreenWidth - width) / 2, (PubF::gScreenHeight - height) / 2, width, height};
  return draw_dialog(close, place, title);
}

BoxPlace draw_dialog(Button& close, const Rect& place, std::string_view title) {
  DrawF::Draw_Dark_BG();
  cover_buttons();
  Inspection::dialog = place;
  const BoxPlace box = BoxF::Draw_NewBox(BoxLook::popup, place.x, place.y, place.width, place.height, true, title);
  close = box.close_button();
  return box;
}

void draw_picture_dialog(Button& close, Texture picture, float left, float top) {
  DrawF::Draw_Dark_BG();
  cover_buttons();
  Inspection::dialog = {left, top, float(picture.width()), float(picture.height())};
  DrawF::DrawSimpleTexture(picture, left, top);
  draw_button(close, PubF::Texbox_close_2[1], {left + float(picture.width()) - 24, top - 20});
}
