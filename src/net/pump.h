// The request pump: sends one request after the other, shows when they take long, hands each reply to its reader, and
// offers to send again what was lost.
#pragma once
#include <cstdint>
#include <optional>
#include <string_view>

#include "core/date.h"
#include "net/code.h"
#include "state/connection.h"

namespace NetProcessF {

// The one way to start a request. Its body is written when its turn has come.
// - From the reader of a reply it is the next link of a chain: it goes out before all that waits.
// - From anywhere else it follows the running request and its chain, and takes the place of one that was started
//   this way and has not gone out.
void start_request(RequestCode code);

// One that the player neither waits for nor need know of, such as a poll. It takes no touch and shows no box. Only an
// accepted reply is read; what its reader starts is as quiet. False when anything else is under way, and as long as it
// has brought nothing it gives way to whatever the player starts.
bool start_quiet_request(RequestCode code);
bool quiet_request_runs();
bool quiet_request_was_lost();  // the last one that ended: no reply came, or none that could be read

// A quiet request that has failed rests, each time longer. One that gave way does not: its rest is over. Null when the
// last one was answered.
std::optional<Time> end_of_rest(RequestCode code);

// For the reader of a list that comes in pages: chains the same request again while the cursor is above 0. False after
// the last page. A list whose cursor comes round again would never end, and is damaged.
bool ask_next_page(std::int64_t cursor);

// The login is over: nothing that was started in it goes out any more.
void drop_requests();

void NetProcess(float lTimeElapsed);  // every frame
void getNewTranNo();

// Shows the box of a status that says the same for every request.
void tell_standard_error(std::string_view lError, std::string_view lData, bool lLoginScreen = false);

// For the reader of a reply that was lost
void offer_retry();  // shows the transfer-error box, whose Confirm sends the request again
// Ends the request if the server may have carried it out: a box says so and leads to a new login. Whatever else the
// player is to be told comes after this call, and lies over that box.
void leave_in_doubt();

}  // namespace NetProcessF
