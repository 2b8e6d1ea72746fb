// The trainer's office, as it is seen along +z: the trophy cabinet in the back wall's middle, a window and an armchair
// to its left, the desk to its right.
#pragma once
#include "engine/world/model.h"

namespace Office {

inline constexpr int wood = 1;  // the material that wears planks()

// Where trophies stand: five on each shelf
inline constexpr float shelf_z = 5.55f, upper_shelf = 1.9f, lower_shelf = 0.865f, middle_x = 1.24f, slot_width = 0.48f;

const Model& room();
const Model& books(int row);  // 0 to 3; each is a metre long, and stands on its middle

}  // namespace Office
