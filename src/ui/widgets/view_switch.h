// The title of a column that has several views, with an arrow at both ends. Not for scroll views.
//
//   age_.draw(titles[view], age_column, left, top);         // in Draw_Main
//   if (age_.turn(view, 3, SoundF::AudClick)) return;      // in MouseUp
#pragma once
#include <string_view>

#include "ui/base/tap.h"

class ViewSwitch {
 public:
  enum Forward { to_the_right, to_the_left };

  void draw(std::string_view title, int column, float table_left, float top);  // after the table's heading
  void draw_at(std::string_view title, float left, float top, float width);    // without a table

  // Steps round through the views, which count from 1. One beyond them stands for the first. True if it was clicked.
  bool turn(int& view, int views, Sound sound, Forward forward = to_the_right) const;

 private:
  Button left_, right_;
};
