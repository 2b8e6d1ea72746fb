// Who has asked to join, for the leader and the sub-leaders to accept or to refuse.
#pragma once
#include "groups/cells.h"
#include "groups/view.h"
#include "ui/base/scroll_list.h"

namespace UserGroupF {

class Applicants final : public View {
 public:
  void draw() override;
  void take_tap() override;

 private:
  void draw_row(int row, int top);

  ScrollList list_{{160, 217, 960, 375}, row_height};
  Button ButRequestListClose;
  Buttons ButGroupRequest_Accept, ButGroupRequest_Delete;
};

}  // namespace UserGroupF
