// The list of the ranch's horses. Its last two columns each show one of two things.
#pragma once
#include "ranch/rows.h"
#include "ui/base/scroll_list.h"
#include "ui/widgets/view_switch.h"

// Name, styles, sex and age, in a cell of 300
void draw_ranch_horse(int row, int left, int top);

class RanchTable {
 public:
  void draw();
  bool tap_heading();
  void tap_row();

 private:
  void draw_line(const RanchF::Line& line, int top) const;

  ScrollList list_{{20, 110, 883, 554}, RanchF::line_height};
  ViewSwitch third_title_, fourth_title_;
  int gField_Star_Skill = 1;      // 1 stars and distances, 2 whether it may be given away
  int gField_HosreAction_FM = 1;  // 1 skills, 2 parents
};
