// The dialog of the ranch in which five horses of one kind and grade are ticked, to become one with a star more.
#pragma once
#include "core/checked.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

class Combination {
 public:
  void open();  // with all that are like the selected horse, the first five of them ticked
  void draw();
  void tap();

 private:
  struct Candidate {
    int row;
    bool ticked;
  };

  void draw_candidate(int number, int top) const;
  void tap_candidate(int number);
  void confirm() const;
  int ticks() const;

  List<Candidate> candidates_;  // number 1 is element 0
  int cursor_ = 1;
  ScrollList list_{{}, 60};
  Button ButRanchCombineClose, ButCombineConfirm;
};
