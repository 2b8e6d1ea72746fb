// What a stride of the gallop leaves on the track.
#pragma once
#include "engine/world/model.h"

const Model& hoof_marks();  // four, along z; they wear dent() and take their colour from a tint
