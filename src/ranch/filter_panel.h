// The panel beside the ranch's list whose switches hide horses: by stars, distance, sex, style and transfer.
#pragma once
#include "ranch/rows.h"
#include "ui/base/tap.h"

class FilterPanel {
 public:
  void draw();
  bool tap() const;  // true: one of its switches

 private:
  void draw_switch(RanchF::Sort sort, float left, float top);

  Buttons ButSwitch;
};
