// What the home screen shows; other screens choose it too.
#pragma once

namespace MainScrF {
inline int gMainScreen = 0;       // open part of the home screen: 19 event links, 20 open a region, 21 registered races
inline int gSelectHorseNo = 0;    // the selected horse, a row of gHOR
inline int gSelectHorseInfo = 0;  // its open panel: 2 skills, 3 training and feeding, 4 equipment; else none
inline bool gMissionLight = false;
}  // namespace MainScrF

namespace FuncListF {
inline bool gShowUserJockeyList = false;  // the player's jockeys stand over the menu
}
