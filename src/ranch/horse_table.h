// The list of the ranch's horses. Its last two columns each show one of two things.
#pragma once
#include "ranch/rows.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

// Name, styles, sex and age, in a cell of 300
void draw_ranch_horse(int row, int left, int top);

class RanchTable {
 public:
  void draw();
  bool tap_heading();
  void tap_row();

 private:
  struct Choice {
    void draw(std::string_view title, float left, float width);
    bool tap();

    bool shows_other = false;
    Button ButTitle;
  };

  void draw_line(const RanchF::Line& line, int top) const;

  ScrollList list_{{20, 110, 883, 554}, RanchF::line_height};
  Choice stars_or_transfer_, skills_or_parents_;
};
