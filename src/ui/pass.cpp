#include "ui/pass.h"

#include <algorithm>
#include <exception>
#include <string>

#include "core/log.h"
#include "engine/engine.h"
#include "engine/gui/gui.h"
#include "net/pump.h"
#include "state/connection.h"
#include "state/frame.h"
#include "state/open.h"
#include "storage/save_data.h"
#include "ui/base/draw.h"
#include "ui/base/loading.h"
#include "ui/base/ripples.h"
#include "ui/base/scroll.h"
#include "ui/dialogs/modal_box.h"
#include "ui/dialogs/wait_box.h"
#include "ui/popup.h"

namespace {

bool request_covers_all = false;  // with its wait box, on the last pass

bool shows(const Popup& popup) {
  // The rewarded video has a second sign: it runs.
  const bool open = popup.open || (&popup.open == &AdmobF::gAdmobRefreshAdv && New_ResultLogger::gRewardStatus > 0);
  const std::string_view scene = popup.only_in;
  return open && (scene.empty() || scene == LoadingBoxF::gCurrentScene);
}

void draw(const Popup& popup) {
  if (PubF::draw_safely(popup.name, [&] { popup.draw(PubF::gTimeElapsed); })) return;
  popup.open = false;  // it would hold the touch for ever
  LoadingBoxF::CloseShowBox(popup.name);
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
  return !NetProcessF::gNetProcessStart && !LoadingBoxF::gShowLoadingBox && !MsgBoxF::CheckShowBox() &&
         LoadingBoxF::CurShowBox() == popup;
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
  MsgBoxF::Draw_MessageBox(LoadingBoxF::gShowLoadingBox || request_covers_all);
  LoadingBoxF::DrawLoadingBox(gTimeElapsed);
  ConnectBoxF::drawn = false;
  NetProcessF::NetProcess(gTimeElapsed);
  request_covers_all = ConnectBoxF::drawn;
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

bool draw_safely(std::string_view name, const std::function<void()>& draw) {
  try {
    draw();
    return true;
  } catch (const std::exception& error) {
    log_line(std::string(name) + " cannot be drawn: " + error.what());
    if (DrawF::gScrollStart) DrawF::EndScroll();
    Gui::color = gDefaultColor;
    return false;
  }
}

void save_changes() {
  if (!SaveDataF::gNeedSaveData) return;
  SaveDataF::gNeedSaveData = false;
  log_line("SaveDataF.DataSave");
  SaveDataF::DataSave();
  SaveDataF::gNeedSaveDataInterval = 0;
}

}  // namespace PubF
