// The paddock of the ranch. Its horse, "HorseHPmodel", looks along +x and is seen between the list and the buttons.
#pragma once

void build_ranch_scene();
