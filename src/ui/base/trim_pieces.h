// The pictures of the brass trim: left, middle and right. They are loaded with the pieces of the boxes.
#pragma once
#include <array>

#include "engine/pictures/resources.h"

namespace Trim {

using Row = std::array<Texture, 3>;
inline Row box_head, box_body, box_bottom, button, tall_button, tile;

}  // namespace Trim
