// The jockeys by name, and those who have ridden for the player.
#pragma once
#include <string>

namespace JockeyF {

void getJockeyList();  // all jockeys, with their names in the player's language

void ClearUserJockeyList();
int getUserJockeyArrNo(int lJOCID);  // the jockey's row in gUJO, 0 for none

// After a race: the place that the player's horse came in, and the race's slot.
void UpdateUserJockeyList(int lJOCID, int lJockeyFriend, int lRunNo, int lRacNo);

std::string RandomName(int lTempRegion);  // for a new trainer, put together from three jockeys; Chinese only

}  // namespace JockeyF
