// Points, rectangles and colours. The origin of the screen is its top left corner.
#pragma once

struct Point {
  float x = 0, y = 0;
  bool operator==(const Point&) const = default;
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  bool operator==(const Rect&) const = default;
};

struct Color {
  float r = 1, g = 1, b = 1, a = 1;  // not clamped: an alpha of 3 occurs
  bool operator==(const Color&) const = default;
};
