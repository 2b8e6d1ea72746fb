#include "account/recovery.h"

#include <stdexcept>

#include "account/new_player.h"
#include "account/region.h"
#include "net/pump.h"
#include "net/request.h"
#include "state/identity.h"
#include "state/services.h"
#include "storage/bets.h"
#include "storage/save_data.h"
#include "text/messages.h"
#include "ui/base/hooks.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"

namespace {

// Those that have not been paid out yet
void read_bets(Fields& r) {
  for (int left = r.num(); left > 0 && !r.ended(); --left) {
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

// The server takes the account from whichever fields are filled.
void PrepareRecover(int lRecoverType) {
  if (lRecoverType == 1) {
    gRecoverFBID = "";
    return NetProcessF::start_request("U02");
  }
  gRecoverUserID = gRecoverUserPWD = "";
  FacebookF::FacebookRecover_Start();
}

}  // namespace LoginScrF

using namespace LoginScrF;

void NetProcessF::UserRecover(Body& b) {
  b.filler().filler().version().language().device().filler();
  b.add(gRecoverUserID).secret(gRecoverUserPWD).secret(gRecoverFBID);
}

void NetProcessF::Result_UserRecover(Reply& r) {
  read_into(r, PubF::gPWD, PubF::gUserID);
  if (PubF::gUserID == 0) throw std::runtime_error("an account of nobody");  // and the device would forget its own
  PubF::gSendRegion = PubF::gUserRegion = 0;  // the account's own, not that of the player before
  SaveDataF::SaveSetting();
  read_bets(r);
  SaveDataF::DataSave();
  gRecoverProcess = false;
  gRecoverUserID = gRecoverUserPWD = gRecoverFBID = "";
  gConnectType = "U01";
  gNetProcessStartAgain = true;
}

void NetProcessF::Refused_UserRecover(Reply& r) {
  const auto say = [](TxtF::Key text) { MsgBoxF::Start_MsgBox(TxtF::getMsg(text), 1); };
  switch (r.num()) {
    case 1:
    case 2: return say("User_PasswordNotMatch");
    case 3: return say("User_AccountBlock");
    case 4: return say("User_UserIDNotFound");
    case 5: gLoginScreen = 0; return say("Login_LangError");
    case 6: return say("User_FacebookIDNotFound");
    default: return;
  }
}
