// The race of the open card: what it is, whether its time has come, and the way to the racecourse.
#pragma once

namespace RaceCardF {

void describe_race();  // takes gCur_Race... from the race table
bool is_medal_race();
bool is_next_race();  // by the race clock
int own_runner();     // the player's first, 0 for none

bool RaceButtonOn();  // the race may be watched
void RaceStart();     // shows it, asks the server for its result first, or says that it is too early

}  // namespace RaceCardF

namespace RaceF {
bool CheckRacingStart();  // the seed and every place are known
}
