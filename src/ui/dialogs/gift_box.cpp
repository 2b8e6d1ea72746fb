#include "core/record.h"
#include "state/build.h"
#include "ui/base/draw.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"
#include "ui/dialogs/message_box.h"

namespace MsgBoxF {
namespace {

void draw() {
  using namespace PubF;
  gift_box.begin_drawing();
  const float head = 260 - 0.2f * gift_box.slide();
  DrawF::DrawSimpleTexture(Texget_prize_box_head, 140, head);
  for (const int piece : {1, 2, 3}) DrawF::DrawSimpleTexture(Texget_prize_title[piece], 390 + 100 * piece, head + 90);
  for (const float top : {260, 360}) DrawF::DrawSimpleTexture(Texget_prize_box_body, 140, top);
  DrawF::DrawSimpleTexture(Texget_prize_box_bottom, 140, 360 + 0.1f * gift_box.slide());
  ButClose = ARect(0, 0, gScreenWidth, gScreenHeight);
}

void tap() {
  if (ButClose.clicked(SoundF::AudClose)) CloseGiftBox();
}

int answer = 0;  // which nobody reads

}  // namespace

constinit ModalBox gift_box{"GiftBox", gShowGiftBox, answer, draw, tap};

void Start_GiftBox(std::string_view lGiftList) {
  Fields fields(PubF::getData2(lGiftList, "~"));
  for (int i = 1; i < gGiftBoxItemNo.size(); ++i) {
    gGiftBoxItemNo[i] = fields.num();
    gGiftBoxQty[i] = fields.num();
  }
  gift_box.open();
}

void CloseGiftBox() { gift_box.close(); }

}  // namespace MsgBoxF
