// The scene "UserInfo": the trainer's office, with a pattern of each trophy and the books under "Office/Cup_Group".
#pragma once
#include "engine/world/vec3.h"

void build_office_scene();

namespace UserInfoF {
inline constexpr int shelf_slots = 10;
Vec3 getWinCupPos(int slot);  // 1 to 5 on the upper shelf, 6 to 10 on the lower one
}  // namespace UserInfoF
