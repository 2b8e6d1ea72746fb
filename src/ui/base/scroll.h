// A content seen through a window. Screens use ui/base/scroll_list.h, which also follows the finger.
#pragma once

#include "core/geometry.h"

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
Rect scroll_window();  // of the open scroll view, in pixels

}  // namespace DrawF
