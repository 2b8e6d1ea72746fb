#include "ui/base/hints.h"

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/gui/gui.h"
#include "ui/base/boxes.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/inspection.h"
#include "ui/base/kinds.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"
#include "ui/base/touch.h"

namespace DrawF {
namespace {

constexpr Color leather{0.5f, 0.25f, 0.08f, 1};
constexpr float width = 200, height = 64, one_line = 42;  // the bubbles of a column of buttons do not touch

struct Arrow {
  Texture picture;
  Point place;
  std::vector<Rect> bubbles;  // where the words may stand, the best place first, seen from the arrow
};

Arrow upright(Texture picture, Point place, float top) {
  return {picture,
          place,
          {{-90, top, width, height},
           {30 - width, top, width, height},
           {-10, top, width, height},
           {26, -2, width, one_line}}};
}

// The first place at which the words cover nothing that he may want to tap. Where he only reads, any tap goes on.
std::optional<Rect> free_place(const Arrow& arrow, bool to_tap) {
  const std::vector<Rect> buttons = to_tap ? Inspection::buttons() : std::vector<Rect>{};
  for (const Rect& bubble : arrow.bubbles) {
    const Rect place{std::clamp(arrow.place.x + bubble.x, 0.f, 1280 - bubble.width),
                     std::clamp(arrow.place.y + bubble.y, 0.f, 720 - bubble.height), bubble.width, bubble.height};
    const auto is_covered = [on_screen = PubF::ARect(place)](const Rect& button) {
      return Touch::overlap(on_screen, button) != Rect{};
    };
    if (std::ranges::none_of(buttons, is_covered)) return place;
  }
  return {};
}

}  // namespace

void DrawRemark(const Rect& lButton, int lDirection, std::string_view lText, bool to_tap, const Rect& panel) {
  const auto across = PubF::AWidth_Rev, down = PubF::AHeight_Rev;
  const Rect button{across(lButton.x) - across(PubF::gScreenRect.x), down(lButton.y), across(lButton.width),
                    down(lButton.height)};
  const Point middle{button.x + button.width / 2, button.y + button.height / 2};
  const Rect beside = panel == Rect{} ? button : panel;
  Arrow arrow;
  switch (lDirection) {
    case Hint::left:
      arrow = {PubF::Texbox_introduction_arrow_R,
               {beside.x - across(46), middle.y - down(11)},
               {{-10 - width, -21, width, height}}};
      break;
    case Hint::right:
      arrow = {PubF::Texbox_introduction_arrow_L,
               {beside.x + beside.width + across(6), middle.y - down(11)},
               {{30, -21, width, height}}};
      break;
    case Hint::above:
      arrow = upright(PubF::Texbox_introduction_arrow_Down, {middle.x - across(10), beside.y - down(30)}, -6 - height);
      break;
    case Hint::below:
      arrow =
          upright(PubF::Texbox_introduction_arrow_Up, {middle.x - across(10), beside.y + beside.height + down(6)}, 30);
      break;
  }
  if (to_tap) {
    const Tint orange({0.96f, 0.43f, 0.14f, 1});
    DrawSimpleTexture(arrow.picture, arrow.place.x, arrow.place.y);
  } else {
    Draw_HighLight(button.x, button.y, button.width, button.height);
  }
  const std::optional<Rect> bubble = lText.empty() ? std::nullopt : free_place(arrow, to_tap);
  if (!bubble) return;
  BoxF::Draw_NewBox(leather, bubble->x, bubble->y, bubble->width, bubble->height, false);
  draw_text(lText, bubble->x + 12, bubble->y, bubble->width - 24, bubble->height,
            {.align = Align::centre, .wrap = bubble->height > one_line, .fit = true});
}

}  // namespace DrawF
