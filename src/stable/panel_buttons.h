// The buttons of the horse's panels that lessons point at, each by the number of its training, food, item or skill.
#pragma once
#include "ui/base/tap.h"

namespace MainScrF {
inline Buttons ButNewTrain, ButNewEat, ButNewItemUpgrade, ButHorseSkillNo;
}
