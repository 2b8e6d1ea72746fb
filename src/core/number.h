// The one way from floating point to whole numbers: cuts off the fraction, and stays within the type.
#pragma once
#include <cmath>
#include <cstdint>
#include <limits>

template <class Whole = int>
constexpr Whole to_int(double value) {
  if (!(value == value)) return 0;
  if (value <= static_cast<double>(std::numeric_limits<Whole>::min())) return std::numeric_limits<Whole>::min();
  if (value >= static_cast<double>(std::numeric_limits<Whole>::max())) return std::numeric_limits<Whole>::max();
  return static_cast<Whole>(value);
}
