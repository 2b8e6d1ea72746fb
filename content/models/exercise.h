// Where horses exercise without a rider. Material 0 wears planks(), 1 is plain, 2 wears sand(), 3 turf().
#pragma once
#include "engine/world/model.h"

// A pool to swim through along +z, with its floor where the horse's ground is. The water is a model of its own: it
// flows past the horse, so that the horse swims though it stays in its place.
const Model& swimming_pool();
const Model& pool_water();

// A round walk, seen by who goes with it: the horse stands at the origin and looks along +z, and the ground is
// turned under it.
inline constexpr float walk_radius = 7;  // the middle lies at -x
const Model& walker_arms();
const Model& walker_ring();  // with the middle at its origin
