// The rules of the international races and of the medal races, each a dialog that only its cross answers.
#pragma once
#include "ui/base/tap.h"

namespace HorseListF {
void Draw_INTHelp(Button& close);
void Draw_GoldChampHelp(Button& close);
}  // namespace HorseListF
