// The player's record, on three pages: his career, this season, and the medal races. It slides in from the right.
#pragma once
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

class RecordPanel {
 public:
  void draw();
  void tap();

 private:
  void draw_season(int left, int top);

  Button ButPrevious, ButNext;
  ScrollList season_{{}, 48};
};
