// What the leader and the sub-leaders may do to a member, and what is checked and asked before it is done.
#pragma once
#include <span>
#include <string_view>

#include "core/geometry.h"
#include "text/label.h"

namespace UserGroupF {

struct MemberAction {
  const TxtF::Label& caption;
  Color color;
  std::string_view by_leader, by_sub_leader;  // the positions to which each may do it, a digit each
  void (*begin)(int row);

  bool is_offered_for(int row) const;  // to the player, as his position is now
};
extern const std::span<const MemberAction> member_actions;  // from the lowest button up

}  // namespace UserGroupF
