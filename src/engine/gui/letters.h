// The fonts: sets a text letter by letter, at the size that it will have on the screen.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/gui/canvas.h"
#include "engine/gui/style.h"
#include "engine/pictures/resources.h"

struct Glyph {
  Spot spot;                 // void until it is drawn
  std::int16_t left, above;  // from the pen to the top left corner of the letter's pixels
  float advance = -1;        // of the pen; below 0: not read yet
  char32_t code;
};

struct Letter {
  std::uint32_t at;  // where it begins in the text
  Point pen;         // on the base line, in pixels from the top left corner of the text's place
  Glyph* glyph;      // null for the end of a line
};

namespace Letters {
bool start();  // false when there is no font
void stop();
void use_forms(Gui::Forms forms);

// The last one stands for the end of the text. Valid until the next call.
const std::vector<Letter>& set(std::string_view text, Rect place, const Gui::Style& style);
void draw(Rect place, Point shift = {});     // what was set last, moved by so many pixels
float line_height(const Gui::Style& style);  // in pixels

// White on a transparent ground, for texts that stand in the 3D scene.
Pixels picture(std::string_view text, int size);
}  // namespace Letters
