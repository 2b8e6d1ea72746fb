// What waits for the player: counts shown as badges, and how far mail and the long lists have been read.
#pragma once
#include <cstdint>

namespace PubF {

inline int gNewGift = 0, gNewMail = 0, gNewUserMail = 0, gNewGroupMail = 0, gFriendRequest = 0, gGroupAction = 0;
inline int gGroupMsg = 0, gNewBornHorse = 0, gUSR_FinishMission = 0;

inline int gUserFriend = 0, gUserAddFriend = 0;
inline int gUserMaxFriend = 20;  // a refused friend request brings the server's limit
inline std::int64_t gGRPID = 0;  // the player's group, 0 for none
inline int gGRPPosition = 0;
inline std::int64_t gUSR_Champ_GRP_ID = 0, gUSR_ChampG1_GRP_ID = 0;
inline std::int64_t gLastMailSysNo = 0, gLastMailUserNo = 0, gLastMailGroupNo = 0;

// Long lists: the last number received (0 asks for the first page), and whether the whole list is here.
inline int gHorseInfoLastNo = 0, gRanchListLastNo = 0, gBornHorseListLastNo = 0, gLegHorseListLastNo = 0;
inline bool gHorseInfoConnected = false, gRanchListConnected = false, gBornHorseListConnected = false;
inline bool gLegHorseListConnected = false, gUserGiftConnected = false;
inline int gRaceCardLastNo = 0, gRaceCardSelectBak = 0;

}  // namespace PubF
