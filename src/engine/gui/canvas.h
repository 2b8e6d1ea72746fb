// Draws the GUI with OpenGL ES in a handful of calls: its pictures and letters lie together in the pages of an atlas,
// and are cut at their clip before they get to the graphics card.
#pragma once
#include <array>
#include <cstdint>

#include "engine/gui/gui_pass.h"
#include "engine/pictures/resources.h"

struct Picture;

// Where something lies in the atlas, in pixels. The atlas holds copies only: when it is full it begins anew, and all
// spots of the old edition are void.
struct Spot {
  std::uint16_t page = 0, left = 0, top = 0, width = 0, height = 0;
  std::uint32_t edition = 0;
};

namespace Canvas {
bool start();  // false when the graphics context cannot run our shader
void stop();
inline bool on = false;

void begin();  // a new frame
void draw();   // all that was added since, into the current frame buffer

inline std::uint32_t edition = 1;
Spot store(const Pixels& pixels);
void forget(Picture& picture);  // what the graphics card holds of it

// In the GUI's colour. The box surrounds the place on the screen; a turned place needs its corners too.
using Corners = std::array<Point, 4>;
void add(const Box& box, const Corners* turned, const Spot& spot);
void add(const Box& box, const Corners* turned, Picture& picture, Rect part, bool blend);
void add_plain(const Box& box);
}  // namespace Canvas
