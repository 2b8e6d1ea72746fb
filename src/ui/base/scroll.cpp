#include "ui/base/scroll.h"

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

Rect scroll_window() { return touchable({0, gScrollPos.y, gScrollDispArea.width, gScrollDispArea.height}); }

}  // namespace DrawF
