// A race as a plate, 600 wide, in the lists beside the horses.
#pragma once
#include "core/geometry.h"
#include "horses/list_state.h"
#include "ui/base/tap.h"

namespace HorseListF {

inline constexpr Rect plates_window{list_left + 661, list_top + 60, 604, 530};
inline constexpr int plate_height = 122, tall_plate_height = 182;

// In the colour of the race's class; lit for the race of the selected horse.
void draw_plate_frame(int region, int slot, int top, int height, bool is_lit);
void draw_stamp(int left, int top);  // "Enrolled"

void draw_help_button(Button& button, bool is_new);  // in the heading above the plates

}  // namespace HorseListF
