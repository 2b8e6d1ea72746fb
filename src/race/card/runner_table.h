// The runners of a race card, a row each. In the betting view its last two columns hold the bets.
#pragma once
#include <string_view>

#include "race/card/bet_panels.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"
#include "ui/widgets/view_switch.h"

class RunnerTable {
 public:
  RunnerTable();

  void scroll_to(int runner);
  void Draw_RaceCard();
  void MouseUp();

  // What the columns show; see race/card/runner_cells.h
  struct Choices {
    int gField_Fit_Weight, gField_HosreSkill_Train, gField_User_Group;
  };

 private:
  void draw_headings();
  void draw_row(int runner, int top);
  void tap_runners();
  void tap_betting();

  Choices& choices_;
  ScrollList list_{{20, 110, 1253, 500}, 60};
  ViewSwitch ButField_Fit_Weight, fourth_heading_, fifth_heading_;
  Buttons ButSelectHorse, ButBreedInfo;
  BetPanels bets_;
};
