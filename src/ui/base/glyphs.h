// All texts of the program. Latin letters are pictures, everything else is drawn in the font of the skin. A text may
// carry colour codes, wraps if asked, and tells its height.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "ui/base/colors.h"
#include "ui/base/kinds.h"

// 1 is the usual size: lines 24 design units high.
struct TextScale {
  float x, y;
  constexpr TextScale(float both) : x(both), y(both) {}
  constexpr TextScale(float across, float down) : x(across), y(down) {}
};

struct TextLook {
  TextScale size = 1;
  Color color = Colors::white;
  int align = Align::left;
  bool wrap = false;  // between words, in lines of about the same length
  bool fit = false;   // it is made smaller until it fits its place
};

// The short way to write: draw_text(name, 65, top, 340, 56, {.size = 0.9f, .align = Align::centre}). It leaves the GUI
// colour as it is, and gives back the height.
int draw_text(std::string_view text, float left, float top, float width, float height, const TextLook& look = {});

namespace DrawF {

// lWrap: by letter; draw_text keeps words whole. lAlignment: an Align. lDefaultColor is the GUI colour afterwards. The
// text blinks if lShrinkSpeed is 1 or more. A line that is too long is narrowed, and cut off if that is not enough.
// Gives back the height in design units.
int DrawText(std::string_view lText, float lLeft, float lTop, float lWidth, float lHeight, TextScale lFont,
             Color lColor, Color lDefaultColor, int lAlignment, bool lWrap = false, int lShrinkSpeed = 0);
int DrawText(std::string_view lText, float lLeft, float lTop, float lWidth, float lHeight, TextScale lFont,
             Color lColor, Color lDefaultColor, int lAlignment, int lShrinkSpeed);

float text_width(std::string_view lText, TextScale lFont);  // in one line

}  // namespace DrawF
