#include "ui/pass.h"

#include <algorithm>
#include <exception>
#include <string>

#include "core/log.h"
#include "engine/engine.h"
#include "engine/gui.h"
#include "net/pump.h"
#include "state/connection.h"
#include "state/frame.h"
#include "state/open.h"
#include "storage/save_data.h"
#include "ui/draw.h"
#include "ui/loading.h"
#include "ui/modal_box.h"
#include "ui/popup.h"
#include "ui/ripples.h"

namespace {

bool shows(const Popup& popup) {
  // The rewarded video has a second sign: it runs.
  const bool open = popup.open || (&popup.open == &AdmobF::gAdmobRefreshAdv && New_ResultLogger::gRewardStatus > 0);
  const std::string_view scene = popup.only_in;
  return open && (scene.empty() || scene == LoadingBoxF::gCurrentScene);
}

// One that cannot draw what it has been given closes: it would hold the touch for ever.
void draw(const Popup& popup) {
  try {
    popup.draw(PubF::gTimeElapsed);
  } catch (const std::exception& error) {
    log(std::string(popup.name) + ": " + error.what());
    popup.open = false;
    LoadingBoxF::CloseShowBox(popup.name);
  }
}

// Not while something lies in front, nor while the home screen shows one of its parts.
void count_towards_saving(float delay) {
  using namespace SaveDataF;
  if (delay <= 0 || MainScrF::gMainScreen != 0 || PubF::gSystemProcessing || !gNeedSaveData) return;
  if (gNeedSaveDataInterval >= delay)
    PubF::save_changes();
  else
    gNeedSaveDataInterval += PubF::gTimeElapsed;
}

}  // namespace

bool on_top(std::string_view popup) {
  return !NetProcessF::gNetProcessStart && !MsgBoxF::CheckShowBox() && LoadingBoxF::CurShowBox() == popup;
}

namespace PubF {

void CheckSystemProcess() {
  gTimeElapsed = Engine::delta() * 1000;
  gSystemProcessing = NetProcessF::gNetProcessStart || LoadingBoxF::gShowLoadingBox || MsgBoxF::CheckShowBox() ||
                      std::ranges::any_of(popups, shows);
}

void Draw_PublicBox(Color lDefaultColor, float lSaveDataMSec) {
  Gui::color = {};
  for (const Popup& popup : popups)
    if (shows(popup)) draw(popup);
  MsgBoxF::Draw_MessageBox();
  LoadingBoxF::DrawLoadingBox(gTimeElapsed);
  NetProcessF::NetProcess(gTimeElapsed);
  Draw_Water(gTimeElapsed);
  Gui::color = lDefaultColor;
  DrawLeftRightDarkBar();
  count_towards_saving(lSaveDataMSec);
}

void ClearSystemProcess() {
  for (const Popup& popup : popups) popup.open = false;
  AdmobF::gAdmobRefreshAdv = false;
  New_ResultLogger::gRewardStatus = 0;
  MsgBoxF::drop_boxes();
}

void save_changes() {
  if (!SaveDataF::gNeedSaveData) return;
  SaveDataF::gNeedSaveData = false;
  log("SaveDataF.DataSave");
  SaveDataF::DataSave();
  SaveDataF::gNeedSaveDataInterval = 0;
}

}  // namespace PubF
