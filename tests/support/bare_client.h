// Asks the stand-in server over its sockets without the client's writers and readers: for tests of the server itself.
//
//   BareClient client{server, &player, time};
//   const Fields reply = client.ask("U18", 3);  // field 0 is the status
#pragma once
#include "server/server.h"

struct BareClient {
  server::Server& server;
  const server::Player* player = nullptr;  // whose id, password, login code and region are used
  server::Seconds time = 0;
  int transaction = 1;  // of the next request: it stays until it is changed

  // Takes the request's own fields. A reply that is lost has no fields.
  Fields ask(std::string_view code, const auto&... own) const {
    Record fields;
    server::add(fields, own...);
    return send(*row_of(code), fields);
  }
  Fields send(const server::ReplyRow& row, const Record& own) const;
  static const server::ReplyRow* row_of(std::string_view code);  // throws when there is none
};
