// What the drawing operations share within a GUI pass.
#pragma once
#include "core/geometry.h"
#include "engine/gui/style.h"

struct Box {
  float left = 0, top = 0, right = 0, bottom = 0;

  Rect rect() const { return {left, top, right - left, bottom - top}; }
  bool empty() const { return left >= right || top >= bottom; }
  bool meets(const Box& other) const {
    return left < other.right && other.left < right && top < other.bottom && other.top < bottom;
  }
  bool holds(const Box& other) const {
    return left <= other.left && top <= other.top && right >= other.right && bottom >= other.bottom;
  }
  bool holds(Point p) const { return left <= p.x && p.x < right && top <= p.y && p.y < bottom; }
};

// The nearest border between two pixels. Half a pixel counts as the graphics card counts it.
inline float whole_pixel(float edge) {
  constexpr int above_all = 8192;  // keeps the number positive, so that cutting it off rounds one way
  return float(above_all - int(float(above_all) + 0.5f - edge));
}

struct GuiPass {
  bool shown = false;  // the second pass of a frame, the only one that draws and is recorded
  Point origin;        // on the screen: where the current group has its corner
  Box clip;            // on the screen

  void begin(bool is_shown, Point screen);
  Point on_screen(Point p) const { return {origin.x + Gui::transform.x * p.x, origin.y + Gui::transform.y * p.y}; }
  Box on_screen(Rect place) const;
  void open_group(Rect place, Point content = {});  // content: what of it stands at the corner
  void close_group();
};
inline GuiPass gui_pass;
