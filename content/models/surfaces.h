// The pictures that built and growing things wear, painted once when they are first asked for. All but leaves, glow
// and dent repeat.
#pragma once
#include "engine/pictures/resources.h"

Texture turf();    // short grass; for 2.5 m
Texture meadow();  // long grass; for 5 m
Texture leaves();  // a tuft of them
Texture planks();  // four boards, one above the other; for 0.9 m
Texture straw();   // for 2 m
Texture paving();  // flagstones; for 2 m
Texture glow();    // white, softer towards all edges
Texture sand();    // with the marks of hooves; for 4 m
Texture dent();    // white, round and soft
