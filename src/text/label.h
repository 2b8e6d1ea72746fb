// A label is a text that lives as long as its language is set. It joins with other texts by +.
#pragma once
#include <string>
#include <string_view>

#include "core/checked.h"

namespace TxtF {

struct Label : std::string_view {
  using std::string_view::string_view;
  constexpr Label(std::string_view text) : std::string_view(text) {}
  operator std::string() const { return std::string(data(), size()); }
  friend std::string operator+(Label left, std::string_view right) { return std::string(left).append(right); }
  friend std::string operator+(std::string_view left, Label right) { return std::string(left).append(right); }
  friend std::string operator+(Label left, Label right) { return std::string(left).append(right); }
  friend std::string operator+(Label left, const char* right) { return std::string(left).append(right); }
  friend std::string operator+(const char* left, Label right) { return std::string(left).append(right); }
};

template <int N>
using Labels = Array<Label, N>;
template <int Rows, int Columns>
using LabelGrid = Grid<Label, Rows, Columns>;

}  // namespace TxtF
