// Which view of itself a screen shows, where the bars of the frame or other screens choose it or follow it.
#pragma once
#include <cstdint>

#include "core/lifetime.h"

namespace MapF {
inline int& gSelectRegion = of_login;          // chosen on the map
inline bool& gChangeRegionProcess = of_login;  // the player's region is changing: what has begun on the map ends there
}  // namespace MapF

namespace OfficeView {
enum : int { office, secretary_choice = 3 };
}
namespace Timetable {
enum : int { fixture = 1, last_races };
}

namespace UserInfoF {
inline int& gUserInfoScreen = of_login;         // an OfficeView
inline bool& gShowUserDetail = of_login(true);  // its two panels
inline int& gShowUserRecord = of_login(1);      // its page: 1 career, 2 this season, 3 medal races; 0: hidden
inline int& gTempGirlNo = of_login;             // the secretary that is looked at
}  // namespace UserInfoF

namespace RaceListF {
inline int& gSelectTimeTable = of_login(Timetable::fixture);
inline int& gRaceList_StartNo = of_login(1);  // from where on the race list is asked for
}  // namespace RaceListF

namespace RaceCardF {
inline int& gRaceCardInfo = of_login;              // 0 runners, 1 parade ring, 2 betting
inline int& gBetUnit = of_login(1);                // what a tap stakes
inline std::int64_t& gBetTotalCredits = of_login;  // all stakes on the card
}  // namespace RaceCardF

namespace HorseListF {
inline int& gRaceRegisterScreen = of_login;  // the step of an entry; 0: none is under way
}

namespace BreedF {
inline int& gBornNewHorseOnly = of_login;  // 1: only the new foals are asked for
}
