// Tierce or trio in the betting view: bankers and legs are ticked in the rows, and a panel lists the lines.
#pragma once
#include "state/stakes.h"
#include "ui/base/tap.h"

class LinePanel {
 public:
  explicit LinePanel(Pool pool) : pool_(pool) {}

  void draw_row(int runner, int left, int top);
  void draw_panel();
  void MouseUp();

 private:
  // No runner is both, and a line has two bankers at most.
  bool may_be_banker(int runner) const;
  bool may_be_leg(int runner) const { return !ticked_.bankers[runner]; }

  void draw_legend();
  void draw_cost();

  Pool pool_;
  BetLine ticked_;
  Buttons ButBanker, ButLeg;
  Button ButTFull, ButAddBet;
};
