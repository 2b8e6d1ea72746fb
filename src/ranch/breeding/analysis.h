// The trainer's analysis of the selected pair (C10): how likely its foal is to gain a star, why, and how far its skills
// can go. It is paid for with a diamond or a video, and holds for the season: the next one favours other parents.
#pragma once
#include <string>

#include "core/lifetime.h"
#include "ui/base/tap.h"

namespace BreedInfoF {

inline bool& gShowBreedTrainerHelp = of_login;

std::string rate_line();  // with "???" until the pair is analysed
void ask_trainer();       // shows the analysis, or offers it
void Draw_BreedTrainerHelp(Button& close);

}  // namespace BreedInfoF
