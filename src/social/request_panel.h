// Who asks to be the player's friend, as a dialog of the chat window.
#pragma once
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

namespace FriendF {

class RequestPanel {
 public:
  bool is_open = false;
  void draw();
  void take_tap();

 private:
  void draw_row(int row, float top);

  ScrollList list_{{}, 60};
  Button ButFriendRequestClose;
  Buttons ButFriendRequestAccept, ButFriendRequestDelete;
};

}  // namespace FriendF
