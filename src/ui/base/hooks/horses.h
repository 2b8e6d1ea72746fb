// What other features call in horses/: the horse list and entries.
#pragma once
#include <string>

namespace HorseListF {
void Start_HorseList();
void SortHorseList();
void PrepareGoldChampList();  // the medal races: it asks when it is time
void SortGoldChampList(int lArrNo);
std::string getTrainTimeStr(int lHorseNo);
void Draw_UserJockeyList();      // the player's jockeys, a dialog of the list and of the home menu
bool user_jockey_list_closed();  // its cross was clicked
}  // namespace HorseListF
