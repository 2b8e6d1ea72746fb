// Brings an account back to a device that does not know it, by id and password or by the social login.
#pragma once
#include <string>

namespace LoginScrF {

inline bool gRecoverProcess = false;  // the player has asked for it
inline std::string gRecoverUserID, gRecoverFBID;
inline std::string gRecoverUserPWD;  // never logged or shown

void ask_for_account();
void PrepareRecover(int lRecoverType);  // 1 by id and password, 2 by the social login

}  // namespace LoginScrF
