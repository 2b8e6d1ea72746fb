#include "ui/base/text_field.h"

#include "engine/gui/gui.h"
#include "ui/base/scale.h"

namespace DrawF {

std::string InputText(std::string_view lText, int lLeft, int lTop, int lWidth, int lHeight, TextScale lFont,
                      int lMaxLength, Color lDefaultColor, int lAlignment, bool lWordWrap, bool secret) {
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
