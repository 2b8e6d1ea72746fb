// The request pump: sends one request after the other, shows when they take long, hands each reply to its reader, and
// offers to send again what was lost.
#pragma once
#include <cstdint>
#include <string_view>

#include "net/code.h"
#include "state/connection.h"

namespace NetProcessF {

// The one way to start a request. Its body is written when its turn has come.
// - From the reader of a reply it is the next link of a chain: it goes out before all that waits.
// - From anywhere else it follows the running request and its chain, and takes the place of one that was started
//   this way and has not gone out.
void start_request(RequestCode code);

// For the reader of a list that comes in pages: chains the same request again while the cursor is above 0. False after
// the last page. A list whose cursor comes round again would never end, and is damaged.
bool ask_next_page(std::int64_t cursor);

// The login is over: nothing that was started in it goes out any more.
void drop_requests();

void NetProcess(float lTimeElapsed);  // every GUI pass
void getNewTranNo();

// Shows the box of a status that says the same for every request.
void CheckStandardError(std::string_view lError, std::string_view lData, bool lLoginScreen = false);
void offer_retry();  // the transfer-error box, whose Confirm sends the request that is being read again

}  // namespace NetProcessF
