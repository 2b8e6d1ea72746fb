#include "groups/group.h"

#include "core/log.h"
#include "net/fields.h"
#include "text/foreign_text.h"
#include "ui/base/hooks/records.h"

using namespace PubF;
using namespace UserGroupF;

namespace {

std::string read_notice(Fields& r) {
  constexpr int longest = 200;  // twice what can be typed
  return foreign::plain(r.decoded(), longest);
}

void forget_lists() { gGroupInfo_InviteMemberRefresh = gGroupInfo_GroupMemberRefresh = false; }

}  // namespace

void UserGroupF::show_first_view() { gUserGroupInfo = gGRPID != 0 ? GroupView::information : GroupView::directory; }

void UserGroupF::group_has_changed() {
  ask_anew();
  RecordF::forget_rankings();
}

void UserGroupF::QuitGroupProcess() {
  gGRPID = gGRPPosition = 0;
  gGroupInfo = {};
  count_applicants(0);
  gGroupList.clear();
  gGroupRequest.clear();
  gGroupMember.clear();
  forget_lists();
  group_has_changed();
  gConfirmQuitGroupProcess = true;
  show_first_view();
}

void UserGroupF::DeleteUserGroupRequest(std::int64_t user) {
  std::erase_if(gGroupRequest, [&](const Applicant& applicant) { return applicant.id == user; });
  count_applicants(static_cast<int>(gGroupRequest.size()));
}

void UserGroupF::count_applicants(int waiting) {
  gGroupInfo.applicants = waiting;
  gGroupAction = gGRPPosition >= Position::sub_leader ? waiting : 0;
}

void NetProcessF::FillGroupInfo(Fields& r) {
  const std::int64_t id = r.whole();
  gGRPPosition = read_within(r, Position::member, Position::leader);
  const bool is_another = id != gGRPID;
  if (is_another) forget_lists();
  gGRPID = id;

  GroupInfo& group = gGroupInfo;
  read_into(r, group.leader.id, decoded(group.leader.name), decoded(group.name));
  read_into(r, group.region, group.level);
  read_into(r, group.founded, group.members, group.most_members, group.applicants, gGroupInfo_WorldRank);
  read_into(r, converted(group.record, read_results), group.season_points, converted(group.season, read_results));
  r.skip();  // its titles
  read_into(r, group.recruits, converted(group.notice, read_notice), gGroupInfo_Gold, gGroupInfo_Credits,
            gGroupInfo_Coin);
  r.skip(4);  // start, end, kind and prize of a championship of its own, which no screen shows
  log_line("UserGroupF.gGroupInfo_InviteMember=" + CStr(group.applicants));
  count_applicants(group.applicants);
  if (is_another || gUserGroupInfo == GroupView::directory) show_first_view();
}
