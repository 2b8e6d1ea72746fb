// Turns the source of a picture into pixels: RGBA with straight alpha, the top row first.
#pragma once
#include <cstdint>
#include <vector>

#include "source.h"

struct Drawn {
  int width = 0, height = 0;  // in pixels
  int fineness = 1;           // pixels along a unit of the design
  std::vector<std::uint8_t> rgba;
};

Drawn draw(const Picture& picture);

// A white letter of the font that all tables and buttons are set in, 60 units high.
Drawn draw_letter(char letter);
