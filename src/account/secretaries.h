// The eight secretaries: their cards, and a new player's choice among them.
#pragma once
#include "ui/base/tap.h"

namespace LoginScrF {
// Gives back where the card can be tapped: nowhere as long as she is locked. With lAllowChange the next one to unlock
// shows how far the player has come.
Rect DrawSelectGirlBox(int lGirl, int lCurGirlNo, float lLeft, float lTop, bool lMDSelect, bool lAllowChange);
}  // namespace LoginScrF

class SecretaryDialog {
 public:
  void draw();
  void tap();

 private:
  Buttons ButSelectGirl;  // from 1
  Button ButSelectGirlConfirm, ButSelectGirlClose;
};
