// The one way from floating point to whole numbers: cuts off the fraction, and stays within the type.
#pragma once
#include <cmath>
#include <cstdint>
#include <limits>
#include <type_traits>

template <class Whole = int>
constexpr Whole to_int(double value) {
  if (!(value == value)) return 0;
  if (value <= static_cast<double>(std::numeric_limits<Whole>::min())) return std::numeric_limits<Whole>::min();
  if (value >= static_cast<double>(std::numeric_limits<Whole>::max())) return std::numeric_limits<Whole>::max();
  return static_cast<Whole>(value);
}

// Counts on from a number that a server has told, and stays within the type too.
template <class Whole>
constexpr void add_to(Whole& sum, std::type_identity_t<Whole> more) {
  if (__builtin_add_overflow(sum, more, &sum))
    sum = more > 0 ? std::numeric_limits<Whole>::max() : std::numeric_limits<Whole>::min();
}
