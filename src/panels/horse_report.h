// The lines of a report on what a training or a race has changed in a horse, on paper 400 wide. A line is 50 high, and
// is left out where nothing has changed. Each function gives back the top of the next line.
#pragma once
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"

// What is written on that paper
namespace Paper {
inline constexpr Color ink{0.2f, 0.2f, 0.2f, 0.9f}, faint{0.5f, 0.5f, 0.5f, 0.8f};
}

struct Bars {
  int speed = 0, stamina = 0, status = 0;  // percent
};
Bars bars_of(int row);  // of gHOR

namespace MainScrF {
// lSkillNo 1 to 12: points of that skill, with its icon. Else percent.
int Draw_HorseReport(int lLeft, int lTop, int lNewValue, int lOldValue, std::string_view lText, Color lTextColor,
                     Texture lBarTex, int lSkillNo = 0);
}  // namespace MainScrF

int report_bars(int left, int top, Bars now, Bars before);
int report_skill(int left, int top, int skill, int now, int before);
