#include <string>

#include "engine/gui/gui.h"
#include "text/labels.h"
#include "ui/base/boxes.h"
#include "ui/base/glyphs.h"
#include "ui/dialogs/message_box.h"

namespace MsgBoxF {
namespace {

std::string text, title;
int mode = 0;
ItemButtons items;

void draw_buttons(float left, float top) {
  if (mode == BoxMode::confirm) {
    draw_box_button(ButCancel, ItemType::cancel, 0, left + 110, top + 220);
    draw_box_button(ButConfirm, ItemType::confirm, 0, left + 340, top + 220);
  }
  if (mode != BoxMode::items || items.first.type == 0) return;
  const bool two = items.second.type != 0;
  draw_box_button(ButButton1, items.first.type, items.first.quantity, left + (two ? 160 : 275), top + 230);
  if (two) draw_box_button(ButButton2, items.second.type, items.second.quantity, left + 390, top + 230);
}

void draw() {
  confirm_box.begin_drawing();
  const BoxPlace box = BoxF::Draw_NewBox(BoxLook::blue, 340, 260 - confirm_box.slide() / 10, 600, 300, true, title);
  ButClose = box.close_button();
  draw_text(text, box.x + 20, box.y, 560, 300, {.color = {0.7f, 0.7f, 0.7f, 1}, .align = Align::centre, .wrap = true});
  draw_buttons(box.x, box.y);
}

void close(int answer) {
  mode = 0;
  confirm_box.close(answer);
}

void tap() {
  if (ButClose.clicked(SoundF::AudClose) || ButCancel.clicked(SoundF::AudClose)) return close(0);
  if (ButConfirm.clicked(SoundF::AudSelect)) close(1);
}

}  // namespace

constinit ModalBox confirm_box{"ConfirmBox", gShowConfirmBox, gConfirmBoxResult, draw, tap};

void Start_ConfirmBox(std::string_view lMessage, std::string_view lTitle, int lMode, int lButtonType1, int lButtonQty1,
                      int lButtonType2, int lButtonQty2) {
  text = lMessage;
  title = lTitle.empty() ? TxtF::ConfirmBox_Title : lTitle;
  mode = lMode;
  items = {{lButtonType1, lButtonQty1}, {lButtonType2, lButtonQty2}};
  confirm_box.open();
}

void CloseConfirmBox() { close(0); }

}  // namespace MsgBoxF
