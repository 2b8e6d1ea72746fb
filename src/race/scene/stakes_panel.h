// The player's bets on the race in one row along the bottom edge. What would win if the race ended now blinks.
#pragma once
#include <vector>

#include "rules/bet_selections.h"

class StakesPanel {
 public:
  StakesPanel();  // from the confirmed stakes, which no longer change
  bool empty() const { return pools_.empty(); }
  void draw() const;

 private:
  struct Bets {
    Pool pool;
    std::vector<Selection> selections;
    std::vector<BetLine> lines;
  };

  // Each draws from x on, and gives back where it ended.
  int draw_runners(const Bets& bets, int x) const;
  int draw_pairs(const Bets& bets, int x) const;

  std::vector<Bets> pools_;  // those with a stake
};
