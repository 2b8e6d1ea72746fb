#include "account/recovery.h"

#include <array>
#include <optional>
#include <utility>
#include <vector>

#include "net/kit.h"
#include "services/social_login.h"
#include "state/identity.h"
#include "state/new_player.h"
#include "state/services.h"
#include "storage/bets.h"
#include "storage/save_data.h"
#include "text/messages.h"
#include "text/written_id.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"

using namespace PubF;

namespace {

struct Account {
  std::int64_t id = 0;
  std::string password{};
  int region = 0;
};

struct KeptBet {
  int region = 0, race = 0, server = 0;
  std::int64_t race_count = 0;
  BetStrings pools{};
};

// The device keeps the account that it knows until the server has let the other one in.
std::optional<Account> known;  // from the recovery on, until the login that follows has ended
Account recovered;
std::vector<KeptBet> recovered_bets;  // that have not been paid out yet

std::vector<KeptBet> read_bets(Reply& r) {
  std::vector<KeptBet> bets;
  for (int left = r.count(); left > 0; --left) {
    KeptBet bet;
    read_into(r, bet.region, bet.race_count, bet.race, bet.server);
    for (std::string& pool : bet.pools.each) read_into(r, pool);
    bets.push_back(bet);
  }
  return bets;
}

void log_in_to(const Account& account) {
  gUserID = account.id;
  gPWD = account.password;
  gSendRegion = gUserRegion = account.region;
}

// At once: the start screen has no quiet moment to write in.
void keep_account() {
  SaveDataF::SaveSetting();
  SaveDataF::gNeedSaveData = !SaveDataF::DataSave();
}

void save_bets() {
  for (const auto& [region, race, server, count, pools] : std::exchange(recovered_bets, {}))
    SaveDataF::SaveBetting(region, count, race, server, pools);
  SaveDataF::forget_bet_in_doubt();  // the server has told them all
}

// A device without another account has nothing to lose: it keeps this one and its bets, whatever becomes of the login.
void log_in_recovered() {
  LoginScrF::end_recovery();
  if (gUserID != 0 && gUserID != recovered.id) known = {gUserID, gPWD, gUserRegion};
  log_in_to(recovered);
  if (!known) {
    save_bets();
    keep_account();
  }
  NetProcessF::start_request("U01");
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

void keep_recovered_bets() {
  end_recovery();
  if (std::exchange(recovered, {}).id == gUserID) save_bets();
  recovered_bets.clear();
}

void end_recovery() { known.reset(); }

bool return_to_known_account(bool was_lost) {
  if (!known) return false;
  log_in_to(*known);
  if (!was_lost) end_recovery();
  return true;
}

}  // namespace LoginScrF

using namespace LoginScrF;

void NetProcessF::UserRecover(Body& b) {
  b.filler().filler().head().filler().add(gRecoverUserID, gRecoverUserPWD, gRecoverFBID);
}

void NetProcessF::Result_UserRecover(Reply& r) {
  if (r.text(0).empty() || r.whole(1) <= 0) throw DamagedReply("no account");  // the device would forget its own
  recovered = {};
  read_into(r, recovered.password, recovered.id);
  recovered_bets = read_bets(r);
  gRecoverProcess = false;
  gRecoverUserID = gRecoverUserPWD = gRecoverFBID = "";
  if (gUserID == 0 || gUserID == recovered.id) return log_in_recovered();
  ask(TxtF::getMsg("Login_ReplaceAccount", written_id()), BoxMode::confirm, {.confirmed = log_in_recovered});
}

void NetProcessF::Refused_UserRecover(Reply& r) {
  const auto choose_language = [] {
    gRecoverProcess = true;
    gLoginScreen = 1;
  };
  explain(r, {{from_to(1, 2), "User_PasswordNotMatch"},
              {3, "User_AccountBlock"},
              {4, "User_UserIDNotFound"},
              {5, "Login_LangError", choose_language},
              {6, "User_FacebookIDNotFound"}});
}
