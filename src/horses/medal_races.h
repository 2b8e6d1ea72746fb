// The medal races beside the horses: first those that take entries, then those that are over.
#pragma once
#include "ui/base/tap.h"
#include "ui/widgets/view_switch.h"

namespace HorseListF {

class MedalRaces {
 public:
  void draw();
  void tap();

 private:
  void draw_heading();
  void draw_race(int race, int top);
  void draw_entry(int race, int horse, int top);
  void draw_price(int race, int horse, int top);

  ViewSwitch ButField_GoldChamp_Condition;
  Buttons ButFCR_Register;  // by the row of gFCR
  Button ButGoldChampHelp;
};

}  // namespace HorseListF
