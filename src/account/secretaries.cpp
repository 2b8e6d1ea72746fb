#include "account/secretaries.h"

#include "account/new_player.h"
#include "core/number.h"
#include "core/text.h"
#include "state/frame.h"
#include "state/identity.h"
#include "text/labels.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/dialog.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/textures.h"

using PubF::gGirlNo, PubF::gMaxGirlNo, PubF::gGirlPoint;

namespace {

void draw_progress(float left, float top) {
  DrawF::DrawSimpleTexture(PubF::Texpower_bar_bg_single, left + 2, top + 160, 180, 30);
  if (gGirlPoint > 0 && gGirlPoint <= 100) {
    const auto width = static_cast<float>(to_int(double(gGirlPoint) * 1.8 - 2));
    DrawF::DrawSimpleTexture(PubF::Textable_power_bar_green, left + 4, top + 161, width, 28);
  }
  DrawF::DrawText(PubF::CStr(gGirlPoint) + "%", left + 2, top + 158, 180, 30, 0.95f, Colors::yellow, Colors::white,
                  Align::centre);
}

}  // namespace

void LoginScrF::DrawSelectGirlBox(Button& button, int lGirl, int lCurGirlNo, float lLeft, float lTop,
                                  bool lAllowChange) {
  constexpr Color chosen{0, 0.5f, 0, 0.8f}, other{0.17f, 0.17f, 0.17f, 0.5f};
  const Texture picture = PubF::TexGirl[lGirl];
  BoxF::Draw_NewBox(lGirl == lCurGirlNo ? chosen : other, lLeft, lTop, 190, 195, false);
  BoxF::Draw_TitleBar(lLeft, lTop + 190, 180, 36, TxtF::Login_GirlInfo[lGirl], 0.8f, {0.3f, 0.3f, 0.3f, 0.8f},
                      Colors::white);
  if (lGirl <= gMaxGirlNo) return draw_button(button, picture, {lLeft, lTop + 5, 180, 180});
  {
    const DrawF::Tint in_the_dark({0.02f, 0.02f, 0.02f, 0.8f});
    DrawF::DrawSimpleTexture(picture, lLeft, lTop + 5, 180, 180);
  }
  DrawF::DrawSimpleTexture(PubF::Texicon_question_mark, lLeft + 60, lTop + 55);
  if (lAllowChange && lGirl == gMaxGirlNo + 1) draw_progress(lLeft, lTop);
}

void SecretaryCards::draw(int chosen, bool with_next) {
  const BoxPlace box = draw_dialog(ButSelectGirlClose, 1010, 680, TxtF::Login_SelectGirl);
  for (int girl = 1; girl < PubF::TexGirl.size(); ++girl) {
    const int column = (girl - 1) % 4, row = (girl - 1) / 4;
    const float left = box.x + 50 + 240 * float(column), top = box.y + 90 + 260 * float(row);
    LoginScrF::DrawSelectGirlBox(ButSelectGirl[girl], girl, chosen, left, top, with_next);
  }
  const int left = int(box.x) + (with_next ? 296 : 426), top = int(box.y) + 605;
  draw_item_button(ButSelectGirlConfirm, ItemType::confirm, {left, top, 160});
  beside_confirm = {box.x + 556, box.y + 605};
}

void SecretaryDialog::draw() { SecretaryCards::draw(gGirlNo, false); }

void SecretaryDialog::tap() {
  if (const auto girl = ButSelectGirl.clicked(SoundF::AudSelect)) {
    gGirlNo = *girl;
    return PubF::LoadGirl();
  }
  if (ButSelectGirlConfirm.clicked(SoundF::AudClick)) {
    PubF::LoadGirl();
    return LoginScrF::SelectGirlConfirm();
  }
  if (ButSelectGirlClose.clicked(SoundF::AudClick)) LoginScrF::gLoginScreen = 1;
}
