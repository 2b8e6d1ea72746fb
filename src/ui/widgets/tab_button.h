// One of a few buttons of which one is chosen: that one is gold and lit, the others are leather.
#pragma once
#include <string_view>

#include "ui/base/buttons.h"

inline Rect draw_tab_button(std::string_view caption, float left, float top, float width, bool is_down,
                            bool is_chosen) {
  return DrawF::DrawTextButtonDown(caption, {}, left, top, width, is_down,
                                   is_chosen ? ButtonLook::gold : ButtonLook::leather, is_chosen);
}
