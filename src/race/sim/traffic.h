// What happens when a runner comes up behind another one.
#pragma once

namespace RunF {

void CalFrontMove(int lHorseNo, float lMove);  // at the end of an interval: who gives way
void squeeze_by(int runner);                   // at every step in the home straight: he and those beside him move over

}  // namespace RunF
