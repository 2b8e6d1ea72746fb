// The title of a table's column that has several views, with an arrow at both ends.
#pragma once
#include <string_view>

#include "ui/base/tap.h"

class ViewSwitch {
 public:
  void draw(std::string_view title, int column, float table_left, float top);  // after the table's heading
  bool turn(int& view, int views, Sound sound) const;  // round the views 1 to `views`; true if it was clicked

 private:
  Button back_, on_;
};
