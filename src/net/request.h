// All requests that the game server knows. The rows of net/requests.inc say what each does, where it goes, how often it
// is sent again, and what a whole reply holds; what it says stands with its screen, in two functions, or up to four:
//
//   void NetProcessF::HorseTraining(Body& b)           writes the body
//   void NetProcessF::Result_HorseTraining(Reply& r)   reads the reply
//   void NetProcessF::Refused_HorseTraining(Reply& r)  reads a refusal, its number first; without it a general notice
//   void NetProcessF::Failed_HorseTraining(Reply& r)   all other outcomes; without it they show their standard box
//
// Without the first two the program does not link; net/kit.h has what they are written with.
#pragma once
#include <span>
#include <string>
#include <string_view>

#include "net/body.h"
#include "net/reply.h"

// What it does to the player's things, as net/requests.inc tells it
enum class Effect { asks, changes, expires };

struct Request {
  std::string_view code;
  const std::string& address;
  const int& port;
  int resends;
  void (*write)(Body&);
  void (*read)(Reply&);
  void (*refused)(Reply&);  // these two are null where no such function is defined
  void (*failed)(Reply&);
  Effect effect = Effect::asks;
  std::string_view shape = "~";  // of an accepted reply
};

namespace NetProcessF {

#define REQUEST(code, effect, address, port, resends, name, shape) \
  void name(Body&);                                                \
  void Result_##name(Reply&);                                      \
  void Refused_##name(Reply&);                                     \
  void Failed_##name(Reply&);
#include "net/requests.inc"
#undef REQUEST

extern std::span<const Request> requests;            // a test may put rows of its own in their place
const Request* find_request(std::string_view code);  // null when there is no such row
Body body_of(const Request& request);
std::string message_of(const Request& request, const Body& body);  // as it goes over the wire
void send(const Request& request, const Body& body);

}  // namespace NetProcessF
