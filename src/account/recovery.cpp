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

// Of a player who is known, about his bets: before he logs in, and if no answer came, as soon as he is in.
enum class Question { none, before_login, was_lost, after_login };
Question& question = of_login;
bool asks_for_bets() { return question == Question::before_login || question == Question::after_login; }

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

// The reply to the last bet may have been lost, also where an earlier one stands on the same race already.
bool has_open_bets() {
  SaveDataF::getBettingNoPayRecord(gUserRegion);
  return SaveDataF::gSaveBet.size() > 0;
}

void ask_for_bets(Question when) {
  recovered = {};
  LoginScrF::recover_account(CStr(gUserID), gPWD);
  question = when;
}

// He gets home, whatever has become of the question about his bets.
bool goes_on_with_login(bool was_lost = false) {
  if (!asks_for_bets()) return false;
  const bool is_known = recovered.id == gUserID && !recovered.password.empty();
  if (std::exchange(question, Question::none) == Question::after_login) {
    if (is_known) save_bets();
    return true;
  }
  if (was_lost) question = Question::was_lost;
  if (is_known) gPWD = recovered.password;
  NetProcessF::start_request("U01");
  return true;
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
  question = Question::none;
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
  if (question == Question::was_lost) ask_for_bets(Question::after_login);
}

void end_recovery() { known.reset(); }

// Whoever logs in again in the same run may come from a bet that ended in doubt, or from another phone.
bool ask_for_unheard_bets() {
  if (gUserID == 0 || (gLoginCode.empty() && !has_open_bets())) return false;
  ask_for_bets(Question::before_login);
  return true;
}

bool return_to_known_account(bool was_lost) {
  if (!known) return false;
  log_in_to(*known);
  if (was_lost) return true;
  keep_account();
  end_recovery();
  return true;
}

}  // namespace LoginScrF

using namespace LoginScrF;

void NetProcessF::UserRecover(Body& b) {
  b.filler().filler().head().filler().add(gRecoverUserID, gRecoverUserPWD, gRecoverFBID);
}

void NetProcessF::Result_UserRecover(Reply& r) {
  if (!asks_for_bets() && (r.text(0).empty() || r.whole(1) <= 0))
    throw DamagedReply("no account");  // the device would forget its own
  recovered = {};
  read_into(r, recovered.password, recovered.id);
  recovered_bets = read_bets(r);
  gRecoverProcess = false;
  gRecoverUserID = gRecoverUserPWD = gRecoverFBID = "";
  if (goes_on_with_login()) return;
  if (gUserID == 0 || gUserID == recovered.id) return log_in_recovered();
  ask(TxtF::getMsg("Login_ReplaceAccount", written_id()), BoxMode::confirm, {.confirmed = log_in_recovered});
}

void NetProcessF::Refused_UserRecover(Reply& r) {
  if (goes_on_with_login()) return;
  explain(r, {{from_to(1, 2), "User_PasswordNotMatch"},
              {3, "User_AccountBlock"},
              {4, "User_UserIDNotFound"},
              {5, "Login_LangError", [] { gRecoverProcess = true, gLoginScreen = 1; }},
              {6, "User_FacebookIDNotFound"}});
}

void NetProcessF::Failed_UserRecover(Reply& r) {
  // Once he is in there is no later question: he would see a card without his bet, and bet again. So he is asked to try
  // again, whatever the reason, and may go on without.
  if (question == Question::after_login) return offer_retry();
  if (!goes_on_with_login(true)) tell_standard_error(r.status, r.payload);
}
