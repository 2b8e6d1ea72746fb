// The twelve skills of a horse of the farm, each with its level and its cap.
#pragma once

void draw_skill_sheet(int row, float left);  // 595 x 580
