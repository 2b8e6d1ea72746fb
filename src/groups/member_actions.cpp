#include "groups/member_actions.h"

#include "groups/members.h"
#include "groups/requests.h"
#include "net/refusals.h"
#include "state/identity.h"
#include "state/limits.h"
#include "text/labels.h"
#include "ui/dialogs/ask.h"

namespace UserGroupF {
namespace {

Trainer trainer_in(int row) { return {gGroupMember_UserID[row], gGroupMember_UserName[row]}; }

void expel(int row) {
  const Trainer member = trainer_in(row);
  ask(TxtF::getMsg("Group_LeaderQuitMember", member.name), BoxMode::confirm,
      {.confirmed = [member] { PrepareLeaderDeleteMember(member); }});
}

void hand_over(int row) {
  const Trainer member = trainer_in(row);
  if (member.id == PubF::gUserID) return show_message("Group_ChangeLeaderToOther");
  ask(TxtF::getMsg("Group_ConfirmChangeLeader", member.name), BoxMode::confirm,
      {.confirmed = [member] { PrepareChangeLeader(member); }});
}

void appoint(int row, int position) {
  if (position == Position::sub_leader && members_at(position) >= Limit::sub_leaders)
    return show_message("Group_NoofSubLeader");
  if (position == Position::senior && members_at(position) >= Limit::seniors) return show_message("Group_NoofSenior");
  const Trainer member = trainer_in(row);
  const TxtF::Key question = position > gGroupMember_Position[row] ? TxtF::Key("Group_ChangePositionUp")
                                                                   : TxtF::Key("Group_ChangePositionDown");
  ask(TxtF::getMsg(question, member.name, TxtF::Group_Grade[position]), BoxMode::confirm,
      {.confirmed = [member, position] { PrepareChangePosition(member, position); }});
}

void demote_to_member(int row) { appoint(row, Position::member); }
void demote_to_senior(int row) { appoint(row, Position::senior); }

void promote_to_senior(int row) {
  if (gGroupMember_Details[row].for_group.first < Limit::senior_wins) return show_message("Group_SeniorWin3Races");
  appoint(row, Position::senior);
}

void promote_to_sub_leader(int row) {
  if (gGroupMember_Details[row].for_group.wins.g1 < Limit::sub_leader_g1_wins)
    return show_message("Group_SubLeaderWin10G1");
  appoint(row, Position::sub_leader);
}

constexpr Color red{0.5f, 0, 0, 0.9f}, blue{0.2f, 0.2f, 0.7f, 0.9f}, green{0, 0.5f, 0, 0.9f};

// clang-format off
const MemberAction actions[] = {
    {TxtF::Group_Delete,       red,   "012345678", "01234567", expel},
    {TxtF::Group_DownNormal,   blue,  "18",        "1",        demote_to_member},
    {TxtF::Group_DownSenior,   blue,  "8",         "",         demote_to_senior},
    {TxtF::Group_UpSenior,     green, "0",         "0",        promote_to_senior},
    {TxtF::Group_UpSubLeader,  green, "01",        "",         promote_to_sub_leader},
    {TxtF::Group_ChangeLeader, green, "8",         "",         hand_over}};
// clang-format on

}  // namespace

const std::span<const MemberAction> member_actions = actions;

bool MemberAction::is_offered_for(int row) const {
  const std::string_view positions = is_leader() ? by_leader : has_a_say() ? by_sub_leader : "";
  return positions.find(char('0' + gGroupMember_Position[row])) != std::string_view::npos;
}

}  // namespace UserGroupF
