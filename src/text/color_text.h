// A colour as text: red, green, blue and alpha, each followed by a comma.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "core/record.h"

namespace PubF {

inline std::string ColorToStr(Color lColor) {
  return CStr(lColor.r) + "," + CStr(lColor.g) + "," + CStr(lColor.b) + "," + CStr(lColor.a) + ",";
}

inline Color StrToColor(std::string_view lColorStr) {
  const auto parts = getData2(lColorStr, ",");
  const auto part = [&](int i) { return static_cast<float>(ArrayNum(parts, i)); };
  return {part(0), part(1), part(2), part(3)};
}

}  // namespace PubF
