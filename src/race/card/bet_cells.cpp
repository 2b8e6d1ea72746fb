#include "race/card/bet_cells.h"

#include "core/text.h"
#include "net/refusals.h"
#include "panels/runner_numbers.h"
#include "rules/card_odds.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"
#include "ui/widgets/bet_currency.h"
#include "ui/widgets/countdown.h"

using namespace PubF;
using namespace RaceCardF;
using namespace RaceF;
using DrawF::DrawButtonDown, DrawF::DrawSimpleTexture, DrawF::Tint;

namespace {

Color color_of(int runner) { return getBetNoColor(runner, RunV::gNoofRacingHorse); }

Selection favourite_of(Pool pool) {
  switch (pool) {
    case Pool::win: return {gHotWinHorseNo};
    case Pool::place: return {gHotPlaceHorseNo};
    case Pool::quinella: return {gHotQHorseNo1, gHotQHorseNo2};
    case Pool::quinella_place: return {gHotPQHorseNo1, gHotPQHorseNo2};
    default: return {gHotSQHorseNo1, gHotSQHorseNo2};
  }
}

void draw_ball(int runner, int left, int top, bool down) {
  {
    const Tint tint(color_of(runner));
    DrawButtonDown(Texbtn_bet_QNo, left, top, down);
  }
  const int overhang = runner < 10 ? 4 : 0, size = 24 + 2 * overhang;  // two digits have to be smaller to stay on it
  DrawButtonDown(getMMNoTex(runner, color_of(runner)), left - overhang, top - overhang - 1, size, size, down);
}

void draw_pair(Pool pool, Selection on, int left, int top, bool down) {
  draw_ball(on.first, left + 8, top + 1, down);
  if (pool == Pool::forecast)
    DrawSimpleTexture(Textag_record_arrow, left + 34, top + 5);
  else
    DrawButtonDown(Texbtn_bet_150x56_tag2, left + 32, top + 8, down);
  draw_ball(on.second, left + 48, top + 1, down);
}

// The favourite's blink. Those of a place take the colour of the runner's odds to win.
void draw_odds(Pool pool, Selection on, int left, int top, int width) {
  const Color color = getPayColor(odds_of(pool == Pool::place ? Pool::win : pool, on));
  constexpr TextScale size{1.1f, 1.05f};
  draw_text("x", left + 15, top, 20, 33, {.size = size, .color = color});
  DrawF::DrawText(CStr(odds_of(pool, on)), left, top, width, 33, size, color, gDefaultColor, Align::right, false,
                  on == favourite_of(pool) ? 1 : 0);
}

}  // namespace

Rect BetCells::draw_selection(Pool pool, Selection on, int left, int top, bool down) const {
  const bool pair = is_pair_pool(pool);
  const int stake = stake_on(pool, on), right = left + (pair ? 150 : 120);
  const Texture plain = pair ? Texbtn_bet_150x56 : Texbtn_bet_120x56;
  const Texture light = pair ? Texbtn_bet_150x56_light : Texbtn_bet_120x56_light;
  const Rect place = DrawButtonDown(stake > 0 ? light : plain, left + 1, top, down);
  pair ? draw_pair(pool, on, left, top, down) : draw_runner(on.first, left, top, down);
  DrawButtonDown(Texbtn_bet_right_corner, right - 59, top, down);
  if (stake > 0)
    draw_text(CStr(stake), right - 57, top - 1, 50, 23,
              {.size = 0.9f, .color = BetColor(gRaceCardRacNo), .align = Align::right});
  draw_odds(pool, on, pair ? left + 10 : left, top + 23, pair ? 120 : 110);
  return place;
}

void BetCells::draw_runner(int runner, int left, int top, bool down) const {
  {
    const Tint tint(color_of(runner));
    DrawButtonDown(Texbtn_bet_WinNo, left + 1, top, down);
  }
  DrawButtonDown(getMMNoTex(runner, color_of(runner)), left + 13, top - 4, 35, 30, down);
}

Rect BetCells::draw_full_cell(int left, int top, bool down) const {
  const Rect place = DrawButtonDown(Texbtn_all_bet_150x56_arrow, left + 1, top, down);
  draw_text(TxtF::Race_FullBet, left + 1, top, 150, 56, {.size = 0.9f, .color = gDefaultBlack, .align = Align::centre});
  return place;
}

Rect BetCells::draw_bar_button(std::string_view label, int left, int width, bool down) const {
  const Rect place = DrawButtonDown(Texbtn_all_bet_120x40, left, 620, width, 36, down);
  draw_text(label, left, 620, width, 36, {.size = 0.8f, .color = gDefaultBlack, .align = Align::centre, .fit = true});
  return place;
}

void BetCells::draw_guide_arrow(int left) const { DrawSimpleTexture(Texicon_arrow_guide, left, 611, 46, 36); }

Rect RaceCardF::Draw_MultiNo(int lNo, int lLeft, int lTop, Color color, bool lMouseDown) {
  Rect place;
  {
    const Tint tint(Palette::enamel(color));
    place = DrawButtonDown(TexClass_Bar, lLeft, lTop, 58, 56, lMouseDown);
  }
  DrawButtonDown(TexMM_No[lNo], lLeft + 6, lTop + 3, 48, 46, lMouseDown);
  return place;
}

void RaceCardF::Draw_DisableMultiNo(int lLeft, int lTop, int lNo) {
  const Tint tint({0.5f, 0.5f, 0.5f, 0.9f});
  DrawSimpleTexture(TexClass_Bar, lLeft + 1, lTop + 1, 58, 56);
  DrawSimpleTexture(TexMM_No[lNo], lLeft + 7, lTop + 4, 48, 46);
}

void RaceCardF::draw_divider(int left, int top) {
  DrawF::Draw_Line(Divider::upright, left, top, 56, {0.4f, 0.4f, 0.4f, 0.5f});
}

Color RaceCardF::getPayColor(float lBet) {
  if (lBet < 10) return {0.7f, 0, 0, 1};
  if (lBet < 50) return {0.2f, 0.2f, 0.2f, 1};
  return lBet < 100 ? Color{0, 0.5f, 0, 1} : Colors::blue;
}

void RaceCardF::show_refusal(const BetRefusal& refusal) {
  if (refusal) show_text(*refusal);
}
