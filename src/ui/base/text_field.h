// The field that the player types into.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "ui/base/glyphs.h"

namespace DrawF {

// A field that wraps takes several lines. secret: it shows dots.
std::string InputText(std::string_view lText, int lLeft, int lTop, int lWidth, int lHeight, TextScale lFont,
                      int lMaxLength, Color lDefaultColor, int lAlignment, bool lWordWrap, bool secret = false);

}  // namespace DrawF
