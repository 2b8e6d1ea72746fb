// The pictures of the sky: all round from left to right, from the horizon at the lower edge up to the zenith.
#pragma once
#include "core/geometry.h"
#include "engine/platform/pixels.h"

enum class Sky { none, sunny, sunny2, rain, night };

Color horizon_of(Sky look);
Pixels paint_sky(Sky look, Color horizon);  // which can be that of the fog
