#include "panels/race_cells.h"

#include <algorithm>

#include "core/text.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"
#include "ui/widgets/career.h"
#include "ui/widgets/race_panel.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace RaceF;

RaceNo race_from_next(int later) {
  RaceNo race = next_race();
  race.slot += later;
  for (; race.slot > gNoofRaceList; race.slot -= gNoofRaceList) ++race.count;
  for (; race.slot < 1; race.slot += gNoofRaceList) --race.count;
  return race;
}

void set_slot_cell(int column, int region, int slot) {
  const Color color = gRaceLocal[region][slot] == 1 ? Color{1, 0.6f, 0.6f, 1} : Colors::white;
  SetDetailArr(column, CStr(slot), 1, color, Align::centre);
}

void draw_name_cell(int column, int top, int region, int slot, Color color, int kept_free) {
  DrawRaceName(gHeaderLeft[column], top, gHeaderWidth[column] - kept_free, 56, gRaceInt[region][slot],
               gRaceClass[region][slot], gRaceDesc[region][slot], gRaceLocal[region][slot], color);
}

namespace {

Color series_color(int region, int series) {
  return Palette::enamel(gRSE_Type[region][series] == SeriesWinner::horse ? Color{0.8f, 0.5f, 0, 1}
                                                                          : Color{0.5f, 0, 0.5f, 1});
}

void write_series(int series, int left, int top) {
  draw_text("s" + CStr(series), left, top, 50, 40, {.size = 1.2f, .align = Align::centre});
}

}  // namespace

void draw_series_tag(int region, int series, int left, int top) {
  {
    const DrawF::Tint tint(series_color(region, series));
    DrawF::DrawSimpleTexture(TexClass_Bar, left, top, 50, 40);
  }
  write_series(series, left, top);
}

void draw_series_tag(Button& button, int region, int series, int left, int top, bool lit) {
  {
    const DrawF::Tint tint(series_color(region, series));
    draw_button(button, TexClass_Bar, {left, top, 50, 40}, {.lit = lit});
  }
  write_series(series, left, top);
}

void draw_won_series(std::string_view won, int winner, int most, int left, int top) {
  for (const char digit : won) {
    const int series = digit - '0';
    if (most == 0 || series < 1 || series > gNoofSeries || gRSE_Type[gUserRegion][series] != winner) continue;
    draw_series_tag(gUserRegion, series, left, top);
    left += 50;
    --most;
  }
}

void draw_own_result(int column, int top, RaceNo race) {
  const int left = gHeaderLeft[column];
  const std::int64_t ago = gRAICount - race.count;
  if (ago < 0 || ago >= gCurRunNo.size()) return;
  if (const int place = gCurRunNo[ago][race.slot]; place != 0)
    draw_place(CStr(place), {float(left + 10), float(top + 11), 50, 34});
  const int width = std::min(150, gHeaderWidth[column] - 80);
  draw_text(gCurHORName[ago][race.slot], left + 75, top, width, 58, {.size = 0.9f, .fit = true});
}
