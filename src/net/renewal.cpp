#include "net/renewal.h"

#include <algorithm>
#include <chrono>
#include <map>
#include <string_view>

#include "core/lifetime.h"
#include "net/pump.h"

using namespace std::chrono_literals;

namespace {

struct Rest {
  Time until{};
  std::chrono::seconds next = 1min;
};
std::map<std::string_view, Rest>& rests = of_login;  // by code

// The server's clock may be a little behind: it would tell of the season before.
bool has_just_begun() { return PubF::getCurDateTime() < Fresh::season_start() + 3s; }

}  // namespace

bool renew(const Fresh& shown, RequestCode code) {
  Rest& rest = rests[code.text()];
  if (shown) rest = {};
  // Only refusals make a rest longer. What got no answer is tried again soon, or the player would be without news long
  // after the network has come back; and so is what was answered, and forgotten before it was needed here.
  if (!NetProcessF::was_refused_quietly(code)) rest = {.until = std::min(rest.until, device_now() + 1min)};
  if (shown || (shown.has_ended() && has_just_begun())) return false;
  if (device_now() < rest.until || !NetProcessF::start_quiet_request(code)) return false;
  rest.until = device_now() + rest.next;
  rest.next = std::min(rest.next * 2, std::chrono::seconds{1h});
  return true;
}
