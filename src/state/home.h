// What the home screen shows; other screens choose it too.
#pragma once
#include <string>

#include "core/lifetime.h"

namespace HomeDialog {
enum : int { none, race_result = 4, medal_result, bet_result, event_links = 19, open_region, registered_races };
}
namespace HomePanel {
enum : int { none, skills = 2, training, equipment };
}
namespace CarePage {
enum : int { trainings = 1, foods };  // of the training panel
}

namespace HorseListF {
namespace Tab {
enum : int {
  information,
  skills,
  training,
  equipment,
  local_races,
  records,
  international_races,
  horse_king,
  medal_races
};
}
namespace RecordView {
enum : int { results = 1, medal_wins, championship };
}
inline int& gHorseListScreen = of_login;     // its tab
inline bool& gShowRegisterGroup = of_login;  // the choice among the kinds of race lies over it
inline int& gSelectSeriesAndGoldChamp = of_login(RecordView::results);
}  // namespace HorseListF

namespace MainScrF {
inline int& gMainScreen = of_login;
inline int& gSelectHorseNo = of_region(1);  // a row of gHOR, or none: ask selected_horse() of rules/horse_store.h
inline int& gSelectHorseInfo = of_login;
inline int& gShowHorseRecord = of_login;  // the page of the horse's record that lies over the panel, 1 to 3; 0: closed

inline bool& gUpdateFocusHorse = of_region(true);       // the camera has to go to the selected horse
inline bool& gHaveUpdateStableHorse = of_region(true);  // horses have come, gone or changed: the stalls are filled anew

// What is chosen in the panels; 0: nothing
inline int &gSelectHorseSkill = of_login, &gSelectTrainNo = of_login, &gSelectEatNo = of_login;
inline int& gSelectTrainOrEat = of_login(CarePage::trainings);
inline int& gTrainingStatus = of_login;     // not 0 while a training or a feeding is shown
inline std::string& gTips_Desc = of_login;  // the trainer's advice in words

inline std::string &gSendHorseName = of_login, &gHorseComment = of_login;  // as typed, for H08 and H06
}  // namespace MainScrF

namespace MainScrF::inline of_run {
// What the home screen shows by itself: the daily gift once a day, the hint at the missions once a run, the offer of a
// ranch once for each region, the event links once an hour.
inline int gFirstDispEvents = 0;  // the day on which it has last looked for that gift
inline bool gFirstDisplayMission = true;
inline int gKeepRegion = 0;
inline std::string gEventLink_RefreshTime;
inline bool gMissionLight = false;
}  // namespace MainScrF::inline of_run

namespace FuncListF {
inline bool& gShowUserJockeyList = of_login;  // the player's jockeys stand over the menu
}
