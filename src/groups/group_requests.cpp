// Finding, founding, joining and leaving a group, its applicants and its settings: N01 to N07, N11, N14.
#include <utility>
#include <vector>

#include "core/log.h"
#include "core/number.h"
#include "groups/refusals.h"
#include "groups/requests.h"
#include "net/kit.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/base/hooks/groups.h"
#include "ui/base/hooks/social.h"
#include "ui/base/loading.h"
#include "ui/dialogs/input_box.h"

using namespace NetProcessF;
using namespace PubF;
using namespace UserGroupF;

namespace {

constexpr std::chrono::minutes directory_life{30}, life_while_he_waits{1};
constexpr std::chrono::minutes applicants_life{1};  // more may ask any moment

enum Setting { notice = 1, recruiting };

std::string gInputGroupName;
int gGroupAddRequestID = 0;
bool& has_asked_to_join = of_login;
std::int64_t gGroupRequestAccept_UserID = 0, gGroupRequestDelete_UserID = 0;
int gGroupChangeInfo_Type = 0, gGroupChangeInfo_InviteOpen = 0;

// clang-format off
const FieldTable<ListedGroup> directory_fields{
    &ListedGroup::id, unused, decoded(&ListedGroup::leader), decoded(&ListedGroup::name),
    &ListedGroup::region, &ListedGroup::level, &ListedGroup::members, &ListedGroup::most_members,
    &ListedGroup::international, &ListedGroup::g1};

const FieldTable<Applicant> applicant_fields{
    &Applicant::id, unused, &Applicant::region, unused, decoded(&Applicant::name),
    &Applicant::international, &Applicant::g1, &Applicant::g2};
// clang-format on

void strike_asked_group() {
  std::erase_if(gGroupList, [](const ListedGroup& group) { return group.id == gGroupAddRequestID; });
}

void strike_accepted() { DeleteUserGroupRequest(gGroupRequestAccept_UserID); }

void tell_member_limit(Reply& r) { show_message("Group_MemberFull", r.num()); }

void leave_applicants(Reply& r) {
  take_position(r);
  gUserGroupInfo = GroupView::information;
}

}  // namespace

// ---- The directory, or his own group

void UserGroupF::PrepareUserGroupList() {
  const bool has_news = std::int64_t{gGroupAction} + gGroupMsg >= 1;
  has_news || !gGroup_Fresh ? start_request("N01") : LoadingBoxF::GoScene("UserGroup");
}

void NetProcessF::GroupList(Body& b) { b.filler().head().account(); }

void NetProcessF::Result_GroupList(Reply& r) {
  std::vector<ListedGroup> directory;
  const bool was_member = gGRPID != 0;
  if (r.whole() != 0) {
    FillGroupInfo(r);
  } else {
    directory_fields.append(r, r.count(), directory);
    gGRPID = 0;
    if (was_member) show_message("Group_QuitAlready");  // his page gives way to the directory
    count_applicants(0);
    show_first_view();
  }
  gGroupList = std::move(directory);
  gGroupInfo_InviteMemberRefresh = gGroupInfo_GroupMemberRefresh = false;
  gGroupMsg = 0;
  log_line("Group Count=" + CStr(gGroupList.size()));
  const bool waits = has_asked_to_join && gGRPID == 0;
  gGroup_Fresh.until({Fresh::in(waits ? life_while_he_waits : directory_life)});
  if (quiet_request_runs()) return;
  if (!ChatF::gShowChat) return LoadingBoxF::GoScene("UserGroup");
  // He has asked there. The talk of a group that he is out of gives way to that of the room.
  gGRPID != 0 || was_member ? ChatF::Start_Chat(true) : show_message("Group_NoAttend");
}

// ---- Founding

void UserGroupF::PrepareCreate(const std::string& name) {
  gInputGroupName = name;
  gCoin < gCreateGroupCoin ? MsgBoxF::NoCoin() : start_request("N02");
}

void NetProcessF::GroupCreate(Body& b) { b.head().account().encoded(gInputGroupName).transaction(); }

void NetProcessF::Result_GroupCreate(Reply& r) {
  gGroupInfo = {.leader = {gUserID, gUserName},
                .name = gInputGroupName,
                .founded = Left(DateToStr(NowAddSec(1)), 10),
                .region = to_int(Val(Left(gUserRegionList, 1))),
                .members = 1,
                .recruits = 1};
  read_into(r, gGRPID, gCoin, gGroupInfo.most_members);
  gGRPPosition = Position::leader;
  gGroupAction = 0;
  gGroupInfo_WorldRank = gGroupInfo_Gold = gGroupInfo_Coin = gGroupInfo_Credits = 0;
  group_has_changed();  // he will look for it in the rankings
  show_first_view();
  show_message("Group_CreateSuccess");
}

void NetProcessF::Refused_GroupCreate(Reply& r) {
  explain(r, {{3, "Group_Exists", FillGroupInfo}, {4, "Group_Create3G1"}, {5, "Group_NameExists"}, {6, short_of_coin}});
}

// ---- Asking to join

void UserGroupF::PrepareAddRequest(int group) {
  gGroupAddRequestID = group;
  start_request("N03");
}

void NetProcessF::GroupAddRequest(Body& b) {
  b.filler().filler().head().account().add(gGroupAddRequestID).transaction();
}

void NetProcessF::Result_GroupAddRequest(Reply&) {
  strike_asked_group();
  has_asked_to_join = true;
  gGroup_Fresh = false;  // he may be a member any moment
  show_message("Group_InviteSend");
}

