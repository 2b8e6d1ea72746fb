// The groom on his feet.
#pragma once
#include <glm/vec3.hpp>

#include "engine/world/model.h"

const Model& groom_model();           // leads a horse by a rope, in the five styles of the parade ring, or stands
const Model& brushing_groom_model();  // brushes what is in front of him

// Where he leads from, as seen from the horse: there the rope reaches the halter.
inline constexpr glm::vec3 leading_place{-0.72f, 0, 1.15f};
