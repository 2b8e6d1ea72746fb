// How the GUI draws just now: colour, fonts and transform.
#pragma once
#include "core/geometry.h"

namespace Gui {

// Multiplies every picture and label.
inline Color color;

// Numbered by rows: 0 top left, 1 top centre ... 4 the middle ... 8 bottom right.
enum class Anchor { top_left, top, top_right, left, middle, right, bottom_left, bottom, bottom_right };

struct Style {
  float size = 26;  // of the font, in units of the current transform
  Anchor anchor = Anchor::top_left;
  bool wrap = false;
};

// A skin is a set of fonts. Both hold English, both Chinese scripts and Japanese.
enum class Skin { none, chinese, english };
inline Skin skin = Skin::none;

// Some characters are written differently in Taiwan and Hong Kong, in China and in Japan. The numbers are the font's.
enum class Forms { japanese = 0, simplified = 2, traditional = 3 };

// The scale of everything drawn. Reset to 1 before each pass.
struct Transform {
  float x = 1, y = 1;
};
inline Transform transform;

}  // namespace Gui
