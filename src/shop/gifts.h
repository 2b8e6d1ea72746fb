// The gifts that the server keeps for the player. The list is fetched once, and again when a reply tells of new ones.
#pragma once
#include <cstdint>
#include <string>

#include "core/rows.h"

namespace GiftF {

inline Rows gUGT;
inline Column<std::int64_t> gUGT_ID{gUGT};
inline Column<std::string> gUGT_Date{gUGT}, gUGT_ExpiredDate{gUGT};  // in server time
inline Column<std::int64_t> gUGT_Credits{gUGT};
inline Column<int> gUGT_Coin{gUGT}, gUGT_Gold{gUGT}, gUGT_JockeyCoupon{gUGT};
inline Column<int> gUGT_Food1{gUGT}, gUGT_Food2{gUGT}, gUGT_Food3{gUGT}, gUGT_Food4{gUGT}, gUGT_Food5{gUGT},
    gUGT_Food6{gUGT}, gUGT_Food7{gUGT}, gUGT_Food8{gUGT};  // the eighth is the breeding card
inline Column<int> gUGT_EVT_No{gUGT};                      // 0 none, up to 1000 an event, above it a championship
inline Column<std::string> gUGT_GiftMsg{gUGT};
inline Column<std::string> gUGT_UserName{gUGT};  // of the sender; "" for a gift of the game
inline Column<int> gUGT_Status{gUGT};            // 1: claimed

inline int gCurUGTArrNo = 0;  // the selected row; it outlasts the list, and may lie beyond a shorter one

}  // namespace GiftF
