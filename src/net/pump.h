// The request pump: sends the pending request, shows that it takes long, and hands its reply to the request's reader.
//
// A screen starts a request while none is pending:   start_request("H02");
// A reader that wants another one right away says:   gConnectType = "H01"; gNetProcessStartAgain = true;
//
// A request that is asked for too early takes the place of one that has not been sent yet, and follows one that has.
#pragma once
#include <string_view>

#include "state/connection.h"

namespace NetProcessF {

inline void start_request(std::string_view code) {
  gConnectType = code;
  gNetProcessStart = true;
}

void NetProcess(float lTimeElapsed);  // every GUI pass

// Sends the request that is being read once more, under its transaction number. False when that was done often enough.
bool resend(int times);
void getNewTranNo();  // unless a resend keeps the old one

// Shows the box of a status that says the same for every request.
void CheckStandardError(std::string_view lError, std::string_view lData, bool lLoginScreen = false);
void ConnectionRetry();  // first in all that reads the answers of message boxes

}  // namespace NetProcessF
