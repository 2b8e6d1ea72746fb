// The buttons of the panels and dialogs that lessons point at; trainings, foods, items and skills by their numbers.
#pragma once
#include "ui/base/tap.h"

namespace MainScrF::inline of_run {
inline Buttons ButNewTrain, ButNewEat, ButNewItemUpgrade, ButHorseSkillNo;
inline Button ButEventLinkClose;
}  // namespace MainScrF::inline of_run
