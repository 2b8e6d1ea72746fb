// Pixels in memory, RGBA with straight alpha, the top row first.
#pragma once
#include <cstdint>
#include <vector>

struct Pixels {
  int width = 0, height = 0;
  std::vector<std::uint8_t> rgba;
};
