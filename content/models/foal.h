// A foal, 1.1 m high at the withers. It has the bones and the materials of the horse: 0 is the coat, 1 mane and tail.
#pragma once
#include "engine/world/model.h"

// Plays what stable_horse() plays ("StableHorse"), and "FoalWalk" at foal_walk_speed.
const Model& foal();
inline constexpr float foal_walk_speed = 1.3f;  // metres a second
