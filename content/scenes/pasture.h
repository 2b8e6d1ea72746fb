// What the ranch and the breeding farm are made of.
#pragma once
#include "engine/world/model.h"
#include "engine/world/object.h"

void set_pasture_weather();      // a sunny day, but for the sun itself
void add_pasture(Object where);  // grass up to the horizon

const Model& paddock_fence();   // along x, from -42 to 12
const Model& meadow_flowers();  // x from -11 to 2.5, z from -4 to 5.3, where the grass is longest