void NetProcessF::Refused_GroupAddRequest(Reply& r) {
  const auto is_full = [&] {
    strike_asked_group();
    tell_member_limit(r);
  };
  explain(r, {{1, "Group_NotInviteMember", strike_asked_group},
              {2, is_full},
              {3, "Group_Exists", FillGroupInfo},
              {4, "Group_InviteAlready", strike_asked_group},
              {5, "Group_InviteMemberFull", strike_asked_group}});
}

// ---- Applicants

void UserGroupF::PrepareGroupRequestList() {
  if (!gGroupInfo_InviteMemberRefresh) return start_request("N04");
  gUserGroupInfo = GroupView::applicants;
}

void NetProcessF::GroupRequestList(Body& b) { b.filler().head().user().password().add(gGRPID).login(); }

void NetProcessF::Result_GroupRequestList(Reply& r) {
  const int count = r.count();
  gGroupRequest.clear();
  applicant_fields.append(r, count, gGroupRequest);
  count_applicants(count);
  gGroupInfo_InviteMemberRefresh.until({Fresh::in(applicants_life)});
  gUserGroupInfo = GroupView::applicants;
}

void NetProcessF::Refused_GroupRequestList(Reply& r) {
  ask_anew();
  explain(r, {});
}

void UserGroupF::PrepareRequestAccept(std::int64_t applicant) {
  if (gGroupInfo.members >= gGroupInfo.most_members) return show_message("Group_MemberFull", gGroupInfo.most_members);
  gGroupRequestAccept_UserID = applicant;
  start_request("N05");
}

void NetProcessF::GroupRequestAccept(Body& b) {
  b.filler().filler().head().account().add(gGRPID, gGroupRequestAccept_UserID).transaction();
}

void NetProcessF::Result_GroupRequestAccept(Reply& r) {
  show_message("Group_RequestAcceptSuccess", read_name(r));
  strike_accepted();
  gGroupInfo.members = gGroupInfo.members < gGroupInfo.most_members ? gGroupInfo.members + 1 : gGroupInfo.most_members;
  gGroupInfo_GroupMemberRefresh = false;
  group_has_changed();
}

void NetProcessF::Refused_GroupRequestAccept(Reply& r) {
  const auto is_member = [&] {
    strike_accepted();
    show_message("Group_UserinGroup", read_name(r));
  };
  explain(r, {{1, "Group_LeaderAcceptNew", leave_applicants},
              {2, "Group_UserAddOtherGroup", strike_accepted},
              {3, tell_member_limit},
              has_left(4),
              has_moved(5),
              {6, is_member},
              {7, "User_UserIDNotFound", strike_accepted}});
}

void UserGroupF::PrepareRequestDelete(std::int64_t applicant) {
  gGroupRequestDelete_UserID = applicant;
  start_request("N07");
}

void NetProcessF::GroupRequestDelete(Body& b) {
  b.filler().filler().head().account().add(gGRPID, gGroupRequestDelete_UserID).transaction();
}

void NetProcessF::Result_GroupRequestDelete(Reply&) { DeleteUserGroupRequest(gGroupRequestDelete_UserID); }

void NetProcessF::Refused_GroupRequestDelete(Reply& r) {
  explain(r, {{1, "Group_LeaderDeleteNew", leave_applicants}, has_left(2), has_moved(3)});
}

// ---- The notice, and whether it recruits

void UserGroupF::PrepareGroupInfoUpdate() {
  gGroupChangeInfo_Type = notice;
  start_request("N06");
}

void UserGroupF::switch_recruiting() {
  gGroupChangeInfo_Type = recruiting;
  gGroupChangeInfo_InviteOpen = gGroupInfo.recruits == 0 ? 1 : 0;
  start_request("N06");
}

void NetProcessF::GroupChangeInfo(Body& b) {
  b.head().account().add(gGRPID, gGroupChangeInfo_Type).encoded(gGroupChangeInfo_PrivateNotice);
  b.add(gGroupChangeInfo_InviteOpen).transaction();
}

void NetProcessF::Result_GroupChangeInfo(Reply&) {
  if (gGroupChangeInfo_Type == notice) {
    MsgBoxF::CloseInputBox();
    gGroupInfo.notice = gGroupChangeInfo_PrivateNotice;
    show_message("Group_ChangeInfoSuccess");
  } else {
    gGroupInfo.recruits = gGroupChangeInfo_InviteOpen;
    gGroupInfo.recruits == 1 ? show_message("Group_ChangeInviteOpen_1") : show_message("Group_ChangeInviteOpen_2");
  }
}

void NetProcessF::Refused_GroupChangeInfo(Reply& r) {
  explain(r, {has_left(1), has_moved(2), {3, "Group_ChangeInfoRight", take_position}});
}

void NetProcessF::Failed_GroupChangeInfo(Reply& r) {
  gGroup_Fresh = false;  // it may have been changed
  tell_standard_error(r.status, r.payload);
}

// ---- Leaving

void UserGroupF::PrepareQuitGroup() { start_request("N11"); }

void NetProcessF::GroupMemberQuit(Body& b) { b.filler().filler().head().account().add(gGRPID).transaction(); }

void NetProcessF::Result_GroupMemberQuit(Reply&) { QuitGroupProcess(); }

void NetProcessF::Refused_GroupMemberQuit(Reply& r) {
  explain(r, {has_left(1), has_moved(2), {3, "Group_LeaderQuitMemberFirst", ask_anew}});
}

// ---- Resetting a record

void NetProcessF::GroupDeleteRecord(Body& b) {
  b.filler().filler().head().account().add(gGRPID, gGroupDeleteRecordType);
}

void NetProcessF::Result_GroupDeleteRecord(Reply&) {}

void NetProcessF::Refused_GroupDeleteRecord(Reply& r) {
  explain(r, {has_left(1), has_moved(2), {3, "Group_DeleteRecordRight"}});
}
