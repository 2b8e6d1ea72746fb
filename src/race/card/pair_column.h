// A column of the betting view: in each row the pair of that runner and the selected one, and beside it a tick for a
// bet on all pairs of the ticked runners.
#pragma once
#include "race/card/bet_cells.h"
#include "ui/base/tap.h"

class PairColumn {
 public:
  // offset: within the table's last column. selected_place: in a forecast, where the selected runner finishes.
  PairColumn(Pool pool, int offset, int selected_place = 1) : pool_(pool), offset_(offset), place_(selected_place) {}

  void draw_row(const BetCells& cells, int runner, int left, int top);
  void draw_bar(const BetCells& cells);
  void MouseUp();

 private:
  Selection pair_with(int runner) const;
  bool has_ticks() const { return pool_ != Pool::forecast || place_ == 2; }  // the two of a forecast share theirs

  Pool pool_;
  int offset_, place_;
  PerRunner<bool> ticked_;
  Buttons ButBet, ButMultiBetNo;
  Button ButFull, ButMultiBet;
};
