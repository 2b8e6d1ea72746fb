// The player's group: its members, its funds, and what its leader pays out or announces.
#pragma once
#include <cstdint>
#include <string>

#include "core/rows.h"

namespace UserGroupF {

inline Rows gGroupMember;
inline Column<std::int64_t> gGroupMember_UserID{gGroupMember};
inline Column<int> gGroupMember_Position{gGroupMember};  // 9 leader, 8 sub-leader, 1 senior, 0 member

inline std::int64_t gGroupInfo_Gold = 0, gGroupInfo_Coin = 0, gGroupInfo_Credits = 0;  // the funds
inline std::int64_t gGroupInfo_WorldRank = 0;                                          // by GI wins; 0 for none

// A payment to all members: the amounts, and what they cost in all
inline std::int64_t gGroupLeaderPaidMember_Gold = 0, gGroupLeaderPaidMember_Coin = 0,
                    gGroupLeaderPaidMember_Credits = 0;
inline std::int64_t gGroupLeaderPaidMember_TotalGold = 0, gGroupLeaderPaidMember_TotalCoin = 0,
                    gGroupLeaderPaidMember_TotalCredits = 0;

inline std::string gGroupChangeInfo_PrivateNotice;  // the new notice
inline bool gGroupChatShrink = false;               // a message waits in the group's chat

}  // namespace UserGroupF
