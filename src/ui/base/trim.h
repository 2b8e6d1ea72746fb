// The brass that edges whatever is tinted. It is drawn afterwards, as a tint would colour it too.
#pragma once
#include "core/geometry.h"

namespace Trim {

void draw_round_box(const Rect& place);
void draw_on_button(const Rect& place, bool is_tall, Color tint);  // with the shine of its upper half
void draw_tile(const Rect& place);                                 // with its ground, for a picture that can be tapped

}  // namespace Trim
