// The large buildings and grounds of the scenes about the stable. Each is made when it is first asked for, and kept
// until a racecourse needs the memory: ask again in every scene.
#pragma once
#include "engine/world/model.h"

const Model& scenery(Model (*make)());
void forget_scenery();  // no object may show any of it
