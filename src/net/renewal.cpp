#include "net/renewal.h"

#include <algorithm>
#include <chrono>
#include <map>
#include <string_view>

#include "core/lifetime.h"
#include "net/pump.h"

using namespace std::chrono_literals;

namespace {

std::map<std::string_view, Time>& asked = of_login;  // when, by code

// Only refusals make a rest longer. What got no answer is tried again soon, or the player would be without news long
// after the network has come back; and so is what was answered, and forgotten before it was needed here.
std::chrono::minutes rest_of(RequestCode code) {
  return 1min * (1 << std::min(NetProcessF::refusals_of_quiet(code), 6));
}

// The server's clock may be a little behind: it would tell of the season before.
bool has_just_begun() { return PubF::getCurDateTime() < Fresh::season_start() + 3s; }

}  // namespace

bool renew(const Fresh& shown, RequestCode code) {
  Time& last = asked[code.text()];
  if (shown) last = {};
  if (shown || (shown.has_ended() && has_just_begun())) return false;
  if (device_now() < last + rest_of(code) || !NetProcessF::start_quiet_request(code)) return false;
  last = device_now();
  return true;
}
