// The stable, piece by piece. Material 0 wears planks(), 1 is plain, 2 wears straw(), 3 paving(), 4 glow().
#pragma once
#include "engine/world/model.h"

// A box for one horse. The origin is in the middle of its doorway, +z looks into the aisle.
inline constexpr float stall_width = 4.1f, aisle_width = 4.8f;
const Model& stall();
const Model& stall_door();  // half as high, so that the horse looks over it
const Model& trough();      // for the feed, in front of a horse that eats
const Model& stable_end();  // closes a row
const Model& tack_wall();   // a stall's width of boards, with what hangs and stands there

// The aisle runs along x; the origin is on its middle line.
const Model& roof_bay();     // a stall's width of roof, open to the sky along its ridge
const Model& aisle_floor();  // the same of the floor, with the light that falls through the roof
const Model& far_wall();     // with a gate that stands open, looks along +x

const Model& hay_bales();
