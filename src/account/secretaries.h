// The eight secretaries: their cards, and a new player's choice among them.
#pragma once
#include "ui/base/tap.h"

namespace LoginScrF {
// A locked one cannot be tapped. With lAllowChange the next one to unlock shows how far the player has come.
void DrawSelectGirlBox(Button& button, int lGirl, int lCurGirlNo, float lLeft, float lTop, bool lAllowChange);
}  // namespace LoginScrF

// The box with all eight cards and Confirm.
class SecretaryCards {
 protected:
  void draw(int chosen, bool with_next);  // with_next: the way to the next one shows, and there is room for its button

  Buttons ButSelectGirl;  // from 1
  Button ButSelectGirlConfirm, ButSelectGirlClose;
  Point beside_confirm;
};

class SecretaryDialog : SecretaryCards {
 public:
  void draw();
  void tap();
};
