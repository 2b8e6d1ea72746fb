// The horse, with the animations of each place where it is seen. Material 0 is the coat, 1 the mane and tail.
#pragma once
#include "engine/world/model.h"

const Model& race_horse();      // "HorseAction"; with reins, for a jockey_model() that stands where it stands
const Model& parade_horse();    // walks in five styles, led by a groom_model()
const Model& stable_horse();    // "StableHorse": stands in its box, rests and eats
const Model& ranch_horse();     // "RanchMove": strolls, stands and grazes; walks in the machine
const Model& swimming_horse();  // the water is 1.15 m above its ground
