#include "panels/condition_bars.h"

#include <algorithm>

#include "state/horses.h"
#include "ui/toolkit.h"

using namespace PubF;

namespace {

const struct {
  Column<int>& percent;
  const TxtF::Label& name;
  const Texture& bar;
} values[] = {{gHORSpeedPer, TxtF::Horse_Speed, Texpower_bar_blue},
              {gHORPower, TxtF::Horse_Power, Texpower_bar_red},
              {gHORFit, TxtF::Horse_Fit, Texpower_bar_green}};

// Counted from the place that is given
struct BarsLook {
  Rect ground, first_bar;
  float name_left, figure_right;
};
constexpr BarsLook wide{{2, 0, 267, 128}, {6, 2, 260, 42}, 12, 258}, narrow{{0, 0, 225, 125}, {3, 2, 219, 40}, 10, 220};

void draw_figures(int row, float left, float top) {
  for (const auto& value : values) {
    const int percent = value.percent[row];
    draw_text(CStr(percent) + "%", left, top + 1, 72, 56,
              {.size = {0.95f, 1}, .color = percent >= 100 ? Colors::yellow : Colors::white, .align = Align::centre});
    left += 72;
  }
}

void draw_bars(int row, float left, float top, const BarsLook& look) {
  const auto [bar_left, bar_top, width, height] = look.first_bar;
  DrawF::DrawSimpleTexture(Texpower_bar_bg, left + look.ground.x, top, look.ground.width, look.ground.height);
  top += bar_top;
  for (const auto& value : values) {
    const int percent = value.percent[row];
    DrawF::DrawSimpleTexture(value.bar, left + bar_left, top, width / 100 * float(std::max(percent, 0)), height);
    draw_text(value.name, left + look.name_left, top, 200, height);
    draw_text(CStr(percent) + "%", left, top, look.figure_right, height, {.align = Align::right});
    top += height;
  }
}

}  // namespace

void HorseListF::Draw_SpeedPowerFit(int row, float lLeft, float lTop, int lPerPos) {
  if (lPerPos == ConditionLayout::figures) return draw_figures(row, lLeft, lTop);
  draw_bars(row, lLeft, lTop, lPerPos == ConditionLayout::wide_bars ? wide : narrow);
}
