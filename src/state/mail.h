// The player's mailbox. The mails of all three kinds stand in one table, which the device keeps.
#pragma once
#include <cstdint>
#include <string>

#include "core/rows.h"

namespace MailF {

inline Rows gMAS;
inline Column<std::int64_t> gMASID{gMAS};
inline Column<int> gMASSortNo{gMAS};  // the row of the mail that is shown at this place, newest first
inline Column<std::string> gMASDateTime{gMAS};
inline Column<int> gMASRegion{gMAS};         // whose flag is shown; 0: the player's own
inline Column<int> gMASType{gMAS};           // 1 system, 2 from a player, 3 group
inline Column<std::string> gMASTitle{gMAS};  // the headline; of a player's or group mail, the message
inline Column<int> gMASDetail{gMAS};         // 1: the text is fetched when the mail is opened
inline Column<std::string> gMASText{gMAS};
inline Column<std::int64_t> gMASFromUserID{gMAS};
inline Column<std::string> gMASFromUserName{gMAS};
inline Column<int> gMASStatus{gMAS};  // 1: read

inline int gMailQty = 0, gMailUserQty = 0, gMailGroupQty = 0;  // unread mails of the three kinds
inline int gMailScreen = 1, gMailDefaultScreen = 1;            // the tab that is shown, and the one after a fetch
inline bool gConnectMail = false;                              // mails have been fetched since the start screen

}  // namespace MailF
