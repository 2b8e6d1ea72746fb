// The light of a race, its sky and its rain: by the weather of the card, and by whether the course races at night.
#pragma once
#include "engine/world/vec3.h"

// Says where the sunlight goes; 0 when it is too dull or too dark for the setting to cast shadows.
Vec3 SetRainOrNight_Lighting();
