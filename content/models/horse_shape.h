// The shape of a horse, before it moves.
#pragma once
#include "engine/world/model.h"

namespace Horse {
// The skinned body without any animation. With reins, its picture shows them from the bit to the rider's hands.
const Model& body_model(bool with_reins);
}  // namespace Horse
