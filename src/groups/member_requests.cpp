// The members of the player's group, and what its leaders do to them: N08, N10, N12, N13, N23.
#include <vector>

#include "core/number.h"
#include "groups/members.h"
#include "groups/refusals.h"
#include "groups/requests.h"
#include "net/kit.h"
#include "state/identity.h"
#include "state/notices.h"
#include "text/labels.h"
#include "ui/base/hooks/groups.h"
#include "ui/dialogs/input_box.h"

using namespace NetProcessF;
using namespace PubF;
using namespace UserGroupF;

namespace {

constexpr int most_members = 1000;  // far above any level's limit

void keep_them() {}
void show_them() { gUserGroupInfo = GroupView::members; }
void (*use_members)() = keep_them;  // what their list is fetched for

Trainer concerned;  // who is expelled, made leader, or given another position
int gGroupChangePosition_Position = 0;

struct Member {
  Trainer trainer;
  int position = 0;
  MemberDetails details;
};

Member read_member(Fields& r) {
  Member member;
  MemberDetails& his = member.details;
  read_into(r, member.trainer.id, unused, decoded(member.trainer.name));
  read_into(r, within(member.position, Position::member, Position::leader), his.region);
  for (Pattern* const part : {&his.silks.body, &his.silks.sleeves, &his.silks.cap})
    read_into(r, part->style, part->color0, part->color1, part->color2);
  his.career = read_wins(r);
  read_into(r, his.region_trainer, his.region_horse, his.world_trainer, his.world_horse);
  read_into(r, converted(his.for_group, read_results), his.season_points, converted(his.season, read_results));
  r.skip(18);  // two further records, which no screen shows
  read_into(r, his.given.gold, his.received.gold, his.given.credits, his.received.credits, his.given.coin,
            his.received.coin);
  return member;
}

void drop_gone_member() {
  DeleteGroupMemberList(concerned.id);
  show_message("Group_MemberQuitAlready", concerned.name);
}

}  // namespace

// ---- The list

void UserGroupF::with_members(void (*use)()) {
  if (gGroupInfo_GroupMemberRefresh) return use();
  use_members = use;
  start_request("N08");
}

void UserGroupF::PrepareMemberList(bool lChat) { with_members(lChat ? keep_them : show_them); }

void NetProcessF::GroupMemberList(Body& b) { b.filler().head().user().password().add(gGRPID).login(); }

void NetProcessF::Result_GroupMemberList(Reply& r) {
  std::vector<Member> members;  // first all of them: a damaged reply must not leave half a list
  for (int left = r.count(most_members); left > 0; --left) members.push_back(read_member(r));

  gGroupMember.clear();
  for (const Member& member : members) {
    const int row = gGroupMember.add();
    gGroupMember_UserID[row] = member.trainer.id;
    gGroupMember_UserName[row] = member.trainer.name;
    gGroupMember_Position[row] = member.position;
    gGroupMember_Details[row] = member.details;
  }
  rows_have_changed();
  gGroupInfo_GroupMemberRefresh = true;
  use_members();
}

void NetProcessF::Refused_GroupMemberList(Reply& r) {
  ask_anew();
  if (use_members != keep_them) explain(r, {});  // else his page or the chat has asked by itself
}

// ---- Expelling

void UserGroupF::PrepareLeaderDeleteMember(const Trainer& member) {
  concerned = member;
  start_request("N10");
}

void NetProcessF::GroupLeaderQuitMember(Body& b) {
  b.filler().filler().head().account().add(gGRPID, concerned.id).transaction();
}

void NetProcessF::Result_GroupLeaderQuitMember(Reply&) {
  DeleteGroupMemberList(concerned.id);
  group_has_changed();
  show_message("Group_LeaderQuitMemberSuccess", concerned.name);
}

