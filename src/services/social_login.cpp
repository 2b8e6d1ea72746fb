#include "services/social_login.h"

#include <utility>

#include "core/log.h"
#include "state/box_kinds.h"
#include "state/services.h"
#include "text/messages.h"
#include "ui/dialogs/ask.h"

namespace FacebookF {
namespace {

using New_ResultLogger::gFBStatus;
enum Status { failed = -1, idle, wants_initialising, initialising, wants_login, logging_in, has_result };

bool gFBisInit = false;
std::string gFBResultStr;  // may hold the network's secrets: never for the log
int gNoofTry = 0;

// The same user on every phone, so that an account that was linked on one can be brought back on another.
class SimulatedNetwork final : public SocialNetwork {
  void initialise(std::function<void()> done) override { done(); }
  void log_in(std::span<const std::string_view>, std::function<void(const Result&)> done) override {
    const std::string user = "10001";
    ask(TxtF::getMsg("Simulated_SocialLogin", user), BoxMode::confirm,
        {.confirmed = [done, user] { done({.raw = R"({"user_id":")" + user + R"("})"}); },
         .closed = [done] { done({.cancelled = true}); }});
  }
} simulated_network;

void move_to(Status status) {
  gFBStatus = status;
  log_line("New_ResultLogger.gFBStatus=" + std::to_string(gFBStatus));
}

void OnInitComplete() {
  gFBisInit = true;
  gFBStatus = wants_login;
}

void HandleResult(const SocialNetwork::Result& result) {
  const bool good = result.error.empty() && !result.cancelled && !result.raw.empty();
  if (good) gFBResultStr = result.raw;
  move_to(good ? has_result : failed);
}

// "" if it holds none
std::string user_id_in(const std::string& result) {
  constexpr std::string_view key = R"(user_id":")";
  const std::size_t found = result.find(key);
  if (found == std::string::npos) return "";
  const std::size_t first = found + key.size(), end = result.find('"', first);
  return end == std::string::npos ? "" : result.substr(first, end - first);
}

void give_up() {
  gFBStatus = idle;
  gNoofTry = 0;
  MsgBoxF::Start_MsgBox(TxtF::getMsg("Facebook_FacebookRecoverFailure"), BoxMode::notice);
}

bool take_result() {
  gFBMeID = user_id_in(std::exchange(gFBResultStr, ""));
  if (gFBMeID.empty()) {
    gNoofTry++ == 0 ? start_social_login() : give_up();
    return false;
  }
  gFBStatus = idle;
  gNoofTry = 0;
  return true;
}

}  // namespace

constinit SocialNetwork* social_network = &simulated_network;

void start_social_login() { gFBStatus = gFBisInit ? wants_login : wants_initialising; }

bool poll_social_login() {
  constexpr std::string_view permissions[] = {"public_profile", "email"};
  switch (gFBStatus) {
    case wants_initialising:
      move_to(initialising);
      social_network->initialise(OnInitComplete);
      return false;
    case wants_login:
      move_to(logging_in);
      social_network->log_in(permissions, HandleResult);
      return false;
    case failed: give_up(); return false;
    case has_result: return take_result();
    default: return false;
  }
}

}  // namespace FacebookF
