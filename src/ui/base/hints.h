// The hint beside a button that a new player must find.
#pragma once
#include <string_view>

#include "core/geometry.h"

namespace DrawF {

// A bubble with the text, if there is one, beside a button, which is in pixels. lDirection: the bubble stands 1 left,
// 2 right, 3 above, 4 below. An arrow means "tap here"; what is only to be read is lit instead. The bubble of something
// in a panel, which is on the design, stands beside the whole panel: it covers nothing that he reads there.
void DrawRemark(const Rect& lButton, int lDirection, std::string_view lText, bool to_tap = true,
                const Rect& panel = {});

}  // namespace DrawF
