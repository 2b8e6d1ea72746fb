// The gifts that the server keeps for the player. The list is good for some minutes, or until a reply tells of new
// ones.
#pragma once
#include <cstdint>
#include <string>

#include "core/lifetime.h"
#include "core/rows.h"
#include "state/reward.h"

namespace GiftF {

inline Rows gUGT{of_login};
inline Column<std::int64_t> gUGT_ID{gUGT};
inline Column<std::string> gUGT_Date{gUGT}, gUGT_ExpiredDate{gUGT};  // in server time
inline Column<Reward> gUGT_Reward{gUGT};
inline Column<int> gUGT_EVT_No{gUGT};  // 0 none, up to 1000 an event, above it a championship
inline Column<std::string> gUGT_GiftMsg{gUGT};
inline Column<std::string> gUGT_UserName{gUGT};  // of the sender; "" for a gift of the game
inline Column<int> gUGT_Status{gUGT};            // 1: claimed

inline int& gCurUGTArrNo = of_login;  // the selected row, or 0

int unclaimed_gift_with(Good good);  // its row, or 0
void look_through_gifts();           // asks for them without showing them

}  // namespace GiftF
