// What stands on a racecourse, and the pictures that it wears. Everything faces +z.
#pragma once
#include <glm/vec3.hpp>

#include "engine/model.h"
#include "engine/resources.h"

// The running rail: this much of it, from the origin along +z, with the post in its middle.
inline constexpr float rail_length = 4;
const Model& rail();

// Broad, slender and low; materials 1 and 2 wear leaves().
const Model& tree(int kind);
const Model& grandstand();    // 56 m wide, looks along +z
const Model& winning_post();  // beside the rail

// The origin is in the middle of the line where the horses' noses are. Plays "idle" and "OpenGate".
const Model& starting_gate(int stalls);  // up to 20, each 1.1 m wide

Texture turf();    // a picture for 3 m
Texture meadow();  // longer grass, for 6 m
Texture leaves();
