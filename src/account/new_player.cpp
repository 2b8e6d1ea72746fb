#include "account/new_player.h"

#include <algorithm>
#include <string_view>

#include "account/recovery.h"
#include "engine/platform/device.h"
#include "net/pump.h"
#include "race/calendar/race_table.h"
#include "rules/jockeys.h"
#include "state/identity.h"
#include "state/new_player.h"
#include "state/race_table.h"
#include "state/sound.h"
#include "state/views.h"
#include "storage/save_data.h"
#include "text/language.h"
#include "text/messages.h"
#include "ui/base/hooks/services.h"
#include "ui/base/language.h"
#include "ui/base/loading.h"
#include "ui/base/textures.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"

using namespace PubF;

namespace {

void begin_set_up() {
  gNewUser = gNewUser_SetUp;
  SoundF::gBGMusic = SoundF::gSoundOpen = 1;
  gUserID = 0;
  gPWD = gUserName = "";
  gGirlNo = 1;
  gMaxGirlNo = 2;
  LoadGirl();
  gUserRegion = 0;
  gDisplayLevel = Device::usual_quality();
  LoginScrF::gLoginScreen = 1;
  FlurryF::Flurry_logEvent("New001-Start");
}

void ask_for_name(std::string_view suggestion) {
  ask_for_text(Input::trainer_name, {std::string(suggestion)}, [] {
    if (MapF::gLogNo == 1) {
      FlurryF::Flurry_logEvent("New0042-InputName");
      MapF::gLogNo = 2;
    }
    gUserName = MsgBoxF::gInputBoxText[1];
    LoginScrF::LoginProc(MapF::gSelectRegion);
  });
}

}  // namespace

namespace LoginScrF {

void read_settings() {
  const Fields kept = SaveDataF::load_settings();
  const bool known = kept.size() > 0;
  gLang = kept.num(0);
  gDisplayLevel = kept.num(2) == 0 ? Device::usual_quality() : kept.num(2);
  SoundF::gBGMusic = known ? kept.num(3) : 1;
  SoundF::gSoundOpen = known ? kept.num(4) : 1;
  gUserID = kept.whole(6);
  gPWD = kept.text(8);
  gGirlNo = std::clamp(kept.num(9), 1, 8);
  gUserRegion = kept.num(10);
  gMsgUpdateTime = kept.text(12);
  gUserNewsHint = kept.text(13);
  gStopTrainingHints = kept.num(14);
  gWeightDisplay = std::clamp(kept.num(15), 1, 2);
  gUserTrainerRegion = kept.num(16);
  gUserTrainerNo = std::clamp(kept.num(17), 0, 3);
}

void StartProc() {
  read_settings();
  if (gUserID == 0 || gPWD.empty()) return begin_set_up();
  gNewUser = 0;
  UpdateLang();
  LoginProc(gUserRegion);
}

void SelectLang() {
  UpdateLang();
  gLoginScreen = 0;
  if (gRecoverProcess) return ask_for_account();
  if (gUserID != 0) return LoginProc(gUserRegion);  // his account has another language than the one he came with
  gLoginScreen = 2;
  if (gNewUser != 0) FlurryF::Flurry_logEvent("New002-Lang");
}

void SelectGirlConfirm() {
  gLoginScreen = 0;
  ask(TxtF::getMsg("NewUser_GirlInfo", gGirlName), BoxMode::notice,
      {.closed = [] { LoadingBoxF::GoScene("JockeyCloth"); }});
  if (gNewUser != 0) FlurryF::Flurry_logEvent("New003-Girl");
}

void LoginProc(int lTempRegion) {
  gSendRegion = lTempRegion;
  gRecoverProcess = false;
  end_recovery();
  if (!ask_for_unheard_bets()) NetProcessF::start_request("U01");
}

void name_trainer() { ask_for_name(gUserName.empty() ? JockeyF::RandomName(MapF::gSelectRegion) : gUserName); }

void UpdateLang() {
  LangF::ChangeLang();
  TxtF::Init_Language();
  JockeyF::getJockeyList();
  for (int region = 1; region <= RaceF::gNoofRegion; ++region) RaceF::getRaceList(region);
  RaceF::getRaceIntList();
  Textag_stamp_enrolled = load_picture("tag_stamp_enrolled" + gLangStr);
  LoadGirl();
}

}  // namespace LoginScrF
