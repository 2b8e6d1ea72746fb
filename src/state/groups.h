// The player's group: its members, its funds, and what its leader pays out or announces.
#pragma once
#include <cstdint>
#include <string>

#include "core/fresh.h"
#include "core/lifetime.h"
#include "core/rows.h"

// In a group. TxtF::Group_Grade has their names.
namespace Position {
enum : int { member = 0, senior = 1, sub_leader = 8, leader = 9 };
}

namespace UserGroupF {

// The members, the player among them. PrepareMemberList (ui/base/hooks/groups.h) fetches them; what only the group's
// own screens show of them stands in groups/members.h.
inline Rows gGroupMember{of_login};
inline Column<std::int64_t> gGroupMember_UserID{gGroupMember};
inline Column<std::string> gGroupMember_UserName{gGroupMember};
inline Column<int> gGroupMember_Position{gGroupMember};  // 0 to 9, see Position
inline Column<int> gGroupMember_Online{gGroupMember};    // 1 online; the chat asks for it
inline Column<int> gGroupMember_SortNo{gGroupMember};    // by place in the list: the row that is shown there

inline std::int64_t &gGroupInfo_Gold = of_login, &gGroupInfo_Coin = of_login,
                    &gGroupInfo_Credits = of_login;    // the funds
inline std::int64_t& gGroupInfo_WorldRank = of_login;  // by GI wins; 0 for none
inline Fresh& gGroup_Fresh = of_login;  // its page, or the list of groups: the scene opens without asking

// A payment to all members: the amounts, and what they cost in all
inline std::int64_t &gGroupLeaderPaidMember_Gold = of_login, &gGroupLeaderPaidMember_Coin = of_login,
                    &gGroupLeaderPaidMember_Credits = of_login;
inline std::int64_t &gGroupLeaderPaidMember_TotalGold = of_login, &gGroupLeaderPaidMember_TotalCoin = of_login,
                    &gGroupLeaderPaidMember_TotalCredits = of_login;

inline std::string& gGroupChangeInfo_PrivateNotice = of_login;  // the new notice
inline bool& gGroupChatShrink = of_login(true);  // the chat's button pulses in the group scene until it is tapped there

}  // namespace UserGroupF
