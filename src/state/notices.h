// What waits for the player: counts shown as badges, and how far mail and the long lists have been read.
#pragma once
#include <cstdint>

#include "core/fresh.h"
#include "core/lifetime.h"

namespace PubF {

inline int &gNewGift = of_login, &gNewMail = of_login, &gNewUserMail = of_login, &gNewGroupMail = of_login,
           &gFriendRequest = of_login, &gGroupAction = of_login;
inline int &gGroupMsg = of_login, &gNewBornHorse = of_login;
inline int &gUSR_FinishMission = of_login, &gUSR_PackageSell = of_login;  // no badge shows them
inline Fresh& gBadges_Fresh = of_login;                                   // all of these

inline int &gUserFriend = of_login, &gUserAddFriend = of_login;
inline int& gUserMaxFriend = of_login(20);  // a refused friend request brings the server's limit
inline std::int64_t& gGRPID = of_login;     // the player's group, 0 for none
inline int& gGRPPosition = of_login;
inline std::int64_t &gUSR_Champ_GRP_ID = of_login, &gUSR_ChampG1_GRP_ID = of_login;  // nothing reads them
inline std::int64_t &gLastMailSysNo = of_login, &gLastMailUserNo = of_login, &gLastMailGroupNo = of_login;

// Long lists: the last number received (0 asks for the first page), and whether the whole list is here.
inline int &gHorseInfoLastNo = of_region, &gRanchListLastNo = of_region, &gBornHorseListLastNo = of_region,
           &gLegHorseListLastNo = of_login;
inline Fresh &gHorseInfoConnected = of_season, &gRanchListConnected = of_season, &gBornHorseListConnected = of_season;
inline Fresh &gLegHorseListConnected = of_login, &gUserGiftConnected = of_login;
inline int &gRaceCardLastNo = of_login, &gRaceCardSelectBak = of_login;

}  // namespace PubF
