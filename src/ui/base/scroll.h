// Long lists seen through a window, and the field that the player types into.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "ui/base/glyphs.h"

namespace DrawF {

// The open scroll view. Inside it everything is drawn in units of the content.
inline bool gScrollStart = false;
inline Rect gScrollDispArea{};
inline Point gScrollPos{};

// lDispArea: the window; lArea: the whole content. Gives back the position, held within the content; keep it.
Point BeginScroll(const Rect& lDispArea, Point lPos, const Rect& lArea, bool lHorScrollBar = false,
                  bool lVerScrollBar = false);
void EndScroll();

// Where something that was drawn can be touched, in pixels. What lies in a scroll view is brought to the screen.
Rect touchable(const Rect& place);

// The rows of a list that are in view, counted from 0 to count - 1. Draw only these, and a long list costs no more than
// a short one; the rectangles of all others must be empty, else they take taps.
struct RowsInView {
  int first = 0, end = 0;  // end: behind the last one
};
RowsInView rows_in_view(int count, float row_height, float first_top = 0);

// A field that wraps takes several lines. secret: it shows dots.
std::string InputText(std::string_view lText, int lLeft, int lTop, int lWidth, int lHeight, TextScale lFont,
                      int lMaxLength, Color lColor, Color lDefaultColor, int lAlignment, bool lWordWrap,
                      bool secret = false);

}  // namespace DrawF
