// The box of a popup, or of a dialog within a screen: it dims and covers all that was drawn before.
//
//   const BoxPlace box = draw_dialog(ButClose, 690, 340, TxtF::Race_Racecourse);
#pragma once
#include <string_view>

#include "engine/pictures/resources.h"
#include "ui/base/boxes.h"
#include "ui/base/tap.h"

// In the middle of the screen, or at a place. `close` becomes its cross.
BoxPlace draw_dialog(Button& close, float width, float height, std::string_view title = "");
BoxPlace draw_dialog(Button& close, const Rect& place, std::string_view title = "");
void draw_picture_dialog(Button& close, Texture picture, float left, float top);
