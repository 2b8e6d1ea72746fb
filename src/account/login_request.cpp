// The login (U01). It makes a new player's account too. The reply holds all that the rest of the program needs.
#include "account/flow.h"
#include "account/new_player.h"
#include "account/recovery.h"
#include "account/region.h"
#include "core/date.h"
#include "core/log.h"
#include "engine/platform/device.h"
#include "net/kit.h"
#include "net/notices.h"
#include "rules/jockeys.h"
#include "rules/told_lesson.h"
#include "services/video.h"
#include "state/career.h"
#include "state/gift_day.h"
#include "state/identity.h"
#include "state/mail.h"
#include "state/new_player.h"
#include "state/notices.h"
#include "state/purchase.h"
#include "state/rankings.h"
#include "state/services.h"
#include "state/views.h"
#include "state/wallet.h"
#include "storage/bets.h"
#include "storage/save_data.h"
#include "text/messages.h"
#include "ui/base/hooks/services.h"
#include "ui/base/hooks/social.h"
#include "ui/base/loading.h"
#include "ui/base/textures.h"
#include "ui/dialogs/ask.h"

using namespace PubF;

namespace {

// Before anything is taken from the reply: with half an account in its settings the device would forget its player.
void check_account(Reply ahead) {
  constexpr int stage_and_servers = 20;
  ahead.skip(stage_and_servers);
  ahead.skip(2 * ahead.count());  // the record servers
  std::int64_t id = 0;
  std::string password;
  read_into(ahead, id, unused, password);
  if (id <= 0 || password.empty()) throw DamagedReply("no account");
}

// The server does not accept the password that the device keeps. Confirm in the first box erases it; who declines is
// asked once more.
void offer_to_forget_account() {
  const auto forget = [] {
    SaveDataF::DeleteAll();
    show_message("Setting_DeleteAllSuccess");
  };
  const auto answered = [=] {
    if (SaveDataF::load_settings().size() == 0) return show_message("Setting_DeleteAllSuccess");
    ask(TxtF::getMsg("Setting_SelectReset"), BoxMode::confirm, {.confirmed = forget});
  };
  ask(TxtF::getMsg("Sys_SystemError_Login"), BoxMode::erase_all, {.closed = answered});
}

// Only there he can do something about it, and a new player has no way back from the map.
void tell_in_start_scene(std::string_view text) {
  MsgBoxF::Start_MsgBox(text, LoadingBoxF::in_scene("Map") ? BoxMode::new_login : BoxMode::notice);
}

// The last server of the player's part of the world counts.
void read_record_servers(Reply& r) {
  using namespace NetProcessF;
  gRecordIP = "";
  gUSR_ServerLocal = r.num();
  if (gUSR_ServerLocal == 0) gUSR_ServerLocal = 1;
  gServerLocal.clear();
  for (int left = r.count(); left > 0; --left) {
    const int row = gServerLocal.add();
    read_into(r, gServerLocal_Region[row], gServerLocal_IP[row]);
    if (gServerLocal_Region[row] != gUSR_ServerLocal) continue;
    gRecordIP = gServerLocal_IP[row];
    log_line("gRecordIP=" + gRecordIP);
  }
  if (gRecordIP.empty()) gRecordIP = gServerIP;
}

void read_player(Fields& r) {
  read_into(r, gUserID, FacebookF::gFBMeID, gPWD, gLoginCode, decoded(gUserName));
  read_into(r, gMaxGirlNo, gGirlPoint, gUserRegion, gLastUpdateDate);
  read_into(r, gGold, gCredits, gCoin, gSpecialPoint);
  read_into(r, gActionCount, gActionRacNo, gMaxActionPoint);
  read_into(r, gUserFriend, gUserAddFriend, gFriendRequest);
  read_into(r, gBodyStyle, gBodyColour0, gBodyColour1, gBodyColour2);
  read_into(r, gSleeveStyle, gSleeveColour0, gSleeveColour1, gSleeveColour2);
  read_into(r, gCapStyle, gCapColour0, gCapColour1, gCapColour2);
  read_into(r, gUserPayAmount, gUserBuyStar6Per, gSpecialOffer_ItemNo1, gSpecialOffer_ItemNo2, gUserVIP);
  read_into(r, gNoofLegHorse, gBornHorse, gMaxBornHorse);
}

void read_career(Fields& r) {
  read_into(r, gUserNoofRace, gUserINT, gUserG1, gUserG2, gUserG3);
  read_into(r, gUserFirst, gUserSecond, gUserThird, gUserFourth, gUserLost);
  read_into(r, gUserRegionTopTrainer, gUserRegionTopHorse, gUserWorldTopTrainer, gUserWorldTopHorse);
  read_into(r, gUserTopGoldChamp, gUserNoofG1Champ, gUserGroupG1Champ, gUserGroupChamp);
  read_into(r, gUserFullWin, gUserNoofFullWin);
  read_into(r, gUserFCNoofRace, gUserFCINT, gUserFCG1, gUserFCG2, gUserFCG3);
  read_into(r, gUserFCFirst, gUserFCSecond, gUserFCThird, gUserFCLost);
}

void read_notices(Fields& r) {
  read_into(r, gGRPID, gGRPPosition, gGroupAction, gGroupMsg, gNewBornHorse);
  read_new_gifts(r);
  read_mail_counts(r);
  read_into(r, gUSR_FinishMission, gUSR_PackageSell, gUserLoginGift, gUserLoginGiftStr, unused);
  gUserLoginGiftTime = getCurDateTime();
  read_into(r, gAdvView, gMaxBet, gMaxBet_Count, gUSR_TransferHorse, gInAppSales);
}

void read_goods(Fields& r) {
  for (int food = 1; food <= 8; ++food) gUserFood[food] = r.num();
  read_into(r, gUserJockeyCoupon, gUserRegionList);
  gRestartTime = NowAddSec(r.whole());
  read_into(r, gIOSFuncDisable, gUserSetPassword, gUserEventLevel, gUserChampLevel, gUserWorldRank);
  gWorldRank_Fresh = true;
  if (const std::string videos = r.text(); !videos.empty())
    AdmobF::gAdmobIOSRewardID = AdmobF::gAdmobAndroidRewardID = videos;
  read_into(r, gHaveFirstPay, gUserFreeOpenRegion);
}

void log_login() {
  log_line("gCredits=" + CStr(gCredits));
  log_line("gCoin=" + CStr(gCoin));
  log_line("gMaxBornHorse=" + CStr(gMaxBornHorse));
  log_line("PubF.gInAppSales=" + gInAppSales);
  log_line("PubF.gUserRegionList=" + gUserRegionList);
  log_line("PubF.gIOSFuncDisable=" + CStr(gIOSFuncDisable));
  log_line("PubF.gUserRegion=" + CStr(gUserRegion));
}

}  // namespace

