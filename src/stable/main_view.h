// The column of buttons at the right edge of the home screen. They stand here for the lessons that point at them.
#pragma once
#include "ui/base/tap.h"

namespace MainScrF::inline of_run {
inline Button ButHorseNameUp, ButHorseList, ButHorseNameDown;
inline Button ButHorseTraining, ButHorseItem, ButHorseSkill, ButRegister, ButHorseRecord;
}  // namespace MainScrF::inline of_run
