// What the modal boxes have in common: how they open and close, and their buttons. They stand in front of all popups,
// and the foremost one takes the touch.
#pragma once
#include <string>
#include <string_view>

#include "core/checked.h"
#include "net/hooks.h"
#include "state/box_kinds.h"
#include "ui/base/motion.h"
#include "ui/base/tap.h"

struct ModalBox {
  std::string_view name;  // on the focus stack
  bool& shown;
  int& result;  // -1 until the player has answered
  void (*draw)();
  void (*tap)();  // every frame while it is in front: what a release does
  Since opened{};
  int opening = 0;  // its number, which no other has: an answer belongs to one of them

  void open();
  void close(int answer = 0);
  float slide() const;         // 0 to 1000: how far it has opened
  void begin_drawing() const;  // dims the screen, and fades in what is drawn next
};

namespace MsgBoxF {

inline bool gShowMsgBox = false, gShowInputBox = false, gShowConfirmBox = false, gShowGiftBox = false;
inline int gInputBoxResult = 0, gConfirmBoxResult = 0;

// From the front to the back. The last one is defined with the input box, in ui/dialogs/input_form.cpp.
extern ModalBox message_box, gift_box, confirm_box, input_box;

// One set for all boxes: the one in front draws them anew on every pass.
inline Button ButClose, ButConfirm, ButCancel, ButButton1, ButButton2, ButButton3, ButRandom;
void draw_box_button(Button& button, int type, int quantity, float left, float top);

bool CheckShowBox();                 // one of the boxes is shown
const ModalBox* front_box();         // null when none is
void Draw_MessageBox(bool covered);  // all of them. What is covered takes no touch
void drop_boxes();                   // without an answer

// The input box. Its fields count from 1, and keep their texts when it has closed.
inline Array<std::string, 4> gInputBoxText;
void Start_InputBox(int lMode, std::string_view lText1, std::string_view lText2, std::string_view lText3);

}  // namespace MsgBoxF
