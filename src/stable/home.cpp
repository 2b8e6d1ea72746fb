#include "stable/home.h"

#include "core/log.h"
#include "core/text.h"
#include "state/frame.h"
#include "state/home.h"
#include "state/identity.h"
#include "text/messages.h"
#include "ui/base/boxes.h"
#include "ui/base/hooks.h"
#include "ui/base/loading.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"

void HomeScreen::Init() {
  SoundF::Prepare_AudioChannel(2);
  AudBGMusic = load_sound("MainScreen");
  if (PubF::gNewUser == 101) MsgBoxF::Start_MsgBox(TxtF::getMsg("NewUser_Stable"), BoxMode::notice);
  if (PubF::gNewUser != 0) FlurryF::Flurry_logEvent("New0056-New Login");
  LoadingBoxF::GoMainScene();
}

void HomeScreen::Update() { SoundF::SoundPlay(1, AudBGMusic, SoundF::gBGMusicVolume, true); }

void HomeScreen::Draw_Main() {
  PubF::Draw_SideBar();
  PubF::Draw_TopBar(1, true);
  BoxF::Draw_NewBar(Color{0.1f, 0.1f, 0.1f, 0.7f}, 10, 620, 300, 50, PubF::gUserName, PubF::gDefaultWhite,
                    Align::centre);
}

void HomeScreen::MouseUp() {
  PubF::TopBarMouseUp();
  // Its event links, the opening of a region and the registered races are not built yet.
  if (MainScrF::gMainScreen == 0) return;
  log_line("Part " + PubF::CStr(MainScrF::gMainScreen) + " of the home screen is not built yet");
  MainScrF::gMainScreen = 0;
}
