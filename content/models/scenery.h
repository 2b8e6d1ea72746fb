// The large models of the scenes about the stable: buildings, grounds, horses, grooms. Each is made when it is first
// asked for, and kept until a racecourse needs the memory: ask again in every scene.
#pragma once
#include "engine/world/model.h"

const Model& scenery(Model (*make)());
const Model& scenery(Model (*make)(int), int kind);
void forget_scenery();  // no object may show any of it
