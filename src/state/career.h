// The player's record, over all and in the current region.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"

namespace PubF {

inline std::int64_t gUserNoofRace = 0, gUserINT = 0, gUserG1 = 0, gUserG2 = 0, gUserG3 = 0, gUserFirst = 0,
                    gUserSecond = 0, gUserThird = 0, gUserFourth = 0, gUserLost = 0, gUserRegionRank = 0,
                    gUserWorldRank = 0, gUserRegionTopTrainer = 0, gUserRegionTopHorse = 0, gUserWorldTopTrainer = 0,
                    gUserWorldTopHorse = 0, gUserTopGoldChamp = 0, gUserNoofG1Champ = 0, gUserGroupG1Champ = 0,
                    gUserGroupChamp = 0, gUserNoofFullWin = 0;
inline std::string gUserFullWin;
inline std::string gUserRegionList;  // a digit for each region where the player has a ranch

// Medal races
inline std::int64_t gUserFCNoofRace = 0, gUserFCINT = 0, gUserFCG1 = 0, gUserFCG2 = 0, gUserFCG3 = 0, gUserFCFirst = 0,
                    gUserFCSecond = 0, gUserFCThird = 0, gUserFCLost = 0;

// The region where the player is now
inline int gURG_Horse = 0, gURG_MaxHorse = 0;            // race horses, stable spaces
inline int gURG_RanchHorse = 0, gURG_MaxRanchHorse = 0;  // ranch horses, ranch spaces
inline int gURG_CurPoint = 0, gURG_NewHorse = 0, gURG_NoofPackage = 0, gURG_NoofFullWin = 0, gURG_BuyHorseTime = 0;
inline int gURG_NoofRacingResult = 0, gURG_NoofBettingResult = 0, gURG_NoofHorseKing = 0;
inline std::int64_t gURG_RaceCount = 0, gURG_ShowWeatherCount = 0, gURG_NoofRace = 0, gURG_INT = 0, gURG_G1 = 0,
                    gURG_G2 = 0, gURG_G3 = 0, gURG_First = 0, gURG_Second = 0, gURG_Third = 0, gURG_Fourth = 0,
                    gURG_Lost = 0, gURG_NoofBuyHorse = 0, gURG_NoofTopTrainer = 0, gURG_NoofTopHorse = 0;
inline std::string gURG_CurRecord, gURG_SpecialList, gURG_FullWin, gURG_BuyHorseSpecOffer;

// The world event: no reply fills these yet
inline std::string gUserWorldCurRecord, gUserWorldFinishTime;

// Recent results: 0 the current race count, 1 and 2 the ones before; slots 1 to 64.
inline Array<int, 3> gCurUserPoint, gCurUserINT, gCurUserG1, gCurUserG2, gCurUserG3, gCurUserFirst, gCurUserSecond,
    gCurUserThird, gCurUserFourth, gCurUserLost;
inline Grid<int, 3, 65> gCurRunNo, gCurNoofRegisterUser;
inline Grid<std::int64_t, 3, 65> gCurHORID;
inline Grid<std::string, 3, 65> gCurHORName;
inline Grid<bool, 3, 65> gCurHaveBet;

}  // namespace PubF
