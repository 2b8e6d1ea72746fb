#include "account/recovery.h"

#include "net/kit.h"
#include "services/social_login.h"
#include "state/identity.h"
#include "state/new_player.h"
#include "state/services.h"
#include "storage/bets.h"
#include "storage/save_data.h"
#include "text/messages.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"

namespace {

// Those that have not been paid out yet
void read_bets(Reply& r) {
  for (int left = r.count(); left > 0; --left) {
    int region = 0, race = 0, server = 0;
    std::int64_t race_count = 0;
    std::string win, place, q, pq, sq, t, st;
    read_into(r, region, race_count, race, server, win, place, q, pq, sq, t, st);
    SaveDataF::SaveBetting(region, race_count, race, server, win, place, q, pq, sq, t, st);
  }
}

}  // namespace

namespace LoginScrF {

void ask_for_account() {
  ask_for_text(Input::account, {PubF::CStr(PubF::gUserID)}, [] {
    gRecoverUserID = MsgBoxF::gInputBoxText[1];
    gRecoverUserPWD = MsgBoxF::gInputBoxText[2];
    PrepareRecover(MsgBoxF::gInputBoxResult);
  });
}

void recover_account(const std::string& id, const std::string& password) {
  gRecoverUserID = id;
  gRecoverUserPWD = password;
  PrepareRecover(1);
}

// The server takes the account from whichever fields are filled.
void PrepareRecover(int lRecoverType) {
  if (lRecoverType == 1) {
    gRecoverFBID = "";
    return NetProcessF::start_request("U02");
  }
  gRecoverUserID = gRecoverUserPWD = "";
  FacebookF::start_social_login();
}

void poll_social_recovery() {
  if (!FacebookF::poll_social_login()) return;
  gRecoverFBID = FacebookF::gFBMeID;
  NetProcessF::start_request("U02");
}

}  // namespace LoginScrF

using namespace LoginScrF;

void NetProcessF::UserRecover(Body& b) {
  b.filler().filler().head().filler().add(gRecoverUserID, gRecoverUserPWD, gRecoverFBID);
}

void NetProcessF::Result_UserRecover(Reply& r) {
  if (r.text(0).empty() || r.whole(1) <= 0) throw DamagedReply("no account");  // the device would forget its own
  read_into(r, PubF::gPWD, PubF::gUserID);
  PubF::gSendRegion = PubF::gUserRegion = 0;  // the account's own, not that of the player before
  SaveDataF::SaveSetting();
  read_bets(r);
  SaveDataF::DataSave();
  gRecoverProcess = false;
  gRecoverUserID = gRecoverUserPWD = gRecoverFBID = "";
  start_request("U01");
}

void NetProcessF::Refused_UserRecover(Reply& r) {
  explain(r, {{from_to(1, 2), "User_PasswordNotMatch"},
              {3, "User_AccountBlock"},
              {4, "User_UserIDNotFound"},
              {5, "Login_LangError", [] { gLoginScreen = 0; }},
              {6, "User_FacebookIDNotFound"}});
}
