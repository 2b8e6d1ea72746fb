// The betting view's share of the runner table: a column for win or place, one for the other pools, and the bar
// below with undo and confirm.
#pragma once
#include <array>
#include <span>
#include <string>

#include "race/card/bet_cells.h"
#include "race/card/line_panel.h"
#include "race/card/pair_column.h"

class BetPanels {
 public:
  void draw_cells(int runner, int single_left, int combination_left, int top);  // within the scrolled rows
  void draw_bar_and_lines();
  void MouseUp();  // while betting is open

 private:
  // What gField_Q_PQ_SQ_T chooses: columns of pairs, or lines.
  struct Offer {
    std::span<PairColumn> pairs{};
    LinePanel* lines = nullptr;
  };
  Offer offer();
  std::span<PairColumn> pair_columns() { return offer().pairs; }
  LinePanel* line_panel() { return offer().lines; }

  void draw_bar();

  BetCells cells_;
  std::array<PairColumn, 2> quinellas_{{{Pool::quinella, 0}, {Pool::quinella_place, 230}}};
  std::array<PairColumn, 2> forecasts_{{{Pool::forecast, 0, 1}, {Pool::forecast, 170, 2}}};
  LinePanel tierce_{Pool::tierce}, trio_{Pool::trio};
  Buttons ButBetWinPlace;
  Button ButWinPlaceFull, ButCancelBet, ButConfirmBet;
};

std::string single_pool_title();
std::string combination_title();