void NetProcessF::UserLogin(Body& b) {
  using namespace JockeyClothF;
  gDeviceID = Left(Device::id(), 100);
  b.filler().version().language().add(Left(gDeviceLang, 20)).user().password().encoded(gUserName).add(gSendRegion);
  for (const int value : {gSendCapStyle, gSendCapColour0, gSendCapColour1, gSendCapColour2, gSendBodyStyle,
                          gSendBodyColour0, gSendBodyColour1, gSendBodyColour2, gSendSleeveStyle, gSendSleeveColour0,
                          gSendSleeveColour1, gSendSleeveColour2})
    b.add(value);
  b.device().add(Left(gDevice, 50), gDeviceID);
}

void NetProcessF::Result_UserLogin(Reply& r) {
  constexpr int just_created = 101;
  check_account(r);
  gNewUser = Lesson::known_or_none(r.num());
  FillServers(r);
  read_record_servers(r);
  read_player(r);
  MapF::gSelectRegion = gUserRegion;
  MapF::gChangeRegionProcess = false;
  read_career(r);
  read_notices(r);
  FillUserRegionInfo(r);
  read_goods(r);
  log_login();

  if (gNewUser == just_created) {
    gWeightDisplay = gUserRegion == 1 ? 1 : 2;
    FlurryF::Flurry_logEvent("New0051-New Login");
  }
  log_line("gWeightDisplay=" + CStr(gWeightDisplay));
  LoadTrainer();
  if (gGirlNo > gMaxGirlNo) {  // that of another account, which this phone knew before
    gGirlNo = 1;
    LoadGirl();
  }
  SaveDataF::SaveSetting();
  SaveDataF::gNeedSaveData = true;
  if (gNewUser == just_created) SaveDataF::DataSave();  // nobody else knows the password
  NewShopF::gFindUnfinished = true;
  AdmobF::Admob_RequestRewardVideo();
  MailF::LoadMailFromPP();
  JockeyF::getJockeyList();
  if (gNewUser != 0) {
    FlurryF::Flurry_setUserID(gUserID);
    FlurryF::Flurry_logEvent("New0052-New Login");
  }
  LoginScrF::keep_recovered_bets();
  SaveDataF::settle_bet_in_doubt();
  Flow::enter_region(gUserRegion);
}

void NetProcessF::Refused_UserLogin(Reply& r) {
  const bool recovers = LoginScrF::return_to_known_account(false);
  const auto choose_language = [&] {
    LoginScrF::gRecoverProcess = recovers;  // for the other account, not for the one that the phone knows
    LoginScrF::gLoginScreen = 1;
    tell_in_start_scene(TxtF::getMsg("Login_LangError"));
  };
  const auto too_many_accounts = [&] {
    LoginScrF::gLoginScreen = 0;
    tell_in_start_scene(TxtF::getMsg("Login_MaxLogin", r.text()));
  };
  explain(r, {{3, "Login_UserNameExists", LoginScrF::name_trainer}, {7, choose_language}, {8, too_many_accounts}});
}

void NetProcessF::Failed_UserLogin(Reply& r) {
  // The known account must not be erased for the other's fault.
  const bool recovers = LoginScrF::return_to_known_account(r.status == "C");
  tell_standard_error(r.status, r.payload, !recovers);
  if (r.status == "P" && !recovers) offer_to_forget_account();
}
