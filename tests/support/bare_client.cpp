#include "tests/support/bare_client.h"

#include <algorithm>
#include <thread>

#include "core/scrambler.h"
#include "net/transport.h"
#include "server/clock.h"

const server::ReplyRow* BareClient::row_of(std::string_view code) {
  const auto found = std::ranges::find(server::replies(), code, &server::ReplyRow::code);
  if (found == server::replies().end()) throw std::runtime_error(std::string(code) + " has no answer");
  return &*found;
}

Fields BareClient::send(const server::ReplyRow& row, const Record& own) const {
  const server::Player nobody, &who = player ? *player : nobody;
  Fields own_fields(own.text());
  Record body = Record().add(row.code);
  for (const char letter : std::string(row.body) + (row.body.find('k') == row.body.npos ? "k" : "")) {
    switch (letter) {
      case 'f': body.add("abc"); break;
      case 'v': body.add("3.03"); break;
      case 'l':
      case 'd': body.add(2); break;
      case 'u': body.add(who.id); break;
      case 'p': body.add(who.password); break;
      case 'c': body.add(who.login_code); break;
      case 't': body.add(transaction); break;
      case 'k': body.add("Key").add(server::date_of(time)); break;
      default: body.add(own_fields.text());
    }
  }
  const int port = server.port(row.port) + (row.port == server::record ? who.region - 1 : 0);
  NetF::gNetReceiveStr.clear();
  NetF::NetConnect("127.0.0.1", port, std::string(row.code) + PubF::gSep + PubF::EncodeStr(body.text()) + PubF::gInd);
  for (; NetF::gNetStatus != 0; NetF::Update(0)) std::this_thread::sleep_for(std::chrono::microseconds(200));

  const std::string scrambled = PubF::getData(PubF::getData(NetF::gNetReceiveStr, PubF::gInd)[0], PubF::gSep)[1];
  std::vector<std::string> fields = PubF::getData2(PubF::DecodeStr(scrambled), PubF::gSep);
  if (fields.size() > 3) fields.erase(fields.begin(), fields.begin() + 3);  // the check key and two times
  return Fields(std::move(fields));
}
