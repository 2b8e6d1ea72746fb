// The last step of an entry: the jockeys who offer to ride the selected horse, and the search for one more.
#pragma once
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

namespace HorseListF {

class JockeyChoice {
 public:
  void draw();
  void tap();
  bool is_hiring();  // the finger is on a jockey's button

 private:
  void draw_row(int row, float top);
  void draw_buttons(float left);
  void hire(int row);

  ScrollList offers_{{}, 60};
  bool gShowUserJockeyList = false;
  Buttons ButSelectJockey, ButJockeyRegister;  // by row
  Button ButSelectJockeyClose, ButUsedJockey, ButSkillLaunch, ButJockeyAdd;
};

}  // namespace HorseListF
