// The penny arcade in which new horses are drawn: a table on which toy horses race along +x, and a stage with a
// curtain. Both are seen along +z.
#pragma once
#include "engine/world/model.h"

namespace Arcade {

inline constexpr int lanes = 10;
inline constexpr float table_height = 0.9f, start_x = -2.5f, finish_x = 2.1f, pole_height = 0.1f;
constexpr float lane_z(int lane) { return 0.2f * float(lane) - 1.1f; }  // 1 to 10, from the front

const Model& table();
const Model& bulbs(int set);  // every third of the table's, from this one on: 0 to 2. They take their tint
const Model& toy_pole();      // runs in a lane's slot

inline constexpr float stage_height = 0.3f, curtain_width = 4.4f;
const Model& stage();    // with the floor of the whole hall
const Model& curtain();  // from the origin along +x
const Model& rays();     // upright, about the origin

}  // namespace Arcade
