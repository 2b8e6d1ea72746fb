// Which view of itself a screen shows, where the bars of the frame or other screens choose it or follow it.
#pragma once
#include <cstdint>

namespace MapF {
inline int gSelectRegion = 0;              // chosen on the map
inline bool gChangeRegionProcess = false;  // the player's region is changing: what has begun on the map ends there
}  // namespace MapF

namespace UserInfoF {
inline int gUserInfoScreen = 0;      // 0 the office, 3 the choice of the secretary
inline bool gShowUserDetail = true;  // its two panels
inline int gShowUserRecord = 1;      // its page: 1 career, 2 this season, 3 medal races; 0: hidden
inline int gTempGirlNo = 0;          // the secretary that is looked at
}  // namespace UserInfoF

namespace RaceListF {
inline int gSelectTimeTable = 1;   // 1 timetable, 2 last races
inline int gRaceList_StartNo = 1;  // from where on the race list is asked for
}  // namespace RaceListF

namespace RaceCardF {
inline int gRaceCardInfo = 0;              // 0 runners, 1 parade ring, 2 betting
inline int gBetUnit = 1;                   // what a tap stakes
inline std::int64_t gBetTotalCredits = 0;  // all stakes on the card
}  // namespace RaceCardF

namespace HorseListF {
inline int gRaceRegisterScreen = 0;  // the step of an entry; 0: none is under way
}

namespace BreedF {
inline int gBornNewHorseOnly = 0;  // 1: only the new foals are asked for
}
