// Whether the race of the open card may be watched, and the way to the racecourse.
#pragma once

namespace RaceCardF {

int own_runner();  // the player's first, 0 for none

bool RaceButtonOn();  // the race may be watched
void RaceStart();     // shows it, asks the server for its result first, or says that it is too early

}  // namespace RaceCardF

namespace RaceF {
bool CheckRacingStart();  // the seed and every place are known
}
