// What the modal boxes have in common: how they open and close, and their buttons. They stand in front of all popups,
// and the foremost one takes the touch.
#pragma once
#include <string>
#include <string_view>

#include "core/checked.h"
#include "net/doors.h"
#include "ui/tap.h"

struct ModalBox {
  std::string_view name;  // on the focus stack
  bool& shown;
  int& result;       // -1 until the player has answered
  float slide = 0;   // 0 to 1000: how far it has opened
  int openings = 0;  // an answer belongs to one of them

  void open();
  void close(int answer = 0);
  void begin();  // first in its drawing: dims the screen, and fades the box in
};

namespace MsgBoxF {

inline bool gShowMsgBox = false, gShowInputBox = false, gShowConfirmBox = false, gShowGiftBox = false;
inline int gInputBoxResult = 0, gConfirmBoxResult = 0;
inline int no_result = 0;  // of the gift box

inline ModalBox message_box{"MsgBox", gShowMsgBox, gMsgBoxResult};
inline ModalBox gift_box{"GiftBox", gShowGiftBox, no_result};
inline ModalBox confirm_box{"ConfirmBox", gShowConfirmBox, gConfirmBoxResult};
inline ModalBox input_box{"InputBox", gShowInputBox, gInputBoxResult};

const ModalBox* front_box();  // the one that takes the touch; null when none is shown

// One set for all boxes: whichever is in front has drawn them.
inline Button ButClose, ButConfirm, ButCancel, ButButton1, ButButton2, ButButton3, ButRandom;
void ClearButton();
void press_buttons();                                                         // their looks
void draw_button(Button& button, int type, int quantity, int left, int top);  // 160 wide; touched from 10 above

// The input box, which ui/input_box.cpp defines. Its fields count from 1, and keep their texts when it has closed.
inline Array<std::string, 4> gInputBoxText;
void Start_InputBox(int lMode, std::string_view lText1, std::string_view lText2, std::string_view lText3);
void Draw_InputBox();
void press_input_box();  // the touch has been read; press_buttons() serves its own buttons, the pads have theirs
void tap_input_box();    // a release

}  // namespace MsgBoxF
