// What the home screen shows; other screens choose it too.
#pragma once
#include <string>

namespace HomeDialog {
enum : int { none, race_result = 4, medal_result, bet_result, event_links = 19, open_region, registered_races };
}
namespace HomePanel {
enum : int { none, skills = 2, training, equipment };
}

namespace HorseListF {
inline int gHorseListScreen = 0;           // its tab; 4: the region's races
inline bool gShowRegisterGroup = false;    // the choice among the kinds of race lies over it
inline int gSelectSeriesAndGoldChamp = 1;  // a column of its records: 1 results, 2 medal races, 3 championship
}  // namespace HorseListF

namespace MainScrF {
inline int gMainScreen = HomeDialog::none;
inline int gSelectHorseNo = 1;  // a row of gHOR, or none: ask selected_horse() of rules/horse_store.h
inline int gSelectHorseInfo = HomePanel::none;
inline int gShowHorseRecord = 0;  // the page of the horse's record that lies over the panel, 1 to 3; 0: closed

inline bool gUpdateFocusHorse = true;        // the camera has to go to the selected horse
inline bool gHaveUpdateStableHorse = false;  // horses have come, gone or changed: the stalls are filled anew

// What is chosen in the panels; 0: nothing
inline int gSelectHorseSkill = 0, gSelectTrainNo = 0, gSelectEatNo = 0;
inline int gSelectTrainOrEat = 1;  // the page that shows: 1 trainings, 2 foods
inline int gTrainingStatus = 0;    // not 0 while a training or a feeding is shown
inline std::string gTips_Desc;     // the trainer's advice in words

inline std::string gSendHorseName, gHorseComment;  // as typed, for H08 and H06

// While one of these is set, the home screen polls nothing: its own request is under way, or a race's or a bet's result
// is being announced.
inline bool gMainScrConnecting = false, gResult_Process = false, gCheckBetting = false;
inline bool poll_was_refused = false;  // then the first of them stays set until the screen is entered again

// What the home screen shows by itself: the daily gift and the hint at the missions once a run, the offer of a ranch
// once for each region, the event links once an hour.
inline int gFirstDispEvents = 0;
inline bool gFirstDisplayMission = true;
inline int gKeepRegion = 0;
inline std::string gEventLink_RefreshTime;
inline bool gMissionLight = false;
}  // namespace MainScrF

namespace FuncListF {
inline bool gShowUserJockeyList = false;  // the player's jockeys stand over the menu
}
