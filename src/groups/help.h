// The guide to groups: what the next level needs and brings, the rules of each position, and what the funds pay.
#pragma once
#include "groups/view.h"
#include "state/groups.h"

namespace UserGroupF {

class Help final : public View {
 public:
  void draw() override;
  void take_tap() override;

 private:
  void draw_positions(int left, int top);

  int lGroup_Help_SelectPos = Position::leader;
  Button ButGroupHelpClose;
  Buttons ButGroupHelp_SelPos;
};

}  // namespace UserGroupF
