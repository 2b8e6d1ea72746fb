// What the group's screens know of its members besides state/groups.h, and the order in which they are listed.
#pragma once
#include <cstdint>

#include "core/lifetime.h"
#include "groups/results.h"
#include "rules/group_members.h"
#include "ui/widgets/silks.h"

// The figures that the list shows, and by which it is sorted
namespace MemberFigures {
enum : int { for_group = 1, contributions, career, season, internal };
}

namespace UserGroupF {

struct Money {
  std::int64_t gold = 0, coin = 0, credits = 0;
};

struct MemberDetails {
  int region = 0;
  Silks silks{};
  Wins career{};
  std::int64_t region_trainer = 0, region_horse = 0, world_trainer = 0, world_horse = 0;  // titles
  Results for_group{}, season{};
  std::int64_t season_points = 0;
  Money given{}, received{};
};
inline Column<MemberDetails> gGroupMember_Details{gGroupMember};

inline int& gField_Group_Record = of_login(MemberFigures::for_group);
inline int& gSelectGroupMember = of_login(1);    // a row, not a place in the list; 0 while there is none
inline bool& gGroupMember_ReloadTex = of_login;  // the rows have changed: their silks are made anew

int member_row(std::int64_t user);  // 0: he is not listed

void SortGroupMemberList();
void rows_have_changed();  // their count, order, selection and silks follow
void DeleteGroupMemberList(std::int64_t user);
void set_position(std::int64_t user, int position);

}  // namespace UserGroupF
