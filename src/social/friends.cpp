#include "social/friends.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <set>
#include <utility>

#include "net/kit.h"
#include "net/notices.h"
#include "social/chat.h"
#include "state/career.h"
#include "state/events.h"
#include "state/friends.h"
#include "state/identity.h"
#include "state/notices.h"
#include "ui/base/hooks/social.h"

using namespace FriendF;
using namespace PubF;
using NetProcessF::start_request;
using social::Trainer;

namespace {

constexpr std::chrono::minutes fresh_for{5}, fresh_while_he_waits{1};
constexpr int friend_record = 1;

Fresh& gFriendList_Fresh = of_login;
std::set<std::string>& gAddFriendTempList = of_login;  // who has been asked
std::int64_t gConfirmFriend_UserID = 0, gDeleteFriend_UserID = 0;
bool gDeleteFriend_RequestFriend = false;

// Not kept: the social id, the regions, and how often he had the top horse.
// clang-format off
const FieldTable<Trainer> friend_fields{
    &Trainer::id, unused, decoded(&Trainer::name), &Trainer::room, unused,
    &Trainer::international, &Trainer::g1, &Trainer::g2, &Trainer::g3,
    &Trainer::first, &Trainer::second, &Trainer::third, &Trainer::fourth, &Trainer::lost,
    &Trainer::region_top_trainer, unused, &Trainer::world_top_trainer, unused};
const FieldTable<Trainer> requester_fields{
    &Trainer::id, &Trainer::room, unused, decoded(&Trainer::name),
    &Trainer::international, &Trainer::g1, &Trainer::g2, &Trainer::g3};

Trainer the_player() {
  return {.id = gUserID, .name = gUserName, .room = ChatF::gUserRoomNo, .online = true,
          .international = gUserINT, .g1 = gUserG1, .g2 = gUserG2, .g3 = gUserG3,
          .first = gUserFirst, .second = gUserSecond, .third = gUserThird, .fourth = gUserFourth, .lost = gUserLost,
          .region_top_trainer = gUserRegionTopTrainer, .world_top_trainer = gUserWorldTopTrainer};
}
// clang-format on

auto sort_key(const Trainer& one) {
  std::array figures{one.world_top_trainer,
                     one.region_top_trainer,
                     one.g1,
                     one.g2,
                     one.g3,
                     one.first,
                     one.second,
                     one.third,
                     one.fourth,
                     one.lost};
  for (std::int64_t& figure : figures) figure = social::sort_digits(figure);
  return std::pair(one.online, figures);
}

void erase(std::vector<Trainer>& list, std::int64_t id) {
  const auto found = std::ranges::find(list, id, &Trainer::id);
  if (found != list.end()) list.erase(found);
}

// New ones come as offline: the chat need not wait a minute to learn better. And a quest counts them.
void friends_have_changed() {
  SortFriendList();
  ChatF::gFriendsOnline_Fresh = gUserEvent_Fresh = false;
  for (const Trainer& one : gFriend) gAddFriendTempList.erase(CStr(one.id));  // answered: he may be asked again one day
}

// Why he cannot be asked; empty if he can. Whether the list is full, only the server knows: its limit may grow.
std::string objection_to(const std::string& id) {
  if (id == CStr(gUserID)) return TxtF::getMsg("Friend_IDError");
  for (const Trainer& one : gFriend)
    if (CStr(one.id) == id) return TxtF::getMsg("Friend_AlreadyFriend", one.name);
  return gAddFriendTempList.contains(id) ? TxtF::getMsg("Friend_AlreadyAdd2") : "";
}

void list_is_full(Reply& r) {
  read_into(r, gUserMaxFriend);
  show_message("Friend_Full", gUserMaxFriend);
}

void note_earlier_request(Reply& r) {
  gAddFriendTempList.insert(gAddFriend_UserID);
  show_message("Friend_AlreadyAdd", read_name(r));
}

void start_deleting(std::int64_t id, bool is_request) {
  gDeleteFriend_UserID = id;
  gDeleteFriend_RequestFriend = is_request;
  start_request("F06");
}

}  // namespace

void FriendF::SortFriendList() {
  gFriend_SortNo.resize(gFriend.size());
  std::iota(gFriend_SortNo.begin(), gFriend_SortNo.end(), 0);
  std::ranges::stable_sort(gFriend_SortNo, std::greater{}, [](int index) { return sort_key(gFriend[index]); });
}

