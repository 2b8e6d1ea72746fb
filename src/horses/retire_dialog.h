// The three ways out of the stable for the selected horse: to the legends, to the breeding farm, or into retirement.
#pragma once
#include "ui/base/tap.h"

namespace HorseListF {

class RetireDialog {
 public:
  void draw();
  void tap();

 private:
  Button ButSelectRetireClose, ButSelectRetireLegend, ButSelectRetireBreed, ButSelectRetireQuit;
};

}  // namespace HorseListF
