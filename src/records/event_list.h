// The left and the middle of the record scene: the categories of championships, and those of the chosen one.
#pragma once
#include "core/lifetime.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

namespace RecordF {

// They last from one visit to the next.
inline int& gSelectRaceEventType = of_login(1);  // a Category
inline int& gSelectEventNo = of_login;           // 0 for none

class EventList {
 public:
  static bool suit_level();  // leads a newcomer to his category, and one who has just outgrown it away; true if it did

  void draw();
  bool take_category_tap();
  bool take_row_tap();

 private:
  void draw_categories();

  ScrollList rows_{{195, 60, 750, 600}, 100};
  Buttons ButCategory;
};

}  // namespace RecordF
