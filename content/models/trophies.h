// The trophies of the championships, like their pictures in lists (3D_cup_1 to 10). Each is about 0.7 m high and 0.44 m
// wide, and is seen along +z.
#pragma once
#include "engine/world/model.h"

enum class Trophy { cup, star, goblet, horse, plate, globe, crown, bronze_goblet };

const Model& trophy(Trophy kind);
