/*
 * Draws the cells of the betting view: a runner or a pair with its odds and stake, the buttons of
 * the bar, and the numbers to tick. The panels decide what is shown and hand in the button and the
 * corner to draw at. Each cell is painted from the back to the front, so the order of the calls
 * decides what covers what. Odds and stakes are looked up again at each drawing, and nothing is
 * kept here but the pictures.
 */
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
using DrawF::DrawSimpleTexture, DrawF::Tint;

namespace {

NumberGround color_of(int runner) { return getBetNoColor(runner, RunV::gNoofRacingHorse); }

// Tierce and trio have no favourite here and give an empty selection.
Selection favourite_of(Pool pool) {
  switch (pool) {
    case Pool::win: return {gHotWinHorseNo};
    case Pool::place: return {gHotPlaceHorseNo};
    case Pool::quinella: return {gHotQHorseNo1, gHotQHorseNo2};
    case Pool::quinella_place: return {gHotPQHorseNo1, gHotPQHorseNo2};
    case Pool::forecast: return {gHotSQHorseNo1, gHotSQHorseNo2};
    case Pool::tierce:
    case Pool::trio: break;
  }
  return {};
}

void draw_ball(const Button& button, int runner, int left, int top) {
  const float x = float(left), y = float(top);
  DrawBetNo(runner, RunV::gNoofRacingHorse, {x, y, 24, 24}, {x - 4, y - 5, 32, 32}, button);
}

// The sign between the two numbers tells whether their order counts: an arrow if it does, a plain
// tag if not. It starts at left + 34 or + 32, in the gap between the balls, which cover 8 to 32
// and 48 to 72.
void draw_pair(const Button& button, Pool pool, Selection on, int left, int top) {
  draw_ball(button, on.first, left + 8, top + 1);
  if (order_counts(pool))
    DrawSimpleTexture(Textag_record_arrow, left + 34, top + 5);
  else
    draw_on_button(button, Texbtn_bet_150x56_tag2, {left + 32, top + 8});
  draw_ball(button, on.second, left + 48, top + 1);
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

// A pair's cell is 150 wide and a single runner's 120; the corner and the stake are placed from
// the right edge, so they fit both. The lit picture marks a cell with a stake.
void BetCells::draw_selection(Button& button, Pool pool, Selection on, int left, int top) const {
  const bool pair = is_pair_pool(pool);
  const int stake = stake_on(pool, on), right = left + (pair ? 150 : 120);
  const Texture plain = pair ? Texbtn_bet_150x56 : Texbtn_bet_120x56;
  const Texture light = pair ? Texbtn_bet_150x56_light : Texbtn_bet_120x56_light;
  // Comes first, as the number, the corner and the texts lie on top of it.
  draw_button(button, stake > 0 ? light : plain, {left + 1, top});
  pair ? draw_pair(button, pool, on, left, top) : draw_runner(button, on.first, left, top);
  draw_on_button(button, Texbtn_bet_right_corner, {right - 59, top});
  if (stake > 0)
    draw_text(CStr(stake), right - 57, top - 1, 50, 23,
              {.size = 0.9f, .color = BetColor(gRaceCardRacNo), .align = Align::right});
  draw_odds(pool, on, pair ? left + 10 : left, top + 23, pair ? 120 : 110);
}

void BetCells::draw_runner(const Button& button, int runner, int left, int top) const {
  {
    // The block ends the tint before the number is drawn, whose picture is already chosen by the
    // colour.
    const Tint tint(color_of(runner));
    draw_on_button(button, Texbtn_bet_WinNo, {left + 1, top});
  }
  draw_on_button(button, getMMNoTex(runner, color_of(runner)), {left + 13, top - 4, 35, 30});
}

void BetCells::draw_full_cell(Button& button, int left, int top) const {
  draw_button(button, Texbtn_all_bet_150x56_arrow, {left + 1, top});
  draw_text(TxtF::Race_FullBet, left + 1, top, 150, 56, {.size = 0.9f, .color = gDefaultBlack, .align = Align::centre});
}

// Top and height are fixed to the bar that BetPanels draws, whose text buttons also start at 620.
// Move them together.
void BetCells::draw_bar_button(Button& button, std::string_view label, int left, int width) const {
  draw_button(button, Texbtn_all_bet_120x40, {left, 620, width, 36});
  draw_text(label, left, 620, width, 36, {.size = 0.8f, .color = gDefaultBlack, .align = Align::centre, .fit = true});
}

void BetCells::draw_guide_arrow(int left) const { DrawSimpleTexture(Texicon_arrow_guide, left, 611, 46, 36); }

void RaceCardF::Draw_MultiNo(Button& button, int lNo, int lLeft, int lTop, Color color) {
  {
    // Colours the plate alone; the number is drawn after the block.
    const Tint tint(Palette::enamel(color));
    draw_button(button, TexClass_Bar, {lLeft, lTop, 58, 56});
  }
  draw_on_button(button, TexMM_No[lNo], {lLeft + 6, lTop + 3, 48, 46});
}

// Takes no button, so it can't be tapped. Here the tint lasts to the end and greys the number as
// well as the plate.
void RaceCardF::Draw_DisableMultiNo(int lLeft, int lTop, int lNo) {
  const Tint tint({0.5f, 0.5f, 0.5f, 0.9f});
  DrawSimpleTexture(TexClass_Bar, lLeft + 1, lTop + 1, 58, 56);
  DrawSimpleTexture(TexMM_No[lNo], lLeft + 7, lTop + 4, 48, 46);
}

void RaceCardF::draw_divider(int left, int top) {
  DrawF::Draw_Line(Divider::upright, left, top, 56, {0.4f, 0.4f, 0.4f, 0.5f});
}

// Each limit belongs to the colour above it: 49.9 is grey, 50 green and 100 blue.
Color RaceCardF::getPayColor(float lBet) {
  if (lBet < 10) return {0.7f, 0, 0, 1};
  if (lBet < 50) return {0.2f, 0.2f, 0.2f, 1};
  return lBet < 100 ? Color{0, 0.5f, 0, 1} : Colors::blue;
}

// Takes the answer of a bet as it comes: an empty one shows nothing.
void RaceCardF::show_refusal(const BetRefusal& refusal) {
  if (refusal) show_text(*refusal);
}
