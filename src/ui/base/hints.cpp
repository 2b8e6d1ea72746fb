#include "ui/base/hints.h"

#include <algorithm>

#include "engine/gui/gui.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"

namespace DrawF {

void DrawRemark(const Rect& lButton, int lDirection, std::string_view lText) {
  const auto across = PubF::AWidth_Rev, down = PubF::AHeight_Rev;
  const Rect button{across(lButton.x) - across(PubF::gScreenRect.x), down(lButton.y), across(lButton.width),
                    down(lButton.height)};
  const Point middle{button.x + button.width / 2, button.y + button.height / 2};
  constexpr float width = 200, height = 64;  // those of a column of buttons do not touch
  struct Arrow {
    Texture picture;
    Point place, bubble;  // the bubble's corner, seen from the arrow
  } arrow;
  switch (lDirection) {
    case 1:
      arrow = {PubF::Texbox_introduction_arrow_R, {button.x - across(46), middle.y - down(11)}, {-210, -21}};
      break;
    case 2:
      arrow = {
          PubF::Texbox_introduction_arrow_L, {button.x + button.width + across(6), middle.y - down(11)}, {30, -21}};
      break;
    case 3:
      arrow = {PubF::Texbox_introduction_arrow_Down, {middle.x - across(10), button.y - down(30)}, {-90, -70}};
      break;
    case 4:
      arrow = {
          PubF::Texbox_introduction_arrow_Up, {middle.x - across(10), button.y + button.height + down(6)}, {-90, 30}};
      break;
  }
  {
    const Tint orange({0.96f, 0.43f, 0.14f, 1});
    DrawSimpleTexture(arrow.picture, arrow.place.x, arrow.place.y);
  }
  if (lText.empty()) return;
  Draw_BlueBox(std::clamp(arrow.place.x + arrow.bubble.x, 0.f, 1280 - width),
               std::clamp(arrow.place.y + arrow.bubble.y, 0.f, 720 - height), width, height, lText);
}

void Draw_BlueBox(float lLeft, float lTop, float lWidth, float lHeight, std::string_view lText) {
  Draw_SizeBox(lLeft, lTop, lWidth, lHeight, {1, 1, 1, 0.9f});
  Draw_SizeBox(lLeft + 2, lTop + 2, lWidth - 4, lHeight - 4, {0, 0, 0.3f, 0.9f});
  // Rather a little narrower than with a letter or two on a line of their own
  const float width = lWidth - 16;
  const bool wraps = lText.find('\r') != lText.npos || text_width(lText, 1) > 1.25f * width;
  draw_text(lText, lLeft + 8, lTop + 2, width, lHeight - 4, {.align = Align::centre, .wrap = wraps, .fit = true});
}

}  // namespace DrawF
