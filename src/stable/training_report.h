// The report that slides in over a training: what has changed in the horse since gOldTrain was taken.
#pragma once
#include "ui/base/animated.h"

namespace MainScrF {
void Draw_TrainingResult(int row, DrawF::MoveIn& slid);
}
