// The player's record, over all and in the current region.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"
#include "core/fresh.h"
#include "core/lifetime.h"

namespace PubF {

inline std::int64_t &gUserNoofRace = of_login, &gUserINT = of_login, &gUserG1 = of_login, &gUserG2 = of_login,
                    &gUserG3 = of_login, &gUserFirst = of_login, &gUserSecond = of_login, &gUserThird = of_login,
                    &gUserFourth = of_login, &gUserLost = of_login, &gUserRegionRank = of_region,
                    &gUserWorldRank = of_login, &gUserRegionTopTrainer = of_login, &gUserRegionTopHorse = of_login,
                    &gUserWorldTopTrainer = of_login, &gUserWorldTopHorse = of_login, &gUserTopGoldChamp = of_login,
                    &gUserNoofG1Champ = of_login, &gUserGroupG1Champ = of_login, &gUserGroupChamp = of_login;
inline std::string& gUserRegionList = of_login;  // a digit for each region where the player has a ranch

// Medal races
inline std::int64_t &gUserFCINT = of_login, &gUserFCG1 = of_login, &gUserFCG2 = of_login, &gUserFCG3 = of_login,
                    &gUserFCFirst = of_login, &gUserFCSecond = of_login, &gUserFCThird = of_login,
                    &gUserFCLost = of_login;

// The region where the player is now
inline Fresh& gURG_Fresh = of_season;                                      // all of it
inline int &gURG_Horse = of_region, &gURG_MaxHorse = of_region;            // race horses, stable spaces
inline int &gURG_RanchHorse = of_region, &gURG_MaxRanchHorse = of_region;  // ranch horses, ranch spaces
inline int &gURG_CurPoint = of_region, &gURG_NewHorse = of_region, &gURG_NoofPackage = of_region;
inline std::int64_t &gURG_RaceCount = of_region, &gURG_ShowWeatherCount = of_region, &gURG_NoofRace = of_region,
                    &gURG_INT = of_region, &gURG_G1 = of_region, &gURG_G2 = of_region, &gURG_G3 = of_region,
                    &gURG_First = of_region, &gURG_Second = of_region, &gURG_Third = of_region,
                    &gURG_Fourth = of_region, &gURG_Lost = of_region, &gURG_NoofTopTrainer = of_region,
                    &gURG_NoofTopHorse = of_region;
inline std::string &gURG_CurRecord = of_region, &gURG_SpecialList = of_region, &gURG_FullWin = of_region,
                   &gURG_BuyHorseSpecOffer = of_region;

// Recent results: 0 the current race count, 1 and 2 the ones before; slots 1 to 64.
using Totals = Array<int, 3>;
using Figures = Grid<int, 3, 65>;
inline Totals &gCurUserPoint = of_region, &gCurUserINT = of_region, &gCurUserG1 = of_region, &gCurUserG2 = of_region,
              &gCurUserG3 = of_region, &gCurUserFirst = of_region, &gCurUserSecond = of_region,
              &gCurUserThird = of_region, &gCurUserFourth = of_region, &gCurUserLost = of_region;
inline Figures& gCurRunNo = of_region;
inline Grid<std::string, 3, 65>& gCurHORName = of_region;
inline Grid<bool, 3, 65>& gCurHaveBet = of_region;

// Also told or kept, but read by nothing
inline std::string& gUserFullWin = of_login;
inline std::int64_t &gUserNoofFullWin = of_login, &gUserFCNoofRace = of_login;
inline int &gURG_NoofFullWin = of_region, &gURG_BuyHorseTime = of_region, &gURG_NoofRacingResult = of_region,
           &gURG_NoofBettingResult = of_region, &gURG_NoofHorseKing = of_region;
inline std::int64_t& gURG_NoofBuyHorse = of_region;
inline Figures& gCurNoofRegisterUser = of_region;
inline Grid<std::int64_t, 3, 65>& gCurHORID = of_region;

}  // namespace PubF
