// The members in their silks, with the figures that the heading chooses. Beside them the selected one, and what the
// player may do to him.
#pragma once
#include <vector>

#include "engine/pictures/own_picture.h"
#include "groups/cells.h"
#include "groups/view.h"
#include "ui/base/scroll_list.h"

namespace UserGroupF {

class MemberList final : public View {
 public:
  void draw() override;
  void take_tap() override;
  void PrepareShirtTexture();  // every frame: makes the silks of one member who has none yet

 private:
  void draw_heading();
  void draw_row(int row, int top);
  void draw_shirt(int row, int top) const;
  void draw_actions(int row, int left, int bottom);

  ScrollList list_{{10, 117, 964, 575}, row_height};
  Button ButMemberListClose, ButPrevious, ButNext;
  Buttons ButGroupMember_Mail, ButAction;
  std::vector<OwnPicture> TexMemberShirt;  // of row 1 and the following, as far as they are made
};

}  // namespace UserGroupF
