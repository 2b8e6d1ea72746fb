#include "stable/training_report.h"

#include <algorithm>
#include <cmath>

#include "core/number.h"
#include "engine/gui/gui.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "stable/training_request.h"
#include "state/horses.h"
#include "state/identity.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"

using namespace PubF;
using namespace MainScrF;
using DrawF::DrawSimpleTexture;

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
  DrawSimpleTexture(TexMA_style_sign_bg, left, top - 15);
  const int position = running_method.empty() ? -1 : running_method[0] - '1';
  if (position >= 0 && position < 4) DrawSimpleTexture(TexRA_style_arrow_orange, left + 23 * position, top, 30, 30);
}

int report_position(int row, int x, int top) {
  if (gHORRunningMethod[row] == gOldTrain.running_method) return top;
  DrawSimpleTexture(Textable_bar_weight, x, top, 400, 30);
  DrawSimpleTexture(Textable_bar, x + 130, top, 254, 30);
  draw_text(TxtF::Horse_RunningMethod, x + 40, top, 88, 30, {.size = 0.9f, .color = gDefaultBlack, .fit = true});
  DrawSimpleTexture(Textag_record_arrow, x + 260, top + 7);
  draw_position(gOldTrain.running_method, x + 150, top);
  draw_position(gHORRunningMethod[row], x + 280, top);
  return top + 32;
}

void report_weight(int row, int x, int top) {
  DrawSimpleTexture(Textable_bar_weight, x, top);
  DrawSimpleTexture(Textable_bar, x + 150, top, 234, 39);
  DrawSimpleTexture(Textag_add_weight, x + 120, top);
  draw_text(TxtF::Horse_Weight, x + 20, top, 90, 39, {.size = 0.9f, .color = gDefaultBlack, .align = Align::centre});
  const auto emboss = [&](std::string_view text, int left) {
    const float room = float(x + 244 - left);
    draw_text(text, left + 2, top + 1, room, 39, {.size = 1.1f, .color = Paper::ink, .fit = true});
    draw_text(text, left, top - 1, room, 39, {.size = 1.1f, .fit = true});
  };
  const float pounds = float(gHORWeight[row]) - float(gOldTrain.weight);
  emboss(pounds < 0 ? "-" : "+", x + 150);
  if (gWeightDisplay == 1)
    emboss(CStr(to_int(std::abs(pounds))) + TxtF::Race_LBS, x + 170);
  else
    emboss(CStr(Round(std::abs(pounds) * 0.45359236f, 1)) + TxtF::Race_KG, x + 165);
  DrawHorseWeight(gUserRegion, x + 250, top, 134, 39, gHORWeight[row], gHORBWeight1[row], gHORBWeight2[row], false);
}

void report_condition(int row, int x, int top) {
  DrawSimpleTexture(Textable_bar_weight, x, top, 400, 50);
  const int condition = DrawAllowTrain(gHORAllowTrain[row], gHORDrink[row], x + 20, top, 50, 50);
  draw_text(TxtF::Horse_TrainHint[condition], x + 80, top, 200, 50, {.color = Paper::ink, .fit = true});
}

}  // namespace

void MainScrF::Draw_TrainingResult(int row, DrawF::MoveIn& slid) {
  constexpr int from_the_right = 2;
  const DrawF::Tint fading(Gui::color);
  slid = DrawF::DrawTextureMoveIn(Texadjust_table_bg, 860, 70, from_the_right, 0, slid, 500, gTimeElapsed);
  const int x = to_int(slid.x), y = to_int(slid.y);
  draw_text(TxtF::Training_Report, x, y + 75, 400, 40, {.size = 1.2f, .color = Paper::ink, .align = Align::centre});
  DrawF::Draw_Line2(Divider::level, x + 15, y + 115, 370, Paper::faint);
  draw_text(gHORName[row], x + 20, y + 130, 260, 40, {.color = Paper::ink, .fit = true});
  draw_text(getAgeCount(gHORAge[row], gHORAgeCount[row]), x + 5, y + 130, 380, 40,
            {.size = 0.9f, .color = Paper::ink, .align = Align::right});

  int top = report_bars(x, y + 170, bars_of(row), gOldTrain.bars);
  draw_bars(bars_of(row), x, top);
  top = report_position(row, x, top + 32);
  for (int skill = 1; skill <= HorseSkill::fertility; ++skill)
    top = report_skill(x, top, skill, skill_levels(skill)[row], gOldTrain.skills[skill]);
  report_weight(row, x, top + 2);
  report_condition(row, x, top + 47);
  DrawSimpleTexture(load_picture((gTrainSuccess == training_failed ? "tag_failure" : "tag_success") + gLangStr),
                    x + 220, y + 430);
}
