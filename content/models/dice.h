// The same numbers every time, so that a tree is the same tree tomorrow.
#pragma once
#include <cstdint>

class Dice {
 public:
  explicit Dice(std::uint32_t seed) : state_(seed * 2654435761u + 1) {}
  float next() {  // 0 to 1
    state_ = state_ * 1664525 + 1013904223;
    return float(state_ >> 8) / float(1 << 24);
  }
  float between(float low, float high) { return low + (high - low) * next(); }

 private:
  std::uint32_t state_;
};
