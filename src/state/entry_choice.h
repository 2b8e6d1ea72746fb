// The race that the selected horse is being entered in, and the jockey whose chances are looked at.
#pragma once
#include "core/lifetime.h"

namespace HorseListF {
inline int& gSelectRacNo = of_login;           // a slot of the player's region
inline int& gSelectJockeyTick = of_login;      // how well he rides the horse's running method; 2 is the double tick
inline int& gSelectJockeyMatchPer = of_login;  // his rapport with the horse, in percent
}  // namespace HorseListF
