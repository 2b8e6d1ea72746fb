// The first choice of a new player, on the start scene.
#pragma once
#include <array>

#include "ui/base/tap.h"

class LanguageDialog {
 public:
  void draw();
  void press_buttons();
  void tap();

 private:
  std::array<Button, 4> languages_;
  Button ButLanguageClose;
};
