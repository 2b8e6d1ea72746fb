// For a player without a group: those that look for members, and the button with which he founds his own.
#pragma once
#include "groups/cells.h"
#include "groups/view.h"
#include "ui/base/scroll_list.h"

namespace UserGroupF {

class Directory final : public View {
 public:
  void draw() override;
  void take_tap() override;

 private:
  void draw_row(int row, int top);

  ScrollList list_{{20, 110, 1240, 554}, row_height};
  Button ButCreate;
  Buttons ButGroupList_Invite;
  const Texture Texbtn_organization_establish = load_picture("btn_organization_establish");
};

}  // namespace UserGroupF
