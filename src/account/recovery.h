// Brings an account back to a device that does not know it, by id and password or by the social login.
#pragma once
#include <string>

#include "core/lifetime.h"

namespace LoginScrF {

inline bool& gRecoverProcess = of_login;  // the player has asked for it
inline std::string &gRecoverUserID = of_login, &gRecoverFBID = of_login;
inline std::string& gRecoverUserPWD = of_login;  // never logged or shown

void ask_for_account();
void recover_account(const std::string& id, const std::string& password);  // without asking; at the start screen
void PrepareRecover(int lRecoverType);  // 1 by id and password, 2 by the social login

// For the login that follows
void keep_recovered_bets();                   // it has succeeded, and the device knows the account now
bool return_to_known_account(bool was_lost);  // it has failed; one that was lost may yet be sent again, and succeed.
                                              // False when no recovery led to it
void end_recovery();                          // another login begins

void poll_social_recovery();  // every frame: asks for the account once the social login has told who he is

}  // namespace LoginScrF
