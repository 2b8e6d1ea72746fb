// Counting the members of the player's group, as far as they have been fetched.
#pragma once
#include <algorithm>

#include "state/groups.h"

namespace UserGroupF {

inline int member_count() { return std::max(gGroupMember.size() - 1, 0); }

inline int members_at(int position) {
  int count = 0;
  for (int row = 1; row <= member_count(); ++row) count += gGroupMember_Position[row] == position;
  return count;
}

}  // namespace UserGroupF
