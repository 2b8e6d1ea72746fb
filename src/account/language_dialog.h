// The first choice of a new player, on the start scene.
#pragma once

#include "ui/base/tap.h"

class LanguageDialog {
 public:
  void draw();
  void tap();

 private:
  Buttons languages_;
  Button ButLanguageClose;
};
