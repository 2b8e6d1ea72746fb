// The light of a race, its sky and its rain: by the weather of the card, and by whether the course races at night.
#pragma once

void SetRainOrNight_Lighting();
