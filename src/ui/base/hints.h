// The hint beside a button that a new player must find.
#pragma once
#include <string_view>

#include "core/geometry.h"

namespace DrawF {

// An arrow beside a button, and a bubble with the text if there is one. The button is in pixels. lDirection: the bubble
// stands 1 left, 2 right, 3 above, 4 below.
void DrawRemark(const Rect& lButton, int lDirection, std::string_view lText);
void Draw_BlueBox(float lLeft, float lTop, float lWidth, float lHeight, std::string_view lText);

}  // namespace DrawF
