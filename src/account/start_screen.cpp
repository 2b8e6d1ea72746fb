#include "account/start_screen.h"

#include <algorithm>
#include <string>
#include <utility>

#include "account/new_player.h"
#include "account/recovery.h"
#include "account/resets.h"
#include "content/scenes/start.h"
#include "core/log.h"
#include "core/text.h"
#include "engine/engine.h"
#include "engine/platform/device.h"
#include "net/pump.h"
#include "state/build.h"
#include "state/deployment.h"
#include "state/events.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/services.h"
#include "storage/save_data.h"
#include "text/messages.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/hooks.h"
#include "ui/base/language.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"
#include "ui/pass.h"

using namespace LoginScrF;

namespace {

void set_up_platform() {
  if (!std::exchange(PubF::gFirstLoad, false)) return;
  PubF::PlatformSetup();
  FlurryF::Flurry_Init();
  SoundF::Prepare_PubSound();
}

void forget_events() {
  using namespace PubF;
  gEventRegion = gEventLoadData = 0;
  gEventRacCount = 0;
  gDPY_GetData = false;
  RecordF::InitRaceEvents();
}

// Nine digits in groups of three
std::string written_id() {
  const std::string id = PubF::CStr(PubF::gUserID);
  return "ID : " + PubF::Left(id, 3) + " " + PubF::Mid(id, 4, 3) + " " + PubF::Right(id, 3);
}

}  // namespace

void StartScreen::Init() {
  ResetAllData();
  const Point screen = Device::screen_size();
  PubF::gScreenRect = {0, 0, screen.x, screen.y};
  read_settings();
  log_line("PubF.gUserRegion=" + PubF::CStr(PubF::gUserRegion));
  if (PubF::gLang != 0) UpdateLang();
  SoundF::Prepare_AudioChannel(2);
  AudBGMusic = load_sound("Login");
  set_up_platform();
  PubF::LoadPublicTexture();
  BoxF::Init_Texture();
  PubF::ClearSystemProcess();
  gRecoverUserID = gRecoverUserPWD = gRecoverFBID = "";
  gLoginScreen = 0;
  NetProcessF::drop_requests();
  NetProcessF::getNewTranNo();
  forget_events();
  MainScrF::gMainScreen = 0;
  load_pictures({{TexLC_btn_data_input, "LC_btn_data_input"}});
}

void StartScreen::Update() {
  show_race();
  SoundF::SoundPlay(1, AudBGMusic, SoundF::gBGMusicVolume, true);
  if (New_ResultLogger::gFBStatus != 0) FacebookF::FacebookRecover_Process();
}

// To set it up takes a moment, so the player sees a poster first. With low graphics it stays.
void StartScreen::show_race() {
  if (!std::exchange(is_seen_, true) || PubF::gDisplayLevel == 1) return;
  if (!std::exchange(has_race_, true)) return build_start_scene();
  poster_ = std::max(poster_ - std::min(Engine::delta(), 0.05f) / 0.8f, 0.0f);
  move_gallop(Engine::run_time());
}

void StartScreen::Draw_Main() {
  if (poster_ > 0) {
    const DrawF::Tint fading({1, 1, 1, poster_});
    DrawF::DrawSimpleTexture(PubF::TexLC_main_bg, 0, 0, PubF::gScreenWidth, PubF::gScreenHeight);
  }
  DrawF::DrawText("Ver " + std::string(PubF::gVersion), 30, 670, 300, 40, 0.9f, Colors::white, Colors::white,
                  Align::left);
  if (PubF::gUserID > 0)
    DrawF::DrawText(written_id(), 1050, 670, 200, 40, 0.9f, Colors::white, Colors::white, Align::right);
  ButStart = PubF::ARect(0, 0, PubF::gScreenWidth, PubF::gScreenHeight);
  ButMailToGM = DrawF::DrawButtonDown2(PubF::Texbtn_mail, 1200, 85, 63, 55, 5, ButMailToGM.down());
  DrawF::DrawButtonDown2(TexLC_btn_data_input, 1200, 15, 5, ButRecover.down());
  ButRecover = PubF::ARect(1180, 0, 100, 85);
  if (gLoginScreen == 1) languages_.draw();
  if (gLoginScreen == 2) secretaries_.draw();
}

void StartScreen::MouseUp() {
  if (gLoginScreen == 1) return languages_.tap();
  if (gLoginScreen == 2) return secretaries_.tap();
  if (ButMailToGM.clicked(SoundF::AudClose)) return EtceteraF::ShowWeb(Deployment::feedback);
  if (ButRecover.clicked(SoundF::AudClose)) {
    gRecoverProcess = true;
    if (PubF::gUserID != 0) return ask_for_account();
    gLoginScreen = 1;
    return;
  }
  if (!ButStart.clicked(SoundF::AudSelect)) return;
  gRecoverProcess = false;
  StartProc();
}
