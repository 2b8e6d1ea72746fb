#include "ui/base/hints.h"

#include <algorithm>

#include "engine/gui/gui.h"
#include "ui/base/boxes.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"

namespace DrawF {
namespace {
constexpr Color leather{0.5f, 0.25f, 0.08f, 1};
}

void DrawRemark(const Rect& lButton, int lDirection, std::string_view lText, bool to_tap, const Rect& panel) {
  const auto across = PubF::AWidth_Rev, down = PubF::AHeight_Rev;
  const Rect button{across(lButton.x) - across(PubF::gScreenRect.x), down(lButton.y), across(lButton.width),
                    down(lButton.height)};
  const Point middle{button.x + button.width / 2, button.y + button.height / 2};
  const Rect beside = panel == Rect{} ? button : panel;
  constexpr float width = 200, height = 64;  // those of a column of buttons do not touch
  struct Arrow {
    Texture picture;
    Point place, bubble;  // the bubble's corner, seen from the arrow
  } arrow;
  switch (lDirection) {
    case 1:
      arrow = {PubF::Texbox_introduction_arrow_R, {beside.x - across(46), middle.y - down(11)}, {-210, -21}};
      break;
    case 2:
      arrow = {
          PubF::Texbox_introduction_arrow_L, {beside.x + beside.width + across(6), middle.y - down(11)}, {30, -21}};
      break;
    case 3:
      arrow = {PubF::Texbox_introduction_arrow_Down, {middle.x - across(10), beside.y - down(30)}, {-90, -70}};
      break;
    case 4:
      arrow = {
          PubF::Texbox_introduction_arrow_Up, {middle.x - across(10), beside.y + beside.height + down(6)}, {-90, 30}};
      break;
  }
  if (to_tap) {
    const Tint orange({0.96f, 0.43f, 0.14f, 1});
    DrawSimpleTexture(arrow.picture, arrow.place.x, arrow.place.y);
  } else {
    Draw_HighLight(button.x, button.y, button.width, button.height);
  }
  if (lText.empty()) return;
  const float left = std::clamp(arrow.place.x + arrow.bubble.x, 0.f, 1280 - width);
  const float top = std::clamp(arrow.place.y + arrow.bubble.y, 0.f, 720 - height);
  BoxF::Draw_NewBox(leather, left, top, width, height, false);
  draw_text(lText, left + 12, top, width - 24, height, {.align = Align::centre, .wrap = true, .fit = true});
}

}  // namespace DrawF
