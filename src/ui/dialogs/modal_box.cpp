#include "ui/dialogs/modal_box.h"

#include <algorithm>

#include "engine/gui/gui.h"
#include "state/frame.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/loading.h"
#include "ui/base/safely.h"
#include "ui/base/scale.h"

namespace {
int last_opening = 0;
}

void ModalBox::open() {
  Touch::end();
  Touch::box_has_opened();
  opened.begin();
  result = -1;
  opening = ++last_opening;
  shown = true;
  LoadingBoxF::PushShowBox(name);
}

void ModalBox::close(int answer) {
  Touch::end();
  Touch::box_has_closed();
  result = answer;
  shown = false;
  LoadingBoxF::CloseShowBox(name);
}

float ModalBox::slide() const {
  constexpr float opening_time = 250;  // ms
  return 1000 * std::min(opened.ms() / opening_time, 1.f);
}

void ModalBox::begin_drawing() const {
  DrawF::Draw_Dark_BG();
  Gui::color = {1, 1, 1, slide() / 1000};
}

namespace MsgBoxF {
namespace {

ModalBox* const boxes[] = {&message_box, &gift_box, &confirm_box, &input_box};  // from the front to the back

}  // namespace

void draw_box_button(Button& button, int type, int quantity, float left, float top) {
  draw_item_button(button, type, {left, top, 160}, {.quantity = quantity, .reach = {left, top - 10, 160, 67}});
}

const ModalBox* front_box() {
  const auto front = std::ranges::find_if(boxes, [](const ModalBox* box) { return box->shown; });
  return front == std::end(boxes) ? nullptr : *front;
}

bool CheckShowBox() { return front_box() != nullptr; }

void Draw_MessageBox(bool covered) {
  for (auto box = std::rbegin(boxes); box != std::rend(boxes); ++box) {
    if (!(*box)->shown) continue;
    cover_buttons();
    if (!safely((*box)->name, (*box)->draw)) (*box)->close();
    Gui::color = PubF::gDefaultColor;
  }
  if (const ModalBox* const front = front_box(); front && !covered && Gui::takes_input()) {
    Touch::read();
    front->tap();
  }
}

void drop_boxes() {
  for (ModalBox* const box : boxes) {
    box->opening = ++last_opening;
    box->shown = false;
    box->result = 0;
  }
}

}  // namespace MsgBoxF
