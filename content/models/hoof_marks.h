// What a stride of the gallop leaves on the track.
#pragma once
#include "engine/world/model.h"

// Four, along z, just above the ground and none before the horse that leaves them. They wear dent() and take their
// colour from a tint.
const Model& hoof_marks();
