// The list at the left of the chat: who is in the room, the friends, or the members of the group, as the tab says.
#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "social/trainer.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

namespace ChatF {

class SideList {
 public:
  static int head_count();  // the player is not his own friend
  void draw(float x);
  std::optional<social::Trainer> clicked() const;  // he whose button it was

 private:
  void draw_user(int place, float top);
  void draw_friend(int place, float top);
  void draw_member(int place, float top);
  void draw_row_button(int place, float top);

  ScrollList list_{{}, 70};
  Buttons ButRow;  // by place in the list
};

}  // namespace ChatF
