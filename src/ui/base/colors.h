// The colours that have a name. One that a single screen mixes stands in that screen.
#pragma once
#include "core/geometry.h"

namespace Colors {

inline constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1}, grey{0.5f, 0.5f, 0.5f, 1}, clear{0, 0, 0, 0};
inline constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, cyan{0, 1, 1, 1}, magenta{1, 0, 1, 1};
inline constexpr Color yellow{1, 0.9215686f, 0.0156863f, 1};

inline constexpr Color field{0, 0.1f, 0.2f, 0.9f};       // the dark blue behind a value or a typed text
inline constexpr Color caption{0.3f, 0.3f, 0.3f, 0.8f};  // the strip behind a label

}  // namespace Colors
