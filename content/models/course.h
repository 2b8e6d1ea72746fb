// What stands on the small courses of the start screen and the training ground. Everything faces +z.
#pragma once
#include <glm/vec3.hpp>

#include "engine/world/model.h"

// The running rail: this much of it, from the origin along +z, with the post in its middle.
inline constexpr float rail_length = 4;
const Model& rail();

const Model& grandstand();  // 56 m wide, full of people
const Model& winning_post();
const Model& starting_gate();  // of twelve stalls, with the origin before their middle
