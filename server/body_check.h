// Reads the body of a request by the letters of its row in the table of replies.
#pragma once
#include <string>

#include "server/replies.h"

namespace server {

struct Body {
  std::string key, time;
  int transaction = 0;  // 0: the request has none
  std::string wrong;    // what does not fit the row
  std::string status;   // of a player who is unknown, blocked or logged in elsewhere
};

// Also fills in who asks, and the request's own fields.
Body read_body(const ReplyRow& row, const Fields& fields, Request& request);

}  // namespace server
