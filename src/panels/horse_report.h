// The lines of a report on what a training or a race has changed in a horse, on paper 400 wide. A line is 50 high, and
// is left out where nothing has changed. Each function gives back the top of the next line.
#pragma once
#include <string>
#include <string_view>
#include <utility>

#include "core/checked.h"
#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "ui/base/animated.h"

// What is written on that paper
namespace Paper {
inline constexpr Color ink{0.2f, 0.2f, 0.2f, 0.9f}, faint{0.5f, 0.5f, 0.5f, 0.8f};
}

struct Bars {
  int speed = 0, stamina = 0, status = 0;  // percent
};
Bars bars_of(int row);  // of gHOR

// What a report compares the horse with
struct HorseBefore {
  Bars bars{};
  int weight = 0;
  std::string running_method{};
  Array<int, 13> skills{};
};
HorseBefore note_down(int row);

// The paper with its title, sliding in from the right. Gives back its corner, and leaves its fading in the GUI colour.
std::pair<int, int> report_sheet(std::string_view title, int left, DrawF::MoveIn& slid);
int report_horse(int row, int x, int y, const HorseBefore& before);      // from that corner: name, bars and position
void report_health(int row, int x, int top, const HorseBefore& before);  // the last lines: weight and condition
void emboss(std::string_view text, int left, int top);                   // a change, in large figures

namespace MainScrF {
// lSkillNo 1 to 12: points of that skill, with its icon. Else percent.
int Draw_HorseReport(int lLeft, int lTop, int lNewValue, int lOldValue, std::string_view lText, Color lTextColor,
                     Texture lBarTex, int lSkillNo = 0);
}  // namespace MainScrF

int report_bars(int left, int top, Bars now, Bars before);
int report_skill(int left, int top, int skill, int now, int before);
