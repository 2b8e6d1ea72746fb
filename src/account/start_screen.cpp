#include "account/start_screen.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

#include "account/new_player.h"
#include "account/recovery.h"
#include "account/resets.h"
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
#include "storage/save_data.h"
#include "text/messages.h"
#include "text/written_id.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/hooks/services.h"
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

// A new player has not chosen his language yet: he reads that of his phone.
const char* invitation() {
  constexpr const char* pictures[] = {"LC_tap_Chi", "LC_tap_Eng", "LC_tap_Sim", "LC_tap_Jpn"};
  if (PubF::gLang >= Language::chinese && PubF::gLang <= Language::japanese) return pictures[PubF::gLang - 1];
  if (PubF::gDeviceLang == "Japanese") return "LC_tap_Jpn";
  if (!PubF::gDeviceLang.starts_with("Chinese")) return "LC_tap_Eng";
  static const bool simplified = Device::locale() == "zh_CN" || Device::locale() == "zh_SG";
  return simplified ? "LC_tap_Sim" : "LC_tap_Chi";
}

}  // namespace

void StartScreen::Init() {
  ResetAllData();
  resize();
  read_settings();
  log_line("PubF.gUserRegion=" + PubF::CStr(PubF::gUserRegion));
  if (PubF::gLang != 0) UpdateLang();
  SoundF::Prepare_AudioChannel(2);
  AudBGMusic = load_sound("Login");
  set_up_platform();
  PubF::LoadPublicTexture();
  PubF::ClearSystemProcess();
  NetProcessF::drop_requests();
  NetProcessF::getNewTranNo();
  if (std::exchange(NetProcessF::logs_in_anew, false) && PubF::gUserID != 0) log_in_anew();
}

// The guide goes on from where the player was.
void StartScreen::log_in_anew() {
  const int lesson = PubF::gNewUser;
  StartProc();
  PubF::gNewUser = lesson;
}

void StartScreen::Update() {
  show_race();
  SoundF::SoundPlay(1, AudBGMusic, SoundF::gBGMusicVolume, true);
  poll_social_recovery();
}

// To set it up takes a moment, so the player sees a poster first. With low graphics it stays.
void StartScreen::show_race() {
  if (!std::exchange(is_seen_, true) || PubF::gDisplayLevel == 1) return;
  if (!std::exchange(has_race_, true)) return build_start_scene();
  cut_ = std::min(cut_ + std::min(Engine::delta(), 0.05f) / 0.45f, 1.0f);
  move_gallop(Engine::run_time());
}

// The poster gives way to the race through black: one over the other would show two kinds of horses at once.
void StartScreen::draw_poster() const {
  if (cut_ >= 1) return;
  const DrawF::Tint dark(cut_ < 0 ? Color{-cut_, -cut_, -cut_, 1} : Color{0, 0, 0, 1 - cut_});
  DrawF::DrawSimpleTexture(PubF::TexLC_main_bg, 0, 0, PubF::gScreenWidth, PubF::gScreenHeight);
}

void StartScreen::draw_title() const {
  DrawF::DrawSimpleTexture(title_, 330, 14, 620, 190);
  if (PubF::gSystemProcessing) return;  // a tap would not start anything
  const DrawF::Tint breathing({1, 1, 1, 0.8f + 0.2f * float(std::cos(2.6 * Engine::run_time()))});
  DrawF::DrawSimpleTexture(load_picture(invitation()), 360, 632, 560, 60);
}

void StartScreen::Draw_Main() {
  draw_poster();
  if (gLoginScreen == 0) draw_title();
  DrawF::DrawText("Ver " + std::string(PubF::gVersion), 30, 670, 300, 40, 0.9f, Colors::white, Colors::white,
                  Align::left);
  if (PubF::gUserID > 0)
    DrawF::DrawText("ID : " + written_id(), 1050, 670, 200, 40, 0.9f, Colors::white, Colors::white, Align::right);
  ButStart = PubF::ARect(0, 0, PubF::gScreenWidth, PubF::gScreenHeight);
  draw_tab(ButMailToGM, PubF::Texbtn_mail, {1200, 85, 63, 55});
  draw_tab(ButRecover, TexLC_btn_data_input, {1200, 15}, {.reach = {1180, 0, 100, 85}});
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
