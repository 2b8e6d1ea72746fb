// Level ground.
#pragma once
#include "engine/model.h"

// A square about the origin. The picture that lies on it repeats after so many metres.
Model flat_ground(float size, float picture_size);
