#include "net/renewal.h"

#include <chrono>
#include <map>
#include <string_view>

#include "core/lifetime.h"
#include "net/pump.h"

using namespace std::chrono_literals;

namespace {

std::map<std::string_view, Time>& asked = of_login;  // when, by code

// The server's clock may be a little behind: it would tell of the season before.
bool has_just_begun() { return PubF::getCurDateTime() < Fresh::season_start() + 3s; }

}  // namespace

bool renew(const Fresh& shown, RequestCode code) {
  Time& last = asked[code.text()];
  if (shown) last = {};
  if (shown || (shown.has_ended() && has_just_begun())) return false;
  // What was answered, and forgotten before it was needed here, is asked for again soon.
  const Time next = NetProcessF::end_of_rest(code).value_or(last + 1min);
  if (device_now() < next || !NetProcessF::start_quiet_request(code)) return false;
  last = device_now();
  return true;
}
