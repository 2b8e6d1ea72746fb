// The best trainers and horses of the player's chat room, in this season or the last, as a dialog of the chat window.
// It is used like ranking::Panel.
#pragma once
#include "ranking/panel.h"

namespace ranking {

class RoomPanel {
 public:
  void open() { choose_subject(trainers); }
  void update() { panel_.update(); }
  bool is_open() const { return panel_.is_open(); }
  void draw();
  bool take_tap();

 private:
  enum Subject { trainers = 1, horses };  // as the points table numbers them
  enum Season { current, previous };
  void choose_subject(Subject subject);
  void choose_season(Season season);

  bool shows_owners_ = false;  // begins anew with each subject
  Panel panel_{shows_owners_};
  Subject subject_ = trainers;
  Season season_ = current;
  Buttons ButSubject, ButSeason;
  Button ButPointList;
};

}  // namespace ranking