// ---- Both lists

bool FriendF::list_is_known() { return gFriendRequest == 0 && gFriendList_Fresh; }

void FriendF::Prepare_FriendList() {
  if (!list_is_known()) return start_request("F01");
  ChatF::gSeletChatType = ChatF::Tab::friends;
}

void NetProcessF::FriendList(Body& b) { b.filler().head().account(); }

void NetProcessF::Result_FriendList(Reply& r) {
  const int count = r.count();
  const std::vector<Trainer> before = std::exchange(gFriend, {the_player()});
  gRequesters.clear();
  for (int record = 0; record < count; ++record)
    r.num() == friend_record ? friend_fields.append(r, 1, gFriend) : requester_fields.append(r, 1, gRequesters);
  for (Trainer& one : gFriend)  // until the chat has asked anew who is online
    if (const auto known = std::ranges::find(before, one.id, &Trainer::id); known != before.end())
      one.online = known->online;
  gUserFriend = int(gFriend.size()) - 1;
  gUserAddFriend = int(gRequesters.size());
  gFriendRequest = 0;
  friends_have_changed();
  gFriendList_Fresh.until({Fresh::in(gAddFriendTempList.empty() ? fresh_for : fresh_while_he_waits)});
  if (!NetProcessF::quiet_request_runs()) ChatF::gSeletChatType = ChatF::Tab::friends;
}

// ---- Asking

void FriendF::Prepare_FriendRequest() {
  const std::string objection = objection_to(gAddFriend_UserID);
  if (objection.empty()) return start_request("F03");
  gAddFriend_UserID.clear();
  show_text(objection);
}

void NetProcessF::FriendRequest(Body& b) { b.filler().head().filler().account().add(gAddFriend_UserID).transaction(); }

void NetProcessF::Result_FriendRequest(Reply& r) {
  const std::string name = read_name(r);
  read_deeds(r);
  gAddFriendTempList.insert(std::exchange(gAddFriend_UserID, ""));
  gFriendList_Fresh = false;  // he may accept any moment
  show_message("Friend_RequestSuccess", name);
}

void NetProcessF::Refused_FriendRequest(Reply& r) {
  explain(r, {{1, "Friend_IDNotFound"},
              {2, list_is_full},
              {3, "Friend_UserFull"},
              {4, [&] { show_message("Friend_AlreadyFriend", read_name(r)); }},
              {5, note_earlier_request},
              {6, "Friend_IDError"}});
}

// The server still knows F04, which no screen sends and whose reply tells nothing.
void NetProcessF::FriendRequestList(Body& b) { b.filler().version().filler().language().device().account().filler(); }
void NetProcessF::Result_FriendRequestList(Reply&) {}

// ---- Accepting

void FriendF::accept_request(std::int64_t requester) {
  gConfirmFriend_UserID = requester;
  start_request("F05");
}

void NetProcessF::FriendRequestConfirm(Body& b) {
  b.version().filler().language().device().account().add(gConfirmFriend_UserID).transaction();
}

void NetProcessF::Result_FriendRequestConfirm(Reply& r) {
  friend_fields.append(r, 1, gFriend);
  friends_have_changed();
  ++gUserFriend;
  erase(gRequesters, gConfirmFriend_UserID);
  gUserAddFriend = std::max(gUserAddFriend, 1) - 1;
}

void NetProcessF::Refused_FriendRequestConfirm(Reply& r) {
  explain(r, {{1, "Friend_IDNotFound"}, {2, "Friend_IDError"}, {3, "Friend_UserFull"}});
}

// ---- Refusing and removing

void FriendF::refuse_request(std::int64_t requester) { start_deleting(requester, true); }
void FriendF::remove_friend(std::int64_t id) { start_deleting(id, false); }

void NetProcessF::FriendDelete(Body& b) {
  b.filler().head().account().add(gDeleteFriend_UserID, int(gDeleteFriend_RequestFriend)).transaction().filler();
}

void NetProcessF::Result_FriendDelete(Reply& r) {
  read_into(r, gUserFriend, gUserAddFriend);
  erase(gDeleteFriend_RequestFriend ? gRequesters : gFriend, gDeleteFriend_UserID);
  gAddFriendTempList.erase(CStr(gDeleteFriend_UserID));  // he may be asked again
  friends_have_changed();
}
