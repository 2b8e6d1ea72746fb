// The five sets of figures that the member list can show: a few in each row, and all of them beside the list.
#pragma once
#include "groups/members.h"
#include "text/label.h"

namespace UserGroupF {

struct Figures {
  const TxtF::Label& title;
  void (*draw_in_row)(const MemberDetails& member, int left, int top);
  void (*draw_beside)(const MemberDetails& member, int left, int top);
};

const Figures& shown_figures();
void step_figures(int by);  // 1 or -1, round and round; the order of the members follows

}  // namespace UserGroupF
