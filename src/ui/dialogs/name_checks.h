// Whether a typed text may be used. If not, a message tells why, and the answer is false.
#pragma once
#include <string_view>

namespace MsgBoxF {

bool CheckUserIDValid(std::string_view lUserID);
bool CheckPWDValid(std::string_view lPWD);
bool CheckMailValid(std::string_view lMail);

// Names may have other letters than the Latin ones in some regions.
bool CheckUserNameValid(std::string_view lUserName);
bool CheckHorseNameValid(std::string_view lHorseName);
bool CheckGroupNameValid(std::string_view lGroupName);

}  // namespace MsgBoxF
