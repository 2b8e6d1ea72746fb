#include "panels/horse_report.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdlib>

#include "core/number.h"
#include "rules/horses.h"
#include "state/horses.h"
#include "state/identity.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/horse_panel.h"

using namespace PubF;
using DrawF::DrawSimpleTexture;
using MainScrF::Draw_HorseReport;

namespace {

void draw_bar(Texture fill, int percent, int left, int top) {
  DrawSimpleTexture(fill, left, top + 5, std::clamp(percent, 0, 100) * 122 / 100, 18);
  draw_text(CStr(percent) + "%", left, top + 6, 122, 16,
            {.size = {0.95f, 0.85f}, .color = gDefaultWhite, .align = Align::centre});
}

void draw_bars(Bars bars, int x, int top) {
  DrawSimpleTexture(Textable_power_bar_bg, x, top + 2);
  draw_bar(Textable_power_bar_blue, bars.speed, x + 16, top);
  draw_bar(Textable_power_bar_red, bars.stamina, x + 140, top);
  draw_bar(Textable_power_bar_green, bars.status, x + 264, top);
}

void draw_position(std::string_view running_method, int left, int top) {
  DrawSimpleTexture(TexMA_style_sign_bg, left, top, 99, 30);
  const int position = running_method.empty() ? -1 : running_method[0] - '1';
  if (position >= 0 && position < 4) DrawSimpleTexture(TexRA_style_arrow_orange, left + 23 * position, top, 30, 30);
}

int report_position(int row, int x, int top, const HorseBefore& before) {
  if (gHORRunningMethod[row] == before.running_method) return top;
  DrawSimpleTexture(Textable_bar_weight, x, top, 400, 30);
  DrawSimpleTexture(Textable_bar, x + 130, top, 254, 30);
  draw_text(TxtF::Horse_RunningMethod, x + 40, top, 88, 30, {.size = 0.9f, .color = gDefaultBlack, .fit = true});
  DrawSimpleTexture(Textag_record_arrow, x + 257, top + 7);
  draw_position(before.running_method, x + 150, top);
  draw_position(gHORRunningMethod[row], x + 280, top);
  return top + 32;
}

void report_weight(int row, int x, int top, const HorseBefore& before) {
  DrawSimpleTexture(Textable_bar_weight, x, top);
  DrawSimpleTexture(Textable_bar, x + 150, top, 234, 39);
  DrawSimpleTexture(Textag_add_weight, x + 120, top);
  draw_text(TxtF::Horse_Weight, x + 20, top, 90, 39, {.size = 0.9f, .color = gDefaultBlack, .align = Align::centre});
  const auto write = [&](std::string_view text, int left) {
    const float room = float(x + 244 - left);
    draw_text(text, left + 2, top + 1, room, 39, {.size = 1.1f, .color = Paper::ink, .fit = true});
    draw_text(text, left, top - 1, room, 39, {.size = 1.1f, .fit = true});
  };
  const float pounds = float(gHORWeight[row]) - float(before.weight);
  write(pounds < 0 ? "-" : "+", x + 150);
  if (gWeightDisplay == 1)
    write(CStr(to_int(std::abs(pounds))) + TxtF::Race_LBS, x + 170);
  else
    write(CStr(Round(std::abs(pounds) * 0.45359236f, 1)) + TxtF::Race_KG, x + 165);
  DrawHorseWeight(x + 258, top, 122, 39, gHORWeight[row], gHORBWeight1[row], gHORBWeight2[row], false);
}

void report_condition(int row, int x, int top) {
  DrawSimpleTexture(Textable_bar_weight, x, top, 400, 50);
  const int condition = DrawAllowTrain(gHORAllowTrain[row], gHORDrink[row], x + 20, top, 50, 50);
  draw_text(TxtF::Horse_TrainHint[condition], x + 80, top, 200, 50, {.color = Paper::ink, .fit = true});
}

}  // namespace

void emboss(std::string_view text, int left, int top) {
  draw_text(text, left + 2, top + 1, 380, 50, {.size = 1.7f});
  draw_text(text, left, top - 1, 380, 50, {.size = 1.7f, .color = Paper::ink});
}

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

HorseBefore note_down(int row) {
  HorseBefore horse{bars_of(row), gHORWeight[row], gHORRunningMethod[row]};
  for (int skill = 1; skill < horse.skills.size(); ++skill) horse.skills[skill] = skill_levels(skill)[row];
  return horse;
}

std::pair<int, int> report_sheet(std::string_view title, int left, DrawF::MoveIn& slid) {
  const Point corner = slid.draw(Texadjust_table_bg, float(left), 70);
  const int x = int(corner.x), y = int(corner.y);
  draw_text(title, x, y + 75, 400, 40, {.size = 1.2f, .color = Paper::ink, .align = Align::centre});
  DrawF::Draw_Line2(Divider::level, x + 15, y + 115, 370, Paper::faint);
  return {x, y};
}

int report_horse(int row, int x, int y, const HorseBefore& before) {
  draw_text(gHORName[row], x + 20, y + 130, 260, 40, {.color = Paper::ink, .fit = true});
  draw_text(getAgeCount(gHORAge[row], gHORAgeCount[row]), x + 5, y + 130, 380, 40,
            {.size = 0.9f, .color = Paper::ink, .align = Align::right});
  const int top = report_bars(x, y + 170, bars_of(row), before.bars);
  draw_bars(bars_of(row), x, top);
  return report_position(row, x, top + 32, before);
}

void report_health(int row, int x, int top, const HorseBefore& before) {
  report_weight(row, x, top + 2, before);
  report_condition(row, x, top + 47);
}