void NetProcessF::Refused_GroupLeaderQuitMember(Reply& r) {
  explain(r, {has_left(1),
              has_moved(2),
              {3, "Group_DeleteRight", take_position},
              {4, drop_gone_member},
              {5, "Group_DeleteRight2"}});
}

// ---- Paying out. The box of the payment starts it; its reply has the currencies in another order.

void NetProcessF::GroupLeaderMemberPaid(Body& b) {
  b.filler().head().account().add(gGRPID);
  b.add(gGroupLeaderPaidMember_Gold, gGroupLeaderPaidMember_Credits, gGroupLeaderPaidMember_Coin).transaction();
}

void NetProcessF::Result_GroupLeaderMemberPaid(Reply& r) {
  read_into(r, gGroupInfo_Gold, gGroupInfo_Coin, gGroupInfo_Credits);
  for (int left = r.count(most_members); left > 0; --left) {
    const int row = member_row(r.whole());
    Money paid;
    read_into(r, paid.gold, paid.coin, paid.credits);
    if (row == 0) continue;
    Money& received = gGroupMember_Details[row].received;
    for (const auto kind : {&Money::gold, &Money::coin, &Money::credits})
      received.*kind = to_int<std::int64_t>(double(received.*kind) + double(paid.*kind));
  }
  gUserGiftConnected = gBadges_Fresh = false;  // his own part may wait there
  group_has_changed();
  gUserGroupInfo = GroupView::information;
  MsgBoxF::CloseInputBox();
  show_message("Group_PaidSuccess");
}

void NetProcessF::Refused_GroupLeaderMemberPaid(Reply& r) {
  explain(r, {has_left(1),
              has_moved(2),
              {3, "Group_PaidRight", ask_anew},
              {5, "Group_InputCreditsorCoin"},
              {6, funds_lack_credits},
              {7, funds_lack_coin},
              {8, funds_lack_gold}});
}

// ---- Handing over

void UserGroupF::PrepareChangeLeader(const Trainer& member) {
  concerned = member;
  start_request("N13");
}

void NetProcessF::GroupChangeLeader(Body& b) {
  b.filler().version().filler().language().device().account().add(gGRPID, concerned.id).transaction();
}

void NetProcessF::Result_GroupChangeLeader(Reply&) {
  gGRPPosition = Position::sub_leader;
  set_position(gUserID, gGRPPosition);
  set_position(concerned.id, Position::leader);
  gGroupInfo.leader = concerned;
  group_has_changed();
  show_message("Group_NewLeader", concerned.name);
}

void NetProcessF::Refused_GroupChangeLeader(Reply& r) {
  explain(r, {has_left(1),
              has_moved(2),
              {3, "Group_ChangeLeaderRight", take_position},
              {4, drop_gone_member},
              {5, "Group_ChangeLeader3G1"},
              {6, "Group_SubLeaderToLeader"}});
}

// ---- Promoting and demoting

void UserGroupF::PrepareChangePosition(const Trainer& member, int position) {
  concerned = member;
  gGroupChangePosition_Position = position;
  start_request("N23");
}

void NetProcessF::GroupChangePosition(Body& b) {
  b.filler().version().filler().language().device().account();
  b.add(gGRPID, concerned.id, gGroupChangePosition_Position).transaction();
}

void NetProcessF::Result_GroupChangePosition(Reply&) {
  set_position(concerned.id, gGroupChangePosition_Position);
  group_has_changed();
  show_message("Group_ChangePosFinish", concerned.name, TxtF::Group_Grade[gGroupChangePosition_Position]);
}

void NetProcessF::Refused_GroupChangePosition(Reply& r) {
  explain(r, {has_left(1),
              has_moved(2),
              {3, "Group_ChangePositionRight", take_position},
              {4, drop_gone_member},
              {7, "Group_NoofSubLeader"},
              {8, "Group_NoofSenior"},
              {9, "Group_SubLeaderWin10G1"},
              {10, "Group_SeniorWin3Races"},
              {11, "Group_CannotChangePos"}});
}
