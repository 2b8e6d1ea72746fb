#include "ui/dialogs/input_looks.h"

#include <algorithm>
#include <string>

#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/identity.h"
#include "state/views.h"
#include "state/wallet.h"
#include "text/labels.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scroll.h"
#include "ui/base/text_field.h"
#include "ui/base/textures.h"
#include "ui/dialogs/input_actions.h"
#include "ui/dialogs/input_box.h"

using namespace MsgBoxF;

namespace Input {
namespace {

constexpr Color dark_blue{0, 0.1f, 0.2f, 0.9f};

void write(std::string_view text, float left, float top, float width, Color color) {
  DrawF::DrawText(text, left, top, width, 44, 1, color, Gui::color, Align::left);
}

std::string write_letter(const std::string& text, float left, float top) {
  BoxF::Draw_NewBar(dark_blue, left, top, 640, 300, "", Colors::white, Align::left);
  return DrawF::InputText(text, left + 10, top + 10, 600, 280, 1, 100, Gui::color, 0, true);
}

struct Holding {
  Texture icon;
  float width, height;
  std::int64_t amount;
};

// What the player has, beside a row
void draw_purse(const Holding& goods, const BoxPlace& box, int row) {
  const float top = box.y + 101 + float(row) * InputRows::height;
  DrawF::DrawSimpleTexture(goods.icon, box.x + 325, top + (44 - goods.height) / 2, goods.width, goods.height);
  write(PubF::CStr(goods.amount), box.x + 375, top, 120, Colors::yellow);
}

void draw_lorry(const BoxPlace& box, float width) {
  DrawF::DrawSimpleTexture(PubF::Textransportation_lorry, box.x + 30, box.y + 85);
  BoxF::Draw_NewBox(dark_blue, box.x + 350, box.y + 60, width, 210, false);
}

}  // namespace

void draw_label(std::string_view label, float left, float top, float width) {
  BoxF::Draw_TitleBar(left, top, std::min(width, 400.f), 36, label, 0.8f, {0.3f, 0.3f, 0.3f, 0.8f}, Colors::white);
}

void draw_social_login(const BoxPlace& box) {
  DrawF::Draw_Line2(1, box.x + 378, box.y + 75, 255);
  draw_box_button(ButButton1, ItemType::community_page, 0, box.x + 464, box.y + 170);
}

// For a name that is put together from Chinese ones
void draw_dice(const BoxPlace& box) {
  if (MapF::gSelectRegion != 1 || !Language::is_chinese(PubF::gLang)) return;
  draw_button(ButRandom, PubF::TexLG_btn_random_dice, {box.x + 520, box.y + 101, 43, 43});
}

void draw_mail(const BoxPlace& box) {
  const bool has_colon = TxtF::Mail_MailTo.find(':') != TxtF::Mail_MailTo.npos;  // in English
  write(TxtF::Mail_MailTo + (has_colon ? "" : ":") + gInputBoxText[2], box.x + 35, box.y + 50, 630,
        {0.8f, 0.8f, 0.5f, 1});
  gInputBoxText[3] = write_letter(gInputBoxText[3], box.x + 30, box.y + 95);
}

void draw_notice(const BoxPlace& box) { gInputBoxText[1] = write_letter(gInputBoxText[1], box.x + 30, box.y + 80); }

void draw_medals(const BoxPlace& box) { draw_purse({PubF::Texicon_gold_tag, 45, 30, PubF::gGold}, box, 0); }

void draw_exchange(const BoxPlace& box) {
  draw_medals(box);
  const bool to_coins = gInputBoxMode == medals_to_coins;
  const float left = box.x + 30, top = box.y + 65 + InputRows::height;
  draw_label(to_coins ? TxtF::GoldExchange_ToCredits : TxtF::GoldExchange_ToCoin, left, top, 280);
  BoxF::Draw_NewBar(dark_blue, left, top + 36, 280, 44, PubF::CStr(worth_of_medals()), Colors::white, Align::left);
  draw_purse(to_coins ? Holding{PubF::Texicon_coin, 35, 33, PubF::gCredits}
                      : Holding{PubF::Texicon_diamond, 35, 33, PubF::gCoin},
             box, 1);
}

void draw_horse_transport(const BoxPlace& box) {
  draw_lorry(box, 620);
  draw_label(TxtF::HorseTransferLocal, box.x + 370, box.y + 70, 300);
  write(TxtF::HorseTransferLocal_1, box.x + 380, box.y + 108, 580, Colors::white);
}

void draw_foal_transport(const BoxPlace& box) { draw_lorry(box, 420); }

}  // namespace Input
