// The ripples where a tap met nothing. The touch starts them; the shared pass draws them all.
#pragma once
#include "core/geometry.h"

namespace PubF {

void start_ripple(Point place);  // in pixels
void Draw_Water();               // the last five

}  // namespace PubF
