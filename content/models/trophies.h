// The trophies of the championships. Each is about 0.7 m high and 0.44 m wide, and is seen along +z.
#pragma once
#include "engine/world/model.h"

enum class Trophy { goblet, plate, globe, crown, gold_horse, star, silver_cup, silver_horse };

const Model& trophy(Trophy kind);
