// The player's mailbox. The mails of all three kinds stand in one table, which the device keeps.
#pragma once
#include <cstdint>
#include <string>

#include "core/fresh.h"
#include "core/lifetime.h"
#include "core/rows.h"

namespace MailF {

inline Rows gMAS{of_login};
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

// Unread mails of the three kinds. Nothing reads how many are the group's.
inline int &gMailQty = of_login, &gMailUserQty = of_login, &gMailGroupQty = of_login;
// The tab that is shown, and the one after a fetch
inline int &gMailScreen = of_login(1), &gMailDefaultScreen = of_login(1);
inline Fresh& gConnectMail = of_login;  // all that he has been sent is here

}  // namespace MailF
