// The table of the horse list: a row for each horse, the best rated first, with the columns of the present tab.
#pragma once
#include <cstdint>

#include "core/checked.h"
#include "ui/base/tap.h"
#include "ui/widgets/view_switch.h"

namespace HorseListF {

class HorseTable {
 public:
  HorseTable();  // with the selected horse at the top
  void update();
  void draw();
  void tap();

 private:
  void draw_heading();
  void draw_row(int row, int top);
  void draw_tab_cells(int row, int top);
  void draw_condition(int row, int column, int top);
  void draw_advice(int row, int left, int top);
  void draw_items(int row, int left, int top);
  void draw_king_entry(int row, int left, int top);
  void turn_views();

  bool horse_king_is_on_;  // as it was at the opening
  std::int64_t selected_ = 0;
  ViewSwitch ButTiredAndFit, ButAgeAndPeriod, ButTrainListAndTime, ButSeriesAndGoldChamp;

  // By the row of gHOR
  Buttons ButHorseList, ButHorseChangeName, ButHorseComment, ButHorseBreed, ButHorseKingRegister;
  Buttons ButHorseTrainEat1, ButHorseTrainEat2;
  Array<Buttons, 5> ButHorseItemUpgrade;  // items 1 to 4
};

}  // namespace HorseListF
