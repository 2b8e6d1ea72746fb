// What the home screen tells of the selected horse: a strip at the foot, or beside the panels of skills and training
// its whole card. The buttons stand here for the lessons that point at them.
#pragma once
#include "ui/base/tap.h"

namespace MainScrF::inline of_run {
inline Button ButChangeHorseName, ButHorseInfo_Change, ButHorseInfoBreed;
inline Button ButSkillLaunch, ButTrainerTip, ButInputHorseComment;
}  // namespace MainScrF::inline of_run
