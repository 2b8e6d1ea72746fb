// The page of the player's group: who it is, its notice and its funds, with the buttons that his position allows. Its
// record slides in over it.
#pragma once
#include "groups/view.h"
#include "ranking/panel.h"

namespace UserGroupF {

class Information final : public View {
 public:
  explicit Information(ranking::Panel& ranking) : ranking_(ranking) {}
  void draw() override;
  void take_tap() override;

 private:
  void draw_top_row();
  void draw_identity();
  void draw_membership();
  void draw_standing();
  void draw_notice();
  void draw_funds();

  ranking::Panel& ranking_;
  Button ButGroupHelp, ButQuitMember, ButGroupRecord, ButRequestList;
  Button ButGroupMember, ButGroupInvite, ButGroupNoofG1, ButPrivateNoticeWrite, ButLeaderPaid;
  const Texture Texbtn_organization_join_request = load_picture("btn_organization_join_request");
  const Texture Texgroup_funds = load_picture("group_funds");
  const Texture Texbtn_organization_disband = load_picture("btn_organization_disband");
};

}  // namespace UserGroupF
