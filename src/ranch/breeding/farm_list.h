// One of the farm's three lists, with what its rows offer: more births for a parent, a stable or a friend for a foal.
#pragma once
#include "ranch/breeding/rows.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

class FarmList {
 public:
  explicit FarmList(BreedF::Role role);

  void draw();  // these two only while it is open
  bool tap();

 private:
  void draw_row(int row, int top);
  void draw_births(int row, float top);
  void draw_growth(int row, float top);

  const BreedF::Role role_;
  BreedF::Herd& herd_;
  ScrollList list_;
  Buttons ButAddAge, ButToRace, ButToFriend;  // by the row of gBHO
};
