#include "social/poller.h"

#include <algorithm>
#include <string>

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
  const std::string& due;
  bool (*is_wanted)();
};
const Poll polls[] = {
    {"MSG3", gGetRoomUserRefreshTime, [] { return gUserRoomNo >= 1; }},
    {"MSG6", gGetFriendOnlineRefreshTime, [] { return gSeletChatType == Tab::friends && !FriendF::gFriend.empty(); }},
    {"MSG9", gGetGroupOnlineRefreshTime, [] { return shows_group() && UserGroupF::member_count() > 0; }},
};

}  // namespace

void Poller::watch() {
  for (const Poll& one : polls)
    if (gNetProcessStart && gConnectType == one.code.text()) rest_[one.code.text()] = refresh_time;
}

void Poller::poll(float time_elapsed) {
  const float passed = time_elapsed / 2;
  for (auto& [code, rest] : rest_) rest -= passed;
  if (can_talk() && fetch_messages(passed)) return;
  const std::string now = PubF::DateToStr(device_now());
  for (const Poll& one : polls)
    if (one.is_wanted() && one.due < now && rest_[one.code.text()] <= 0) return start_request(one.code);
}

bool Poller::fetch_messages(float passed) {
  const Channel& channel = shown_channel();
  const bool is_new = channel.first_load && fetched_ != &channel;
  gInputRefreshInterval -= passed;
  if (!is_new && gInputRefreshInterval > 0) return false;
  if (!is_new) log_line("Refresh Data");
  fetched_ = &channel;
  gInputRefreshInterval = refresh_time;  // now, for there may be no reply to do it
  gNetDispalyBoxTime = channel.first_load ? 2000 : 3000;
  start_request(shows_group() ? RequestCode("MSG8") : RequestCode("MSG2"));
  return true;
}

void Poller::postpone_refresh() { gInputRefreshInterval = std::max(gInputRefreshInterval, 5000.f); }

}  // namespace ChatF
