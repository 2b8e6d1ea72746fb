// The file that holds all pictures: a mark, their number, the entries sorted by name, then a zstd frame of RGBA pixels
// (straight alpha, the top row first) for each. Only the list is read when it is opened.
#pragma once
#include <cstdint>

inline constexpr char pack_mark[4] = {'P', 'I', 'C', '2'};  // another one when the form changes

struct PackHead {
  char mark[4];
  std::uint32_t count;
};

struct PackEntry {
  char name[48];                // ends in 0
  std::uint32_t width, height;  // in units of the design
  std::uint32_t fineness;       // pixels along a unit: 1 or 2
  std::uint32_t size;           // of the frame
  std::uint64_t offset;         // of the frame, from the start of the file
};
static_assert(sizeof(PackHead) == 8 && sizeof(PackEntry) == 72);
