// The group scene: its page, and the directory and the members as a short list and a long one.
#include "bench/screen.h"
#include "groups/group.h"
#include "groups/members.h"

using namespace UserGroupF;

namespace {

void show_page(Player& player) {
  player.log_in_at("UserGroup", server::far_along);
  player.settle();
}

template <int count>
void show_directory(Player& player) {
  player.log_in_at("UserGroup");
  gGroupList.assign(count, {1, "Ann Other", "Harbour Lights", 1, 3, 8, 13, 12, 345});
}

// Their silks are made one a frame, before the measuring begins.
template <int count>
void show_members(Player& player) {
  show_page(player);
  while (member_count() < count) gGroupMember_UserName[gGroupMember.add()] = "Ann Other";
  rows_have_changed();
  gUserGroupInfo = GroupView::members;
  player.phone->run(0.02f * count);
}

const ScreenBenchmarks page("GroupPage", show_page);
const ScreenBenchmarks few_groups("Groups20", show_directory<20>), many_groups("Groups1000", show_directory<1000>);
const ScreenBenchmarks few_members("Members20", show_members<20>), many_members("Members1000", show_members<1000>);

}  // namespace
