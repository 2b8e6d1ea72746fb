// A dialog of the home menu: which of the four record servers is nearest to the player.
#pragma once
#include "core/lifetime.h"
#include "ui/base/tap.h"

namespace FuncListF {
inline bool& gShowServerLocal = of_login;   // until its cross is tapped, or the server has agreed
inline int& gSelectServerLocal = of_login;  // 1 to 4
}  // namespace FuncListF

class ServerChooser {
 public:
  static void open();
  void draw();
  void tap();

 private:
  Button ButServerLocalClose, ButServerLocalConfirm;
  Buttons ButServer;
};
