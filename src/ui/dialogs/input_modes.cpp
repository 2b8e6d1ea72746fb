#include "ui/dialogs/input_modes.h"

#include <algorithm>
#include <stdexcept>

#include "state/horses.h"
#include "state/prices.h"
#include "state/ranch.h"
#include "text/labels.h"
#include "ui/dialogs/input_actions.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/input_looks.h"
#include "ui/dialogs/name_checks.h"
#include "ui/dialogs/payment_box.h"

using namespace Input;
using namespace MsgBoxF;

namespace {

template <const TxtF::Label& label>
std::string text_of() {
  return label;
}
std::string comment_title() { return gInputBoxText[2]; }
std::string horse_title() { return TxtF::HorseTransferLocal + " - " + RanchF::gRanchName[RanchF::gRanchSelect]; }
std::string foal_title() { return TxtF::BornHorse_Transfer + " - " + BreedF::gBHO_Name[BreedF::gSelectNewHorseArrNo]; }

constexpr auto text = InputMode::text, player_id = InputMode::player_id;
constexpr Color grey{0.3f, 0.3f, 0.3f, 1};
constexpr InputRows medal_rows{.left = 30, .width = 280};

// ---- Shapes that several modes share

using Title = std::string (*)();
using Action = void (*)();
using Look = void (*)(const BoxPlace&);

constexpr InputMode name(int mode, Title title, InputField field, Action confirmed = answer, Look draw = nullptr) {
  return {.mode = mode,
          .title = title,
          .place = {350, 160, 580, 260},
          .slides = true,
          .presets = {text, text},
          .fields = {field},
          .confirmed = confirmed,
          .rows = {.left = 72, .width = 436, .hint = field.valid ? 0.7f : 0.5f},
          .draw = draw};
}

// Its button tells what it costs.
constexpr InputMode for_diamonds(int price, InputMode mode) {
  mode.button = {ItemType::diamonds, price};
  return mode;
}

constexpr InputMode letter(int mode, Title title, std::array<InputMode::Preset, 3> presets, int field, Action confirmed,
                           Look draw, int button) {
  return {.mode = mode,
          .title = title,
          .place = {290, 60, 700, 480},
          .slides = true,
          .presets = presets,
          .fields = {{{field, nullptr, 100, CheckMailValid}}},
          .confirmed = confirmed,
          .draw = draw,
          .button = {button}};
}

constexpr InputMode exchange(int mode, Title title) {
  return {.mode = mode,
          .title = title,
          .place = {0, 0, 500, 390},
          .fields = {{{1, &TxtF::GoldExchange_GoldEx, 4}}},
          .confirmed = exchange_medals,
          .rows = medal_rows,
          .draw = draw_exchange};
}

// Nine digits, and the blanks with which the game writes them
constexpr InputField id(int number, const TxtF::Label& label, bool (*valid)(std::string_view) = {}) {
  return {.number = number, .label = &label, .longest = 11, .valid = valid, .in_groups = true};
}

constexpr InputField password(int number, const TxtF::Label& label) {
  return {number, &label, 10, CheckPWDValid, true};
}

const InputMode modes[] = {
    name(trainer_name, text_of<TxtF::User_InputName>, {1, &TxtF::User_Name, 20, CheckUserNameValid}, answer, draw_dice),
    name(horse_name, text_of<TxtF::Horse_InputName>, {1, &TxtF::HorseChangeNameOnce, 20, CheckHorseNameValid}),
    for_diamonds(PubF::gCreateGroupCoin, name(group_name, text_of<TxtF::Group_InputName>,
                                              {1, &TxtF::Group_Name, 20, CheckGroupNameValid}, name_group)),
    name(horse_comment, comment_title, {1, &TxtF::Horse_Comment, 15}, comment_on_horse),
    letter(mail, text_of<TxtF::Mail_NewMail>, {player_id, text}, 3, send_mail, draw_mail, 10),
    letter(mail_reply, text_of<TxtF::Mail_ReplyMail>, {player_id, text}, 3, send_mail, draw_mail, 10),
    letter(group_notice, text_of<TxtF::Group_PrivateNotice>, {text}, 1, change_notice, draw_notice, 1),
    exchange(medals_to_coins, text_of<TxtF::Shop_ChangeCredits>),
    exchange(medals_to_diamonds, text_of<TxtF::Shop_ChangeCoin>),
    {.mode = account,
     .title = text_of<TxtF::User_Recover>,
     .place = {285, 160, 710, 360},
     .slides = true,
     .presets = {player_id, text},
     .fields = {id(1, TxtF::User_ID, CheckUserIDValid), password(2, TxtF::User_Password)},
     .confirmed = answer,
     .rows = {.left = 30, .width = 320},
     .draw = draw_social_login,
     .button_left = 110},
    {.mode = first_password,
     .title = text_of<TxtF::User_SetPassword>,
     .place = {340, 160, 600, 390},
     .slides = true,
     .presets = {text, text},
     .fields = {password(1, TxtF::User_InputNewPassword), password(2, TxtF::User_InputNewPassword2)},
     .confirmed = answer},
    {.mode = new_password,
     .title = text_of<TxtF::User_SetPassword>,
     .place = {340, 50, 600, 495},
     .slides = true,
     .presets = {text, text, text},
     .fields = {password(1, TxtF::User_InputOldPassword), password(2, TxtF::User_InputNewPassword),
                password(3, TxtF::User_InputNewPassword2)},
     .confirmed = answer},
    {.mode = medals_to_player,
     .title = text_of<TxtF::Shop_GoldTransfer>,
     .place = {0, 0, 500, 490},
     .fields = {{{1, &TxtF::User_Gold, 4},
                 id(2, TxtF::GoldTransferUserID, CheckUserIDValid),
                 password(3, TxtF::GoldTransferPWD)}},
     .confirmed = give_medals,
     .rows = medal_rows,
     .draw = draw_medals},
    {.mode = horse_to_player,
     .title = horse_title,
     .place = {140, 100, 1000, 360},
     .fields = {id(1, TxtF::User_TransferID)},
     .confirmed = give_horse,
     .rows = {.left = 370, .top = 165, .width = 580, .bar = grey, .hint = 1},
     .draw = draw_horse_transport,
     .button = {4, PubF::gTransferHorseCredits},
     .button_left = 580},
    {.mode = foal_to_player,
     .title = foal_title,
     .place = {240, 100, 800, 360},
     .fields = {id(1, TxtF::User_TransferID)},
     .confirmed = give_horse,
     .rows = {.left = 370, .top = 115, .width = 380, .bar = grey, .hint = 1},
     .draw = draw_foal_transport,
     .button = {3, PubF::gTransferBornHorseCoin},
     .button_left = 480},
    {.mode = group_payment,
     .title = text_of<TxtF::Group_LeaderPaid>,
     .place = {0, 0, 960, 580},
     .fields = {{{1, nullptr, 7}, {2, nullptr, 7}, {3, nullptr, 7}}},
     .confirmed = pay_group,
     .draw = Draw_LeaderPaid,
     .button_left = 780},
};

}  // namespace

const InputMode& input_mode(int mode) {
  const auto found = std::ranges::find(modes, mode, &InputMode::mode);
  if (found == std::end(modes)) throw std::out_of_range("no such mode of the input box");
  return *found;
}
