// The records that belong to no championship: their menu, and the buttons that the winners of the series have.
#pragma once
#include "core/lifetime.h"
#include "ranking/panel.h"
#include "ui/base/tap.h"

namespace RecordF {

inline bool& gShowOtherRecordGroup = of_login;  // the menu is open

class RecordMenu {
 public:
  void draw();  // its button, and itself while it is open
  bool take_tap(ranking::Panel& ranking);

 private:
  Button ButOtherRecord;
  Buttons ButEntry;
};

class SeriesWinners {
 public:
  void draw(ranking::Panel& ranking, int series);
  bool take_tap(ranking::Panel& ranking);

 private:
  Button ButSeriesDetail;
  Buttons ButSeriesNo;
};

}  // namespace RecordF
