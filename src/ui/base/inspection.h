// What the toolkit tells the tests: where one can tap, whether a tap was taken, and which captions have gone wrong. The
// guide's hints ask where one can tap, too.
#pragma once
#include <string_view>
#include <vector>

#include "core/geometry.h"

namespace Inspection {

std::vector<Rect> buttons();  // in pixels: those of the last pass that nothing covers

inline Rect dialog;         // whose buttons these are, in design units; empty for a whole screen
inline int taps_taken = 0;  // so far, by a button or a row

enum class Flaw { empty, unworded, too_wide, too_high };
inline void (*caption_watcher)(Flaw flaw, std::string_view text, Rect box) = nullptr;  // the box in design units

}  // namespace Inspection
