// Missions, the banners of the home screen, and the daily gifts.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"
#include "core/fresh.h"
#include "core/lifetime.h"
#include "core/rows.h"
#include "state/reward.h"

namespace PubF {

inline Fresh& gEvents_Fresh = of_season;  // all that one reply tells: these, the horse sale and its featured horses

// Event slots 1 to 50
using EventNumbers = Array<int, 51>;
using EventTexts = Array<std::string, 51>;
inline EventNumbers& gEVT_No = of_season;  // the slot itself, 0 for an empty one; nothing reads it
inline EventNumbers &gEVT_EventNo = of_season, &gEVT_Sort = of_season, &gEVT_Type = of_season, &gEVT_Reply = of_season,
                    &gEVT_AccValue = of_season, &gEVT_SortNo = of_season, &gEVT_Finish = of_season,
                    &gUserEvent = of_season;
inline Array<std::int64_t, 51>& gEVT_RaceCount = of_season;
inline EventTexts &gEVT_StartDate = of_season, &gEVT_EndDate = of_season, &gEVT_SortStr = of_season;
inline Array<Reward, 51>& gEVT_Reward = of_season;
inline std::int64_t& gUserEventRaceCount = of_season;
inline int& gUserEventValueGet = of_season;  // deeds that have brought a mission forward since
inline Fresh& gUserEvent_Fresh = of_season;  // how far he is

// Banners
inline constexpr int first_purchase_banner = 9;  // of gEVK_Type, and of the texts beside them
inline Rows gEVK{of_season};
inline Column<std::string> gEVK_Link{gEVK}, gEVK_StartDate{gEVK}, gEVK_EndDate{gEVK}, gEVK_Call{gEVK};
inline Column<int> gEVK_Type{gEVK}, gEVK_Sort{gEVK};
inline std::string& gSysLink = of_season;  // where the banners are that are not built in

// Daily gifts, days 1 to 7; the eighth is for all of them
inline Array<Reward, 9>& gDPY_Reward = of_season;

inline Fresh& gBuyHorseEvents_get = of_season;  // the offers of the horse market

// Doubled prizes: no reply fills these yet
inline int& gEVE_DoublePrize = of_season;
inline std::string &gEVE_DoublePrize_StartDate = of_season, &gEVE_DoublePrize_EndDate = of_season,
                   &gEVE_DoublePrize_Gift = of_season;

}  // namespace PubF
