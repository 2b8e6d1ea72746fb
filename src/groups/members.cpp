#include "groups/members.h"

#include <algorithm>
#include <initializer_list>
#include <string>
#include <vector>

#include "core/sorting.h"
#include "core/text.h"
#include "groups/group.h"

namespace UserGroupF {
namespace {

// The last digits of each number, so that the text sorts as the numbers do
std::string digits(int width, std::initializer_list<std::int64_t> numbers) {
  std::string text;
  for (const std::int64_t number : numbers) text += PubF::Right("0000000000" + PubF::CStr(number), width);
  return text;
}

// First places are left out: they follow from the wins.
std::string results_key(int width, const Results& r) {
  return digits(width, {r.wins.g1, r.wins.g2, r.wins.g3, r.second, r.third, r.fourth});
}

std::string sort_key(int row, int figures) {
  const MemberDetails& member = gGroupMember_Details[row];
  const std::string leads = gGroupMember_Position[row] == Position::leader ? "1" : "0";
  switch (figures) {
    case MemberFigures::contributions: return digits(10, {member.given.gold + member.given.coin, member.given.credits});
    case MemberFigures::career: return leads + digits(8, {member.career.g1, member.career.g2, member.career.g3});
    case MemberFigures::season: return digits(5, {member.season_points}) + results_key(5, member.season);
    default: return leads + results_key(8, member.for_group);
  }
}

}  // namespace

int member_row(std::int64_t user) { return gGroupMember_UserID.row_of(user); }

void SortGroupMemberList() {
  static int sorted_by = MemberFigures::for_group;  // the internal competition has no figures, and keeps the order
  if (gField_Group_Record != MemberFigures::internal) sorted_by = gField_Group_Record;
  std::vector<std::string> keys;
  for (int row = 0; row < gGroupMember.size(); ++row) keys.push_back(sort_key(row, sorted_by));
  gGroupMember_SortNo.assign(PubF::SortArray_String(keys, 2));
}

void rows_have_changed() {
  gGroupInfo.members = member_count();
  SortGroupMemberList();
  gSelectGroupMember = std::min(std::max(gSelectGroupMember, 1), member_count());
  gGroupMember_ReloadTex = true;
}

void DeleteGroupMemberList(std::int64_t user) {
  if (const int row = member_row(user)) gGroupMember.erase(row);
  rows_have_changed();
}

void set_position(std::int64_t user, int position) {
  if (const int row = member_row(user)) gGroupMember_Position[row] = position;
  SortGroupMemberList();
}

}  // namespace UserGroupF
