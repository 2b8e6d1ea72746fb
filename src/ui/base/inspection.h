// What the toolkit tells the tests that go through every screen: where one can tap, and which captions have gone wrong.
#pragma once
#include <string_view>
#include <vector>

#include "core/geometry.h"

namespace Inspection {

std::vector<Rect> buttons();  // in pixels: those of the last pass that nothing covers

enum class Flaw { empty, unworded, too_wide, too_high };
inline void (*caption_watcher)(Flaw flaw, std::string_view text, Rect box) = nullptr;  // the box in design units

}  // namespace Inspection
