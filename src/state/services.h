// The player at the services outside: the social network and the rewarded videos.
#pragma once
#include <string>

#include "state/deployment.h"

namespace FacebookF::inline of_run {
inline std::string gFBMeID;  // "" for a player who has not linked his account
}
namespace AdmobF::inline of_run {
// Which videos are shown. The login may name others. Nothing reads the one for iOS.
inline std::string gAdmobIOSRewardID = Deployment::video_unit, gAdmobAndroidRewardID = Deployment::video_unit;
}  // namespace AdmobF::inline of_run
namespace New_ResultLogger::inline of_run {
inline int gFBStatus = 0;  // how far the social login has come; 0: none runs
}
