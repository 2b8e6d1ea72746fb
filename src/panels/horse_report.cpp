#include "panels/horse_report.h"

#include <cstdint>
#include <cstdlib>

#include "state/horses.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace PubF;
using MainScrF::Draw_HorseReport;

namespace {

void emboss(std::string_view text, int left, int top) {
  draw_text(text, left + 2, top + 1, 380, 50, {.size = 1.7f});
  draw_text(text, left, top - 1, 380, 50, {.size = 1.7f, .color = Paper::ink});
}

}  // namespace

Bars bars_of(int row) { return {gHORSpeedPer[row], gHORPower[row], gHORFit[row]}; }

int MainScrF::Draw_HorseReport(int lLeft, int lTop, int lNewValue, int lOldValue, std::string_view lText,
                               Color lTextColor, Texture lBarTex, int lSkillNo) {
  const std::int64_t change = std::int64_t{lNewValue} - lOldValue;
  if (change == 0) return lTop;
  const bool is_skill = lSkillNo >= 1 && lSkillNo <= 12;
  DrawF::DrawSimpleTexture(lBarTex, lLeft + 10, lTop);
  draw_text(lText, lLeft + 40, lTop, 135, 50, {.size = 0.9f, .color = lTextColor, .fit = true});
  emboss(change < 0 ? "-" : "+", lLeft + 180, lTop);
  emboss(CStr(std::abs(change)) + (is_skill ? "" : "%"), lLeft + 220, lTop);
  if (is_skill) DrawF::Draw_Skill(lSkillNo, lNewValue, true, lLeft + 330, lTop, 50, 50, false);
  return lTop + 50;
}

int report_bars(int left, int top, Bars now, Bars before) {
  top = Draw_HorseReport(left, top, now.speed, before.speed, TxtF::Horse_Speed, Colors::blue, Textable_bar_1);
  top = Draw_HorseReport(left, top, now.stamina, before.stamina, TxtF::Horse_Power, Colors::red, Textable_bar_2);
  return Draw_HorseReport(left, top, now.status, before.status, TxtF::Horse_Fit, {0, 0.5f, 0, 1}, Textable_bar_3);
}

int report_skill(int left, int top, int skill, int now, int before) {
  return Draw_HorseReport(left, top, now, before, TxtF::Horse_Skill[skill], gDefaultBlack, Textable_bar_4, skill);
}
