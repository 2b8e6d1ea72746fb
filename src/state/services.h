// The player at the services outside: the social network and the rewarded videos.
#pragma once
#include <string>

namespace FacebookF {
inline std::string gFBMeID;  // "" for a player who has not linked his account
}
namespace AdmobF {
inline std::string gAdmobIOSRewardID, gAdmobAndroidRewardID;  // which videos are shown; the login tells
}
namespace New_ResultLogger {
inline int gFBStatus = 0;  // how far the social login has come; 0: none runs
}
