// The file that holds all pictures: "PICS", their number, the entries sorted by name, then a zstd frame of RGBA pixels
// (straight alpha, the top row first) for each. It is mapped into memory, so opening it costs nothing.
#pragma once
#include <cstdint>

struct PackHead {
  char mark[4];  // "PICS"
  std::uint32_t count;
};

struct PackEntry {
  char name[48];  // ends in 0
  std::uint32_t width, height;
  std::uint64_t offset;  // of the frame, from the start of the file
  std::uint64_t size;    // of the frame
};
static_assert(sizeof(PackHead) == 8 && sizeof(PackEntry) == 72);
