// A table that numbers from replies index: outside it everything is empty, and what is written there is forgotten.
#pragma once
#include <array>
#include <cstdint>

template <class T, int N>
class Lookup {
 public:
  T& operator[](std::int64_t i) {
    if (i >= 0 && i < N) return cells_[static_cast<std::size_t>(i)];
    return outside_ = T{};
  }
  static constexpr int size() { return N; }
  auto begin() { return cells_.begin(); }
  auto end() { return cells_.end(); }

 private:
  std::array<T, N> cells_{};
  T outside_{};
};
