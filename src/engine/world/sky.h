// The pictures of the sky: all round from left to right, from the horizon at the lower edge up to the zenith.
#pragma once
#include "engine/world/object.h"

Color horizon_of(Sky look);
Pixels paint_sky(Sky look, Color horizon);  // which can be that of the fog
