#include "account/credentials.h"

#include <string>
#include <utility>

#include "core/lifetime.h"
#include "net/kit.h"
#include "net/notices.h"
#include "services/social_login.h"
#include "state/box_kinds.h"
#include "state/events.h"
#include "state/identity.h"
#include "state/services.h"
#include "text/messages.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"

using FacebookF::gFBMeID;

namespace {

constexpr int link_event = 23;

std::string &gUserOldPassword = of_login, &gUserNewPassword = of_login;  // never logged or shown
std::string& id_to_link = of_login;  // it is the player's only when the server has said so

void PrepareSendPassword(bool with_old_one) {
  auto& typed = MsgBoxF::gInputBoxText;
  const int first = with_old_one ? 2 : 1;
  gUserOldPassword = with_old_one ? std::exchange(typed[1], "") : "";
  gUserNewPassword = std::exchange(typed[first], "");
  if (gUserNewPassword == std::exchange(typed[first + 1], "")) return NetProcessF::start_request("U03");
  UserInfoF::forget_passwords();
  MsgBoxF::Start_MsgBox(TxtF::getMsg("User_PasswordNotMatch"), BoxMode::notice);
}

void note_own_password() {
  UserInfoF::forget_passwords();
  PubF::gUserSetPassword = 1;
}

}  // namespace

void UserInfoF::ask_for_password() {
  const bool has_one = PubF::gUserSetPassword != 0;
  ask_for_text(has_one ? Input::new_password : Input::first_password, {}, [has_one] { PrepareSendPassword(has_one); });
}

void UserInfoF::forget_passwords() { gUserOldPassword = gUserNewPassword = ""; }

void UserInfoF::ask_to_change_link() {
  if (gFBMeID.empty())
    ask(TxtF::getMsg("User_FacebookLoginRegister"), BoxMode::confirm, {.confirmed = FacebookF::start_social_login});
  else
    ask(TxtF::getMsg("User_FacebookLoginUnRegister"), BoxMode::confirm,
        {.confirmed = [] { NetProcessF::start_request("U15"); }});
}

void UserInfoF::poll_social_link() {
  if (!FacebookF::poll_social_login()) return;
  id_to_link = std::exchange(gFBMeID, "");
  NetProcessF::start_request("U14");
}

void NetProcessF::UserChangePassword(Body& b) {
  b.filler().head().user().filler().password().login().add(gUserOldPassword, gUserNewPassword).transaction();
}

void NetProcessF::Result_UserChangePassword(Reply& r) {
  r.skip();
  read_deeds(r);
  note_own_password();
  show_message("User_ChangePasswordSuccess");
}

void NetProcessF::Refused_UserChangePassword(Reply& r) {
  explain(r, {{1, "User_OldPasswordNotMatch", note_own_password},
              {2, "User_InputPasswordError", UserInfoF::forget_passwords}});
}

void NetProcessF::UserFacebookLogin(Body& b) {
  b.filler().head().user().filler().password().login().add(id_to_link).transaction();
}

void NetProcessF::Result_UserFacebookLogin(Reply& r) {
  gFBMeID = id_to_link;
  PubF::gUserEvent[link_event] = r.num(1);
  show_message("User_FacebookLoginRegisterSuccess");
}

void NetProcessF::Refused_UserFacebookLogin(Reply& r) {
  explain(r, {{1, "User_FacebookLoginRegisterError1", [](Reply& reply) { gFBMeID = reply.text(1); }},
              {2, "User_FacebookLoginRegisterError2"}});
}

void NetProcessF::UserFacebookLogout(Body& b) { b.filler().head().account().filler().transaction(); }

void NetProcessF::Result_UserFacebookLogout(Reply&) {
  gFBMeID = "";
  show_message("User_FacebookLoginUnRegisterSuccess");
}
