#include "ui/dialogs/message_box.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "core/number.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/connection.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/wallet.h"
#include "storage/save_data.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/boxes.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/hooks/services.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/language.h"
#include "ui/base/loading.h"
#include "ui/base/scale.h"
#include "ui/base/scroll_list.h"
#include "ui/base/textures.h"
#include "ui/dialogs/input_box.h"

namespace MsgBoxF {
namespace {

struct Item {
  Button& button;
  int& type;
  int quantity = 0;
};
Item items[] = {{ButButton1, gButtonType1}, {ButButton2, gButtonType2}, {ButButton3, gButtonType3}};

// As a trouble of the connection has found it
struct Covered {
  std::string text;
  int mode, opening;
  ItemButtons buttons;
};
std::vector<Covered> covered;  // by each other: the last one comes back first
bool tells_of_trouble = false;

void cover_message() {
  if (is_covered(message_box.opening)) return;
  covered.push_back(
      {gMessage,
       gMsgBoxMode,
       message_box.opening,
       {{gButtonType1, items[0].quantity}, {gButtonType2, items[1].quantity}, {gButtonType3, items[2].quantity}}});
}

constexpr float text_height = 285;
ScrollView text_view{{380, 250, 730, text_height}};  // slides with the box
float text_length = 0;

void draw_secretary() {
  const Texture girl = PubF::TexMD_Girl;
  if (!girl) return;
  const int left = to_int(0.36f * message_box.slide() - 390);
  // She keeps her proportions on every screen, and stays over the middle of her name plate.
  constexpr float size = 1.05f, middle = 202;
  Gui::picture({PubF::ALeft(left + middle) - PubF::AHeight(middle), PubF::ATop(190), PubF::AHeight(girl.width() * size),
                PubF::AHeight(girl.height() * size)},
               girl);
  BoxF::Draw_Title(BoxLook::brown, left + 40, 555, 324, PubF::gGirlName);
}

void draw_message(float left) {
  text_view.area.x = left + 410;
  // Nobody would think of dragging for a line or two more: then the letters give way.
  if (text_length > text_height && text_length <= 1.4f * text_height) {
    constexpr TextLook smaller{.size = 1.1f, .wrap = true, .fit = true};
    return text_view.draw(text_height, [&] { draw_text(gMessage, 0, 0, 720, text_height, smaller); });
  }
  const float content = std::max(text_length, text_height);
  text_view.draw(content, [&] { text_length = draw_text(gMessage, 0, 0, 720, content, {.size = 1.1f, .wrap = true}); });
}

void draw_buttons(float left) {
  constexpr float top = 550;
  switch (gMsgBoxMode) {
    case BoxMode::notice:
    case BoxMode::new_login: draw_box_button(ButCancel, ItemType::confirm, 0, left + 980, top); break;
    case BoxMode::confirm:
    case BoxMode::erase_all:
      draw_box_button(ButCancel, ItemType::cancel, 0, left + 780, top);
      draw_box_button(ButConfirm, ItemType::confirm, 0, left + 980, top);
      break;
    case BoxMode::items: {
      const auto end = std::ranges::find(items, 0, [](const Item& item) { return item.type; });
      for (auto item = items; item != end; ++item)
        draw_box_button(item->button, item->type, item->quantity, left + 980 - 200 * float(end - item - 1), top);
      break;
    }
    default: break;
  }
}

bool leads_to_start() { return gMsgBoxMode == BoxMode::back_to_start || gMsgBoxMode == BoxMode::new_login; }

// Who taps on while he waits for the server has not seen yet what that would close.
bool takes_tap_beside() {
  constexpr float time_to_look = 1500;  // ms
  const bool is_trouble = tells_of_trouble || leads_to_start();
  return is_trouble ? message_box.opened.ms() >= time_to_look : message_box.slide() >= 1000;
}

void draw() {
  message_box.begin_drawing();
  const float left = to_int(1280 - 1.3f * message_box.slide());
  DrawF::DrawSimpleTexture(PubF::Texbox_msg, left, 200);
  draw_secretary();
  draw_message(left);
  draw_buttons(left);
  // A second tap on what has asked is no answer.
  if (gMsgBoxMode != BoxMode::notice && message_box.slide() < 1000) Touch::renew_buttons();
  if (takes_tap_beside()) ButClose = PubF::ARect(0, 0, PubF::gScreenWidth, PubF::gScreenHeight);
}

void close(int answer) {
  gMsgBoxMode = 0;
  message_box.close(answer);
}

// What it covers may lead to the start as well: then he reads that first. All else ends with its scene.
void dismiss() {
  const bool has_more_to_read = std::ranges::count(covered, int(BoxMode::new_login), &Covered::mode) > 0;
  if (leads_to_start() && !has_more_to_read) {
    covered.clear();
    LoadingBoxF::BackScene(0);
  }
  close(0);
}

void tap() {
  if (ButCancel.clicked(SoundF::AudClose)) return dismiss();
  if (ButConfirm.clicked(SoundF::AudClose)) {
    if (gMsgBoxMode != BoxMode::erase_all) return close(1);
    SaveDataF::DeleteAll();
    return close(0);
  }
  for (const Item& item : items) {
    if (!item.button.clicked(SoundF::AudClose)) continue;
    ClickSpecialButton(item.type);
    return close(int(&item - items) + 1);
  }
  if (!ButClose.clicked() || PubF::CheckInArea(Touch::place(), text_view.area)) return;
  SoundF::play(SoundF::AudClose);
  dismiss();
}

}  // namespace

constinit ModalBox message_box{"MsgBox", gShowMsgBox, gMsgBoxResult, draw, tap};

void Start_MsgBox(std::string_view lMessage, int lMode, int lButtonType1, int lButtonQty1, int lButtonType2,
                  int lButtonQty2, int lButtonType3, int lButtonQty3) {
  if (message_box.shown && gMsgBoxMode == BoxMode::new_login) cover_message();  // the login must not be forgotten
  gMessage = lMessage;
  gMsgBoxMode = lMode;
  gButtonType1 = lButtonType1;
  gButtonType2 = lButtonType2;
  gButtonType3 = lButtonType3;
  items[0].quantity = lButtonQty1;
  items[1].quantity = lButtonQty2;
  items[2].quantity = lButtonQty3;
  text_view.position = text_length = 0;
  tells_of_trouble = false;
  message_box.open();
}

void tell_of_trouble(std::string_view text, int mode, int button_type, int second_button_type) {
  if (message_box.shown && !tells_of_trouble) cover_message();
  Start_MsgBox(text, mode, button_type, 0, second_button_type);
  tells_of_trouble = true;
}

bool is_covered(int opening) { return std::ranges::count(covered, opening, &Covered::opening) > 0; }
void forget_covered_message() { covered.clear(); }

void bring_back_message() {
  if (covered.empty() || message_box.shown || NetProcessF::gNetProcessStart) return;
  const Covered message = std::move(covered.back());
  covered.pop_back();
  const auto& [first, second, third] = message.buttons;
  Start_MsgBox(message.text, message.mode, first.type, first.quantity, second.type, second.quantity, third.type,
               third.quantity);
  message_box.opening = message.opening;  // the question is the same
}

int message_box_opening() { return message_box.opening; }

void CloseMsgBox() { close(0); }

bool ClickSpecialButton(int lButtonType) {
  switch (lButtonType) {
    case ItemType::community_page: FacebookF::OpenFacebook(LangF::gFacebookLink, LangF::gFacebookAppLink); return true;
    case ItemType::download_1:
    case ItemType::download_2:
    case ItemType::download_3: EtceteraF::ShowWeb(gMsgbox_DownloadLink); return true;
    default: return false;
  }
}

namespace {

// The message lies over the shop, which an open input box would hide.
void offer(void (*open_shop)(int), int goods, std::string_view text) {
  if (gShowInputBox) CloseInputBox();
  open_shop(goods);
  Start_MsgBox(text, BoxMode::notice);
}

}  // namespace

void NoCredits() { offer(NewShopF::Start_NewShop, ShopView::coins, TxtF::getMsg("User_NoCredits", PubF::gCredits)); }
void NoCoin() { offer(NewShopF::Start_NewShop, ShopView::diamonds, TxtF::getMsg("User_NoCoin", PubF::gCoin)); }
void NoGold() { offer(NewShopF::Start_NewShop, ShopView::medals, TxtF::getMsg("User_NoGold", PubF::gGold)); }
void NoItem(int lItemNo) {
  offer([](int food) { BuyItemF::Start_BuyItem(food, 0); }, lItemNo,
        TxtF::getMsg("Horse_SpecialItemNoStock", TxtF::TrainingNew_Eat[lItemNo + 5]));
}

}  // namespace MsgBoxF
