// What the trainer advises for a horse: up to two trainings, up to two foods, and a word on its state.
#pragma once

namespace MainScrF {
void getTips(int lHorseNo);  // writes gTips_TrainNo1 to gTips_EatNo2 of that row, and gTips_Desc
}
