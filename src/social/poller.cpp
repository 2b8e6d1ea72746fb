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
  const Fresh& known;
  bool (*is_wanted)();
};
const Poll polls[] = {
    {"MSG3", gRoomUsers_Fresh, [] { return gUserRoomNo >= 1; }},
    {"MSG6", gFriendsOnline_Fresh, [] { return gSeletChatType == Tab::friends && !FriendF::gFriend.empty(); }},
    {"MSG9", gGroupOnline_Fresh, [] { return shows_group() && UserGroupF::member_count() > 0; }},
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
    if (one.is_wanted() && !one.known && rest_[one.code.text()] <= 0) return ask(one.code);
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
