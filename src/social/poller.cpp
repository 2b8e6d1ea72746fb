#include "social/poller.h"

#include <algorithm>
#include <string>
#include <utility>

#include "core/date.h"
#include "core/log.h"
#include "net/pump.h"
#include "rules/group_members.h"
#include "social/chat.h"
#include "social/friends.h"

using namespace NetProcessF;

namespace ChatF {
namespace {

struct Poll {
  RequestCode code;
  bool (*is_due)();
};
bool shows_friends() { return gSeletChatType == Tab::friends; }
const Poll polls[] = {
    {"MSG3", [] { return gUserRoomNo >= 1 && !gRoomUsers_Fresh; }},
    {"F01", [] { return shows_friends() && !FriendF::list_is_known(); }},
    {"MSG6", [] { return shows_friends() && !FriendF::gFriend.empty() && !gFriendsOnline_Fresh; }},
    {"MSG9", [] { return shows_group() && UserGroupF::member_count() > 0 && !gGroupOnline_Fresh; }},
};

}  // namespace

void Poller::poll(float passed) {
  for (auto& [code, rest] : rest_) rest -= passed;
  gInputRefreshInterval -= passed;
  if (quiet_request_runs()) return;
  if (gNetProcessStart) return forget_what_gave_way();
  if (std::exchange(has_asked_, false)) gives_up_ = quiet_request_was_lost();
  if (gives_up_ || (can_talk() && fetch_messages())) return;
  for (const Poll& one : polls)
    if (one.is_due() && rest_[one.code.text()] <= 0) return ask(one.code);
}

// What the player has started went before it, so it need not rest.
void Poller::forget_what_gave_way() {
  if (!std::exchange(has_asked_, false)) return;
  fetched_ = nullptr;
  rest_.clear();
}

void Poller::ask(RequestCode code) {
  has_asked_ = start_quiet_request(code);
  rest_[code.text()] = refresh_time;
}

bool Poller::fetch_messages() {
  const Channel& channel = shown_channel();
  const bool is_new = channel.first_load && fetched_ != &channel;
  if (!is_new && gInputRefreshInterval > 0) return false;
  if (!is_new) log_line("Refresh Data");
  fetched_ = &channel;
  gInputRefreshInterval = refresh_time;  // now, for there may be no reply to do it
  ask(shows_group() ? RequestCode("MSG8") : RequestCode("MSG2"));
  return true;
}

}  // namespace ChatF
