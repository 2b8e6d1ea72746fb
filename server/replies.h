// What the stand-in server answers to each request. A row says at which port a request arrives and what its body must
// hold; a short function does what is asked and gives the reply. The rows stand in server/replies.cpp, the functions in
// a file for each part of the game.
#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "core/record.h"
#include "server/world.h"

namespace server {

enum Port { login, game, payment, record, group, other, race, horse_market, training, ranch, chat, port_count };
constexpr int login_ports = 10, payment_ports = 3;  // one behind the other; the rest have one each

struct Request {
  World& world;
  const std::array<int, port_count>& ports;  // the first of each
  Player* player = nullptr;                  // who asks; null when the body names nobody. A login sets it
  Fields own{""};                            // the request's own fields, in order
  std::string now{};                         // the server's date and time
};

// A body is told by a letter for each field behind its code:
//   f filler, v version, l language, d device, u user, p password, c login code, t transaction number,
//   . one of its own, k check key and time, which come last unless they are told
// What does not fit is refused, and the test is told. A wrong password or login code gets its standard status.
struct ReplyRow {
  std::string_view code;
  Port port;
  std::string_view body;
  Record (*answer)(Request&);
};
extern const std::span<const ReplyRow> replies;

inline Record accepted() { return Record().add(""); }
inline Record refused(int number) { return Record().add("E").add(number); }
inline Record status(std::string_view letters) { return Record().add(letters); }  // one with a standard box, as "ND"

std::string later(const std::string& date, std::int64_t seconds);

}  // namespace server
