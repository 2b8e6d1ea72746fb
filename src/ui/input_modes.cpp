/*
 * Describes the modes of the input box as a table: title, place, fields, what confirming does and
 * what is drawn beside the fields. input_mode hands out the row for a mode. The functions for
 * confirming read the shared gInputBoxText. Some only report an answer to whoever opened the box,
 * while others check amounts or the receiver and start a request, in part after a further
 * question. The drawing functions place their parts relative to the box, and those for letters
 * write the edited text back.
 */
#include "ui/input_modes.h"

#include <algorithm>
#include <cstdint>
#include <stdexcept>

#include "core/checks.h"
#include "core/log.h"
#include "core/number.h"
#include "core/text.h"
#include "engine/gui.h"
#include "net/pump.h"
#include "state/groups.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/prices.h"
#include "state/ranch.h"
#include "state/wallet.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/ask.h"
#include "ui/buttons.h"
#include "ui/doors.h"
#include "ui/draw.h"
#include "ui/glyphs.h"
#include "ui/input_box.h"
#include "ui/name_checks.h"
#include "ui/payment_box.h"
#include "ui/scroll.h"
#include "ui/textures.h"

using namespace MsgBoxF;

namespace {

constexpr Color white{1, 1, 1, 1}, yellow{1, 0.92157f, 0.01569f, 1}, dark_blue{0, 0.1f, 0.2f, 0.9f};

// ---- What is done with the texts

void answer() {
  // The result is set after closing, so that closing cannot leave another value in it.
  CloseInputBox();
  gInputBoxResult = 1;
}

void name_group() {
  log("Input group name=" + gInputBoxText[1]);
  answer();
}

void comment_on_horse() {
  std::string& comment = gInputBoxText[1];
  // The field takes 15 characters in either case, but a comment that is not English is cut to 8.
  // The cut is made in gInputBoxText itself, so whoever asked reads the short form.
  comment = PubF::Left(comment, PubF::CheckisEnglish(comment) ? 15 : 8);
  answer();
}

void send_mail() {
  // Texts 1 and 2 hold the receiver's id and name, so the letter is text 3. It outlasts the
  // closing of the box.
  gInputBoxText[3] = PubF::Left(gInputBoxText[3], 100);
  CloseInputBox();
  NetProcessF::start_request("M03");
}

void change_notice() {
  // Stored in the group's state before the update is prepared, and cut to the same 100 characters
  // that write_letter allows.
  UserGroupF::gGroupChangeInfo_PrivateNotice = PubF::Left(gInputBoxText[1], 100);
  CloseInputBox();
  UserGroupF::PrepareGroupInfoUpdate();
}

std::int64_t typed_medals() { return to_int<std::int64_t>(PubF::Val(gInputBoxText[1])); }

bool has_medals(std::int64_t medals) {
  // Tells the player why an amount is refused, and returns true only from 1 up to what he owns.
  // With 50 medals, 0 asks for an amount, 60 says that there are too few, and 50 passes.
  if (medals <= 0)
    Start_MsgBox(TxtF::getMsg("GoldExchange_InputGold"), 1);
  else if (medals > PubF::gGold)
    Start_MsgBox(TxtF::getMsg("User_NoGold", PubF::gGold), 1);
  return medals > 0 && medals <= PubF::gGold;
}

void exchange_medals() {
  const std::int64_t medals = typed_medals();
  if (!has_medals(medals)) return;
  const bool to_coins = gInputBoxMode == Input::medals_to_coins;
  // Type and total are set before the question, because the request starts later from a callback
  // that carries no values of its own. A refused amount has returned above and leaves them as they
  // were.
  gGoldChangeType = to_coins ? 1 : 2;
  gGoldChangeTotal = medals;
  ask(TxtF::getMsg(to_coins ? TxtF::Key("GoldExchange_ConfirmCredits") : TxtF::Key("GoldExchange_ConfirmCoin")), 2,
      {.confirmed = [] { NetProcessF::start_request("U24"); }});
}

void give_medals() {
  const std::int64_t medals = typed_medals();
  if (!has_medals(medals)) return;
  // The three values stand ready before the question, as the request starts only once it is
  // confirmed. The fields are text 1 for the medals, 2 for the receiver and 3 for the password.
  gGoldTransferUserID = PubF::to_whole(gInputBoxText[2]);
  gGoldTransferPWD = gInputBoxText[3];
  gGoldTransferTotal = medals;
  ask(TxtF::getMsg("TransferGold_ConfirmCoin"), 2, {.confirmed = [] { NetProcessF::start_request("U23"); }});
}

void open_transfers() {
  log("Transfer Open");
  NetProcessF::start_request("B18");
}

// To the player whose id was typed. Whoever does so for the first time pays for the right to.
void give_horse() {
  log("Confirm gInputBoxMode==" + PubF::CStr(gInputBoxMode));
  // 0 means that the right is not yet bought. The question names its price, and its second button
  // starts the purchase through open_transfers. This tap sends no horse in either case.
  if (PubF::gUSR_TransferHorse == 0)
    return ask(TxtF::getMsg("RanchTransfer_Open"), 3, {.second = open_transfers},
               {{2}, {7, PubF::gTransferOtherUserOpen}});
  const bool foal = gInputBoxMode == Input::foal_to_player;
  // A foal is paid in gCoin and a grown horse in gCredits. Beware of the names: draw_exchange
  // shows gCoin with the diamond icon and gCredits with the coin icon.
  if (foal && PubF::gCoin < PubF::gTransferBornHorseCoin) return NoCoin();
  if (!foal && PubF::gCredits < PubF::gTransferHorseCredits) return NoCredits();
  // The id is stored before it is checked, so a refused one stays there too. The reference is to
  // the stored copy.
  const std::string& receiver = RanchF::gTransferToUserID = gInputBoxText[1];
  if (!CheckUserIDValid(receiver)) return;
  // Compared as numbers, not as text, with the player's own id.
  if (PubF::to_whole(receiver) == PubF::gUserID) return Start_MsgBox(TxtF::getMsg("User_InputTransferUser"), 1);
  NetProcessF::start_request(foal ? "C09" : "B03");
}

void pay_group() {
  log("Confirm gInputBoxMode==" + PubF::CStr(gInputBoxMode));
  confirm_payment();
}

// ---- What the boxes show beside their fields

void write(std::string_view text, float left, float top, float width, Color color, int alignment = 3) {
  DrawF::DrawText(text, left, top, width, 44, 1, color, Gui::color, alignment);
}

void draw_social_login(const BoxPlace& box) {
  // The fields end at 30 + 320 = 350, the line stands at 378, and the 160 wide button reaches from
  // 464 to 624 in a box 710 wide.
  DrawF::Draw_Line2(1, box.x + 378, box.y + 75, 255);
  draw_button(ButButton1, 11, 0, box.x + 464, box.y + 170);
}

// A name from the names of three jockeys, where there are such names
void draw_dice(const BoxPlace& box) {
  const bool chinese = PubF::gLang == 1 || PubF::gLang == 3;
  // Both must hold: region 1 is selected, and the language is 1 or 3. Otherwise the button is not
  // placed here.
  if (MapF::gSelectRegion != 1 || !chinese) return;
  // Stands right of the name field, which ends at 72 + 436 = 508. The old down state is passed in,
  // so that a pressed button keeps its look when drawn anew.
  ButRandom = DrawF::DrawButtonDown(PubF::TexLG_btn_random_dice, box.x + 520, box.y + 101, 43, 43, ButRandom.down);
}

std::string write_letter(const std::string& text, float left, float top) {
  BoxF::Draw_NewBar(dark_blue, left, top, 640, 300, "", white, 3);
  // Returns the text as edited in this frame. The caller must store it, or what was typed is lost
  // at the next drawing.
  return DrawF::InputText(text, left + 10, top + 10, 600, 280, 1, 100, white, Gui::color, 0, true);
}

void draw_mail(const BoxPlace& box) {
  // Only the plain colon is looked for, and a label without one gets it added, so that the name
  // never follows the label directly.
  const bool has_colon = TxtF::Mail_MailTo.find(':') != TxtF::Mail_MailTo.npos;  // in English
  write(TxtF::Mail_MailTo + (has_colon ? "" : ":") + gInputBoxText[2], box.x + 35, box.y + 50, 630,
        {0.8f, 0.8f, 0.5f, 1});
  gInputBoxText[3] = write_letter(gInputBoxText[3], box.x + 30, box.y + 95);
}

void draw_notice(const BoxPlace& box) { gInputBoxText[1] = write_letter(gInputBoxText[1], box.x + 30, box.y + 80); }

// What the player has of it, beside a row
void draw_purse(Texture icon, float width, float height, std::int64_t amount, const BoxPlace& box, int row) {
  // The same height as the field of that row, counted from 0. The icon is centred on the 44 high
  // bar: one 30 high starts (44 - 30) / 2 = 7 lower.
  const float top = box.y + 101 + float(row) * InputRows::height;
  DrawF::DrawSimpleTexture(icon, box.x + 325, top + (44 - height) / 2, width, height);
  write(PubF::CStr(amount), box.x + 375, top, 120, yellow);
}

void draw_medals(const BoxPlace& box) { draw_purse(PubF::Texicon_gold_tag, 45, 30, PubF::gGold, box, 0); }

void draw_exchange(const BoxPlace& box) {
  draw_medals(box);
  const bool to_coins = gInputBoxMode == Input::medals_to_coins;
  // The label of the second row. The bar 36 below it starts at 65 + 36 = 101 plus one row, level
  // with draw_purse for row 1.
  const float left = box.x + 30, top = box.y + 65 + InputRows::height;
  draw_input_label(to_coins ? TxtF::GoldExchange_ToCredits : TxtF::GoldExchange_ToCoin, left, top, 280);
  // Only a preview while he types: 25 medals show 250 coins or 25 diamonds, and a negative number
  // shows 0. The request's total is the medals, not this figure, so a new rate must be changed
  // here as well as wherever the exchange is made.
  const std::int64_t gets = std::max<std::int64_t>(typed_medals(), 0) * (to_coins ? 10 : 1);
  BoxF::Draw_NewBar(dark_blue, left, top + 36, 280, 44, PubF::CStr(gets), white, 3);
  if (to_coins)
    draw_purse(PubF::Texicon_coin, 35, 33, PubF::gCredits, box, 1);
  else
    draw_purse(PubF::Texicon_diamond, 35, 33, PubF::gCoin, box, 1);
}

void draw_lorry(const BoxPlace& box, float left, float width) {
  DrawF::DrawSimpleTexture(PubF::Textransportation_lorry, box.x + 30, box.y + 85);
  // The panel that holds the field. left counts from the box: 350 + 620 = 970 in the 1000 wide box
  // for a horse, 350 + 420 = 770 in the 800 wide one for a foal.
  BoxF::Draw_NewBox(dark_blue, box.x + left, box.y + 60, width, 210, false);
}

void draw_horse_transport(const BoxPlace& box) {
  draw_lorry(box, 350, 620);
  draw_input_label(TxtF::HorseTransferLocal, box.x + 370, box.y + 70, 300);
  write(TxtF::HorseTransferLocal_1, box.x + 380, box.y + 108, 580, white);
}

void draw_foal_transport(const BoxPlace& box) { draw_lorry(box, 350, 420); }

// ---- The modes

template <const TxtF::Label& label>
std::string text_of() {
  // The label is read at each call, so the title follows a label that changes. As a template on
  // the label it gives a plain function, which the constant table can hold.
  return label;
}
// Text 2 comes from whoever opens the box and serves as its title. Only text 1 has a field in this
// mode.
std::string comment_title() { return gInputBoxText[2]; }
std::string horse_title() { return TxtF::HorseTransferLocal + " - " + RanchF::gRanchName[RanchF::gRanchSelect]; }
std::string foal_title() { return TxtF::BornHorse_Transfer + " - " + BreedF::gBHO_Name[BreedF::gSelectNewHorseArrNo]; }

constexpr auto none = InputMode::none, text = InputMode::text, player_id = InputMode::player_id;
constexpr Rect name_box{350, 160, 580, 260}, letter_box{290, 60, 700, 480};
constexpr InputRows name_rows{.left = 72, .width = 436, .hint = 0.7f}, medal_rows{.left = 30, .width = 280};
constexpr Color grey{0.3f, 0.3f, 0.3f, 1};

// constinit demands that the rows be constant, so they hold plain functions and the addresses of
// labels. A lambda that captures or a title built at run time cannot stand here. The first number
// of a field is its index in gInputBoxText, and the functions for confirming and drawing use the
// same index, so change them together. Rows are found by mode, so their order is free, but of two
// with the same mode only the first would be found.
constinit const InputMode modes[] = {
    {.mode = Input::account,
     .title = text_of<TxtF::User_Recover>,
     .place = {285, 160, 710, 360},
     .presets = {player_id, text, none},
     .fields = {{{1, &TxtF::User_ID, 9, CheckUserIDValid}, {2, &TxtF::User_Password, 10, CheckPWDValid, true}}},
     .confirmed = answer,
     .rows = {.left = 30, .width = 320},
     .draw = draw_social_login,
     .button_left = 110},
    {.mode = Input::trainer_name,
     .title = text_of<TxtF::User_InputName>,
     .place = name_box,
     .presets = {text, none, none},
     .fields = {{{1, &TxtF::User_Name, 20, CheckUserNameValid}}},
     .confirmed = answer,
     .rows = name_rows,
     .draw = draw_dice},
    {.mode = Input::horse_name,
     .title = text_of<TxtF::Horse_InputName>,
     .place = name_box,
     .presets = {text, none, none},
     .fields = {{{1, &TxtF::HorseChangeNameOnce, 20, CheckHorseNameValid}}},
     .confirmed = answer,
     .rows = name_rows},
    {.mode = Input::group_name,
     .title = text_of<TxtF::Group_InputName>,
     .place = name_box,
     .presets = {text, none, none},
     .fields = {{{1, &TxtF::Group_Name, 20, CheckGroupNameValid}}},
     .confirmed = name_group,
     .rows = name_rows},
    {.mode = Input::first_password,
     .title = text_of<TxtF::User_SetPassword>,
     .place = {340, 160, 600, 390},
     .presets = {text, text, none},
     .fields = {{{1, &TxtF::User_InputNewPassword, 10, CheckPWDValid, true},
                 {2, &TxtF::User_InputNewPassword2, 10, CheckPWDValid, true}}},
     .confirmed = answer},
    {.mode = Input::new_password,
     .title = text_of<TxtF::User_SetPassword>,
     .place = {340, 50, 600, 495},
     .presets = {text, text, text},
     .fields = {{{1, &TxtF::User_InputOldPassword, 10, CheckPWDValid, true},
                 {2, &TxtF::User_InputNewPassword, 10, CheckPWDValid, true},
                 {3, &TxtF::User_InputNewPassword2, 10, CheckPWDValid, true}}},
     .confirmed = answer},
    {.mode = Input::mail,
     .title = text_of<TxtF::Mail_NewMail>,
     .place = letter_box,
     .presets = {player_id, text, none},
     .fields = {{{3, nullptr, 100, CheckMailValid}}},
     .confirmed = send_mail,
     .draw = draw_mail,
     .button = {10}},
    {.mode = Input::mail_reply,
     .title = text_of<TxtF::Mail_ReplyMail>,
     .place = letter_box,
     .presets = {player_id, text, none},
     .fields = {{{3, nullptr, 100, CheckMailValid}}},
     .confirmed = send_mail,
     .draw = draw_mail,
     .button = {10}},
    {.mode = Input::group_notice,
     .title = text_of<TxtF::Group_PrivateNotice>,
     .place = letter_box,
     .presets = {text, none, none},
     .fields = {{{1, nullptr, 100, CheckMailValid}}},
     .confirmed = change_notice,
     .draw = draw_notice},
    {.mode = Input::horse_comment,
     .title = comment_title,
     .place = name_box,
     .presets = {text, text, none},
     .fields = {{{1, &TxtF::Horse_Comment, 15}}},
     .confirmed = comment_on_horse,
     .rows = name_rows},
    {.mode = Input::medals_to_coins,
     .title = text_of<TxtF::Shop_ChangeCredits>,
     .place = {0, 0, 500, 390},
     .fields = {{{1, &TxtF::GoldExchange_GoldEx, 4}}},
     .confirmed = exchange_medals,
     .rows = medal_rows,
     .draw = draw_exchange},
    {.mode = Input::medals_to_diamonds,
     .title = text_of<TxtF::Shop_ChangeCoin>,
     .place = {0, 0, 500, 390},
     .fields = {{{1, &TxtF::GoldExchange_GoldEx, 4}}},
     .confirmed = exchange_medals,
     .rows = medal_rows,
     .draw = draw_exchange},
    {.mode = Input::medals_to_player,
     .title = text_of<TxtF::Shop_GoldTransfer>,
     .place = {0, 0, 500, 490},
     .fields = {{{1, &TxtF::User_Gold, 4},
                 {2, &TxtF::GoldTransferUserID, 9, CheckUserIDValid},
                 {3, &TxtF::GoldTransferPWD, 10, CheckPWDValid, true}}},
     .confirmed = give_medals,
     .rows = medal_rows,
     .draw = draw_medals},
    {.mode = Input::horse_to_player,
     .title = horse_title,
     .place = {140, 100, 1000, 360},
     .fields = {{{1, &TxtF::User_TransferID, 9}}},
     .confirmed = give_horse,
     .rows = {.left = 370, .top = 165, .width = 580, .bar = grey, .hint = 1},
     .draw = draw_horse_transport,
     .button = {4, PubF::gTransferHorseCredits},
     .button_left = 580},
    {.mode = Input::group_payment,
     .title = text_of<TxtF::Group_LeaderPaid>,
     .place = {0, 0, 960, 580},
     .fields = {{{1, nullptr, 7}, {2, nullptr, 7}, {3, nullptr, 7}}},
     .confirmed = pay_group,
     .draw = Draw_LeaderPaid,
     .button_left = 780},
    {.mode = Input::foal_to_player,
     .title = foal_title,
     .place = {240, 100, 800, 360},
     .fields = {{{1, &TxtF::User_TransferID, 9}}},
     .confirmed = give_horse,
     .rows = {.left = 370, .top = 115, .width = 380, .bar = grey, .hint = 1},
     .draw = draw_foal_transport,
     .button = {3, PubF::gTransferBornHorseCoin},
     .button_left = 480},
};

}  // namespace

const InputMode& input_mode(int mode) {
  const auto found = std::ranges::find(modes, mode, &InputMode::mode);
  // A mode without a row throws, and so does 0, the closed box. Ask only while a box is open or
  // about to open. The reference returned is into the constant table and stays valid.
  if (found == std::end(modes)) throw std::out_of_range("no such mode of the input box");
  return *found;
}

void draw_input_label(std::string_view label, float left, float top, float width) {
  // The bar is never wider than 400: a label for the 436 wide name field gets 400, one of 280
  // stays as it is.
  BoxF::Draw_TitleBar(left, top, std::min(width, 400.f), 36, label, 0.8f, {0.3f, 0.3f, 0.3f, 0.8f}, white);
}
