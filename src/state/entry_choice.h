// The race that the selected horse is being entered in, and the jockey whose chances are looked at.
#pragma once

namespace HorseListF {
inline int gSelectRacNo = 0;           // a slot of the player's region
inline int gSelectJockeyTick = 0;      // how well he rides the horse's running method; 2 is the double tick
inline int gSelectJockeyMatchPer = 0;  // his rapport with the horse, in percent
}  // namespace HorseListF
