// What the chat asks of the message server: posting and fetching (MSG1, MSG2; MSG7, MSG8 for the group), who is in the
// room (MSG3), and who is online (MSG6, MSG9).
#include <algorithm>
#include <array>
#include <set>
#include <utility>

#include "net/kit.h"
#include "rules/group_members.h"
#include "social/bubbles.h"
#include "social/chat.h"
#include "social/friends.h"
#include "social/readable.h"
#include "state/career.h"
#include "state/identity.h"
#include "text/foreign_text.h"

using namespace ChatF;
using namespace PubF;
using namespace UserGroupF;
using social::Trainer;

namespace {

void add_post(Body& b, const Channel& channel) {
  b.add(channel.last_stamp).user().encoded(gUserName).encoded(gInputText);
}

// Gives back the stamp of the last; "" if none has come.
std::string read_messages(Reply& r, Channel& channel) {
  std::string last;
  while (!r.ended()) {
    Bubble message;
    std::string received;
    read_into(r, message.stamp, message.sender, decoded(message.name), received);
    if (message.stamp.empty() || received.empty()) continue;
    last = message.stamp;
    const bool stands_in_field = !channel.first_load && message.sender == gUserID && gUTF8ToStr(received) == gInputText;
    const std::string text = social::readable(received, message.sender);
    const bool is_system = foreign::is_system(message.sender);
    const bool is_new = PushMsg(channel, std::move(message), is_system ? text : replaced(text, "\r", " "));
    if (is_new && stands_in_field) gInputText.clear();  // its reply was lost: it must not stay to be posted twice
  }
  gInputRefreshInterval = refresh_time;
  return last;
}

void read_fetched(Reply& r, Channel& channel) {
  const std::string last = read_messages(r, channel);
  if (!last.empty()) channel.last_stamp = last;
  if (std::exchange(channel.first_load, false)) move_to_end(channel);
}

// The reply may hold his line alone: what others wrote before it has yet to be fetched.
void read_post(Reply& r, Channel& channel) {
  gInputText.clear();
  gInputInterval = silence_after_posting;
  read_messages(r, channel);
  move_to_end(channel);
}

void keep_for_a_minute(Fresh& known) { known.until({Fresh::in(std::chrono::minutes{1})}); }

// Not kept: the social id, how often he had the top horse, and his cups.
// clang-format off
const FieldTable<Trainer> user_fields{
    &Trainer::id, decoded(&Trainer::name), unused,
    &Trainer::world_top_trainer, unused, &Trainer::region_top_trainer, unused, unused,
    &Trainer::international, &Trainer::g1};
// clang-format on

auto sort_key(const Trainer& user) {
  using social::sort_digits;
  return std::array{sort_digits(user.world_top_trainer), sort_digits(user.region_top_trainer),
                    sort_digits(user.international), sort_digits(user.g1)};
}

std::string list_entry(std::int64_t id) { return id > 0 ? CStr(id) + "~" : ""; }

std::set<std::int64_t> read_ids(Reply& r) {
  std::set<std::int64_t> ids;
  for (const std::string& entry : getData2(r.text(), "~")) ids.insert(to_whole(entry));
  return ids;
}

}  // namespace

void NetProcessF::RoomMsgSend(Body& b) { add_post(b.add(gUserRoomNo), room_channel()); }
void NetProcessF::Result_RoomMsgSend(Reply& r) { read_post(r, room_channel()); }

void NetProcessF::RoomMsgGet(Body& b) { b.add(gUserRoomNo, room_channel().last_stamp); }
void NetProcessF::Result_RoomMsgGet(Reply& r) { read_fetched(r, room_channel()); }

void NetProcessF::GroupMsgSend(Body& b) { add_post(b.add(gUserRoomNo, gGRPID), group_channel()); }
void NetProcessF::Result_GroupMsgSend(Reply& r) { read_post(r, group_channel()); }
void NetProcessF::Refused_GroupMsgSend(Reply& r) {
  explain(r, {});
  start_request("N01");  // he may be a member no more: its reply tells
}

void NetProcessF::GroupMsgGet(Body& b) { b.add(gGRPID, group_channel().last_stamp); }
void NetProcessF::Result_GroupMsgGet(Reply& r) { read_fetched(r, group_channel()); }

void NetProcessF::RoomUserGet(Body& b) { b.add(gUserRoomNo); }

void NetProcessF::Result_RoomUserGet(Reply& r) {
  const int count = r.count();
  gRoomUsers.clear();
  user_fields.append(r, count, gRoomUsers);
  if (std::ranges::count(gRoomUsers, gUserID, &Trainer::id) == 0) {
    Trainer player{.id = gUserID, .name = gUserName, .international = gUserINT, .g1 = gUserG1};
    read_into(r, player.world_top_trainer, unused, player.region_top_trainer);
    gRoomUsers.push_back(player);
  }
  std::ranges::stable_sort(gRoomUsers, std::greater{}, sort_key);
  keep_for_a_minute(gRoomUsers_Fresh);
}

void NetProcessF::FriendOnline(Body& b) {
  std::string ids;
  for (const Trainer& one : FriendF::gFriend) ids += list_entry(one.id);
  b.add(gUserRoomNo, ids);
}

void NetProcessF::Result_FriendOnline(Reply& r) {
  const auto online = read_ids(r);
  for (Trainer& one : FriendF::gFriend) one.online = online.contains(one.id);
  FriendF::SortFriendList();
  keep_for_a_minute(gFriendsOnline_Fresh);
}

void NetProcessF::GroupOnline(Body& b) {
  std::string ids;
  for (int row = 1; row <= member_count(); ++row) ids += list_entry(gGroupMember_UserID[row]);
  b.add(gUserRoomNo, ids);
}

void NetProcessF::Result_GroupOnline(Reply& r) {
  const auto online = read_ids(r);
  for (int row = 1; row <= member_count(); ++row) gGroupMember_Online[row] = online.contains(gGroupMember_UserID[row]);
  keep_for_a_minute(gGroupOnline_Fresh);
}
