#include "ui/base/scroll.h"

#include <algorithm>
#include <cmath>

#include "core/number.h"
#include "engine/gui/gui.h"
#include "ui/base/scale.h"

namespace DrawF {

Point BeginScroll(const Rect& lDispArea, Point lPos, const Rect& lArea, bool lHorScrollBar, bool lVerScrollBar) {
  gScrollStart = true;
  gScrollDispArea = lDispArea;
  gScrollDispArea.x += PubF::AWidth_Rev(PubF::gScreenRect.x);
  Gui::scale(PubF::AWidth(1), PubF::AHeight(1));
  gScrollPos = Gui::begin_scroll(gScrollDispArea, lPos, lArea, lHorScrollBar || lVerScrollBar);
  return gScrollPos;
}

void EndScroll() {
  gScrollStart = false;
  gScrollDispArea = {};
  gScrollPos = {};
  Gui::end_scroll();
  Gui::transform = {};
}

Rect touchable(const Rect& place) {
  if (!gScrollStart) return PubF::ARect(place);
  return PubF::ARect(place.x + gScrollDispArea.x - PubF::AWidth_Rev(PubF::gScreenRect.x),
                     place.y + gScrollDispArea.y - gScrollPos.y, place.width, place.height);
}

RowsInView rows_in_view(int count, float row_height, float first_top) {
  const float from = gScrollPos.y - first_top;
  const int first = to_int(std::floor(from / row_height));
  const int end = to_int(std::ceil((from + gScrollDispArea.height) / row_height));
  return {std::clamp(first, 0, count), std::clamp(end, 0, count)};
}

std::string InputText(std::string_view lText, int lLeft, int lTop, int lWidth, int lHeight, TextScale lFont,
                      int lMaxLength, Color, Color lDefaultColor, int lAlignment, bool lWordWrap, bool secret) {
  Gui::FieldStyle style;
  style.anchor = static_cast<Gui::Anchor>(lAlignment);
  style.wrap = style.lines = lWordWrap;
  style.secret = secret;
  Gui::color = {1, 1, 1, 1};
  Gui::scale(PubF::AWidth(lFont.x), PubF::AHeight(lFont.y));
  const Rect place{(lLeft + 10) / lFont.x + PubF::AWidth_Rev(PubF::gScreenRect.x / lFont.x), lTop / lFont.y,
                   lWidth / lFont.x, lHeight / lFont.y};
  std::string text = Gui::text_field(place, lText, lMaxLength, style);
  Gui::transform = {};
  Gui::color = lDefaultColor;
  return text;
}

}  // namespace DrawF
