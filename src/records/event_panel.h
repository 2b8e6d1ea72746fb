// The right of the record scene: when the selected championship runs, and the ways to its rankings, help and entry.
#pragma once
#include "ranking/panel.h"
#include "ui/base/tap.h"

namespace RecordF {

class EventPanel {
 public:
  void draw(int event);
  bool take_tap(int event, ranking::Panel& ranking);

 private:
  Button ButRegHorse, ButCurRecord, ButRecordHistory, ButRecordHelp;
};

}  // namespace RecordF
