// Missions, the banners of the home screen, and the daily gifts.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"
#include "core/rows.h"
#include "state/reward.h"

namespace PubF {

// Event slots 1 to 50
inline Array<int, 51> gEVT_No, gEVT_EventNo, gEVT_Sort, gEVT_Type, gEVT_Reply, gEVT_AccValue, gEVT_SortNo, gEVT_Finish,
    gUserEvent;
inline Array<std::int64_t, 51> gEVT_RaceCount;
inline Array<std::string, 51> gEVT_StartDate, gEVT_EndDate, gEVT_SortStr;
inline Array<Reward, 51> gEVT_Reward;
inline std::int64_t gUserEventRaceCount = 0;
inline int gUserEventValueGet = 1;  // above 0: ask for the event values before the missions open

// Banners
inline Rows gEVK;
inline Column<std::string> gEVK_Link{gEVK}, gEVK_StartDate{gEVK}, gEVK_EndDate{gEVK}, gEVK_Call{gEVK};
inline Column<int> gEVK_Type{gEVK}, gEVK_Sort{gEVK};
inline std::string gSysLink;  // where the banners are that are not built in

// Daily gifts, days 1 to 7; the eighth is for all of them
inline Array<Reward, 9> gDPY_Reward;
inline bool gDPY_GetData = false;

// Which events have been loaded
inline int gEventRegion = 0, gEventLoadData = 0;
inline std::int64_t gEventRacCount = 0;
inline bool gBuyHorseEvents_get = false, gRegKingHorse = false;
inline int gBuyHorseEvents = 0;
inline std::string gBuyHorseEvents_EndDate;
inline bool gPaymentHorseEvents_Detail = false;

// Doubled prizes: no reply fills these yet
inline int gEVE_DoublePrize = 0;
inline std::string gEVE_DoublePrize_StartDate, gEVE_DoublePrize_EndDate, gEVE_DoublePrize_Gift;

}  // namespace PubF
