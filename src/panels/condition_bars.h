// The speed, stamina and fitness of one of the player's horses.
#pragma once

namespace ConditionLayout {
enum : int { figures = 1, wide_bars, narrow_bars };
}

namespace HorseListF {
void Draw_SpeedPowerFit(int row, float lLeft, float lTop, int lPerPos);  // lPerPos: a ConditionLayout
}
