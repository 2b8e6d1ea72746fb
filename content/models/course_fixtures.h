// What a race needs on its course: the starting gate, the winning post and the distance poles. All face +z.
#pragma once
#include <glm/vec3.hpp>
#include <span>

#include "engine/world/model.h"

// The horses' noses are at z = 0, and the stalls, from number 1, at these x. Plays "idle" and "OpenGate".
Model make_starting_gate(std::span<const float> stalls, glm::vec3 livery);

Model make_winning_post(glm::vec3 livery, bool festive);  // festive: within a golden horseshoe
const Model& finish_mirror();
Model make_distance_pole(int metres, glm::vec3 livery);

// Places in the picture "course_marks", from 0 to 1.
inline constexpr Rect blank_mark{0.9f, 0.9f, 0.02f, 0.02f};
Rect distance_mark(int metres);  // 100 to 2000: white figures on clear ground
