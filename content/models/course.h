// What stands on a racecourse. Everything faces +z.
#pragma once
#include <glm/vec3.hpp>

#include "engine/world/model.h"

// The running rail: this much of it, from the origin along +z, with the post in its middle.
inline constexpr float rail_length = 4;
const Model& rail();

const Model& grandstand();    // 56 m wide, looks along +z; material 1 wears crowd()
const Model& winning_post();  // beside the rail

// The origin is in the middle of the line where the horses' noses are. Plays "idle" and "OpenGate".
const Model& starting_gate(int stalls);  // up to 20, each 1.1 m wide
