// The skills that a young horse brings along, as a row of icons. Its text has four digits for each: skill and level.
#pragma once
#include <string_view>

inline constexpr int skill_icon_step = 48;

// An entry that names no skill, or a level above 50, leaves no gap.
void draw_skill_icons(std::string_view skills, int left, int top, int size);
