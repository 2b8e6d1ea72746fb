// Screens name the colours of their grounds plainly: pure green, half grey. The toolkit paints them in the colours of
// the pictures, so that what is tinted and what is drawn look like one hand's work. Texts, silks and the runners'
// numbers keep their true colours.
#pragma once
#include "core/geometry.h"

namespace Palette {

bool is_grey(Color color);

Color enamel(Color color);       // the same hue, as paint has it; greys stay
Color under_white(Color color);  // enamel that is dark enough for a white caption, and not so dark as to seem black
Color under_black(Color color);  // enamel mixed with cream
Color turf(Color color);         // for panels and rows: a grey becomes a shade of dark green, the rest enamel
Color leather(Color color);      // for labels: a grey becomes leather or, if light, cream; the rest enamel

}  // namespace Palette
