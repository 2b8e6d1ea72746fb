/*
 * Draws the betting columns and the bar below them, and turns taps into bets. Two shared fields
 * choose the pools: gField_Win_Place for the single column and gField_Q_PQ_SQ_T for the
 * combinations. Titles, cells and taps read them afresh, so a change of field takes effect
 * everywhere without further calls.
 */
#include "race/card/bet_panels.h"

#include "net/pump.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace PubF;
using namespace RaceCardF;

namespace {

Pool single_pool() { return gField_Win_Place == 1 ? Pool::win : Pool::place; }

}  // namespace

std::string single_pool_title() { return std::string(title_of(single_pool())); }

std::string combination_title() {
  std::string title;
  // Pools that share the chosen panel are joined by a slash, in the order of all_pools.
  for (const Pool pool : all_pools)
    if (panel_of(pool) == gField_Q_PQ_SQ_T) title += (title.empty() ? "" : "/") + std::string(title_of(pool));
  return title;
}

// A panel offers either columns of pairs or one panel of lines. The empty offer at the end also
// covers field values that name no panel.
BetPanels::Offer BetPanels::offer() {
  using namespace BetPanel;
  switch (Kind(gField_Q_PQ_SQ_T)) {
    case quinellas: return {.pairs = quinellas_};
    case forecasts: return {.pairs = forecasts_};
    case tierce: return {.lines = &tierce_};
    case trio: return {.lines = &trio_};
    case behind_last: break;
  }
  return {};
}

void BetPanels::draw_cells(int runner, int single_left, int combination_left, int top) {
  // The button's index is the runner, which is how MouseUp learns whom a tap is for.
  Button& single = ButBetWinPlace[runner];
  cells_.draw_selection(single, single_pool(), {runner}, single_left, top);
  for (PairColumn& column : pair_columns()) column.draw_row(cells_, runner, combination_left, top);
  if (line_panel()) line_panel()->draw_row(runner, combination_left, top);
}

void BetPanels::draw_bar_and_lines() {
  if (gBetOpen) draw_bar();
  if (line_panel()) line_panel()->draw_panel();
}

void BetPanels::draw_bar() {
  BoxF::Draw_NewBox(BoxLook::green, 220, 615, 1050, 65, false);
  // Cancelling and confirming need a bet to work on, so both appear once the history holds one.
  if (!gBetHistory.empty()) {
    draw_text_button(ButCancelBet, TxtF::Bet_CancelBet1, {250, 620, 170},
                     {.color = {0.4f, 0.4f, 0.4f, 0.9f}, .ink = {0.8f, 0.8f, 0.8f, 1}});
    draw_text_button(ButConfirmBet, TxtF::Bet_ConfirmBet1, {440, 620, 170}, {.color = {0.5f, 0.1f, 0.1f, 0.9f}});
    DrawF::DrawQty(gBetLastSeqNo, 600, 625);
  }
  cells_.draw_bar_button(ButWinPlaceFull, TxtF::Race_FullBet, 651, 120);
  for (PairColumn& column : pair_columns()) column.draw_bar(cells_);
}

// The first button that was clicked ends the call, so one tap does one thing here. The pool is
// read at the tap, so the bet goes to the one now chosen.
void BetPanels::MouseUp() {
  if (ButConfirmBet.clicked(SoundF::AudSelect)) return send_bets();
  if (ButCancelBet.clicked(SoundF::AudSelect)) return ReduceBetHistory();
  if (ButWinPlaceFull.clicked(SoundF::AudCredits)) return show_refusal(BetFullCredits(single_pool()));
  if (const auto runner = ButBetWinPlace.clicked(SoundF::AudCredits))
    return show_refusal(BetCredits(single_pool(), {*runner}));
  for (PairColumn& column : pair_columns()) column.MouseUp();
  if (line_panel()) line_panel()->MouseUp();
}
