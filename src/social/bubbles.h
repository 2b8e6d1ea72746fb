// The talk of a channel as speech bubbles, one below the other. Only those in view cost anything to draw.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/pictures/resources.h"
#include "state/chat.h"
#include "ui/base/draw.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

namespace ChatF {

// Lays a message out behind the others; one that is there already is not new. Who has been reading the end goes on
// doing so.
bool PushMsg(Channel& channel, Bubble message, std::string_view text);
void move_to_end(Channel& channel);

class MessagePane {
 public:
  void draw(Channel& channel, float x);
  Button ButGotoBottom;

 private:
  void DrawMsgBox(const Bubble& bubble) const;
  void DrawBlackBox(bool own, const Rect& place) const;
  static DrawF::Pieces load_row(const std::string& row);

  ScrollView view_;
  const DrawF::Pieces head_ = load_row("head"), body_ = load_row("body"), bottom_ = load_row("bottom");
  const Texture TexCH_say_box_other_arrow = load_picture("CH_say_box_other_arrow");
  const Texture TexCH_say_box_other_arrow_1 = load_picture("CH_say_box_other_arrow_1");
  const Texture TexCH_btm_lastest_msg = load_picture("CH_btm_lastest_msg");
};

}  // namespace ChatF
