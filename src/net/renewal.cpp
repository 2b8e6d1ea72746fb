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
std::string_view& asked_last = of_login;

// The server's clock may be a little behind: it would tell of the season before.
bool has_just_begun() { return PubF::getCurDateTime() < Fresh::season_start() + 3s; }

// Only refusals make a rest longer: what got no answer is tried again soon, or the player would be without news long
// after the network has come back.
void shorten_rest_of_lost() {
  if (!NetProcessF::quiet_request_was_lost()) return;
  Rest& lost = rests[asked_last];
  lost = {.until = std::min(lost.until, device_now() + 1min)};
}

}  // namespace

bool renew(const Fresh& shown, RequestCode code) {
  shorten_rest_of_lost();
  Rest& rest = rests[code.text()];
  if (shown) rest = {};
  if (shown || (shown.has_ended() && has_just_begun())) return false;
  if (device_now() < rest.until || !NetProcessF::start_quiet_request(code)) return false;
  asked_last = code.text();
  rest.until = device_now() + rest.next;
  rest.next = std::min(rest.next * 2, std::chrono::seconds{1h});
  return true;
}
