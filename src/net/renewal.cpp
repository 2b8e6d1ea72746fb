#include "net/renewal.h"

#include <algorithm>
#include <chrono>
#include <map>
#include <string_view>

#include "core/lifetime.h"
#include "net/pump.h"
#include "state/identity.h"

using namespace std::chrono_literals;

namespace {

struct Rest {
  Time until{};
  std::chrono::seconds next = 1min;
};
std::map<std::string_view, Rest>& rests = of_login;  // by code

// In the first minute of a season each phone has a second of its own.
bool is_his_turn() { return PubF::getCurDateTime() >= Fresh::season_start() + PubF::gUserID % 60 * 1s; }

}  // namespace

bool renew(const Fresh& shown, RequestCode code) {
  Rest& rest = rests[code.text()];
  if (shown) rest = {};
  if (shown || (shown.has_ended() && !is_his_turn())) return false;
  if (device_now() < rest.until || !NetProcessF::start_quiet_request(code)) return false;
  rest.until = device_now() + rest.next;
  rest.next = std::min(rest.next * 2, std::chrono::seconds{1h});
  return true;
}
