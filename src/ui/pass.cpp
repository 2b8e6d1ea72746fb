#include "ui/pass.h"

#include <utility>

#include "core/lifetime.h"
#include "core/log.h"
#include "engine/engine.h"
#include "engine/gui/gui.h"
#include "net/pump.h"
#include "net/refusals.h"
#include "state/connection.h"
#include "state/frame.h"
#include "state/home.h"
#include "state/open.h"
#include "storage/save_data.h"
#include "text/labels.h"
#include "ui/base/draw.h"
#include "ui/base/loading.h"
#include "ui/base/ripples.h"
#include "ui/base/touch.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/modal_box.h"
#include "ui/dialogs/wait_box.h"
#include "ui/popup.h"

namespace {

bool& knows_device_is_full = of_login;

// Not while something lies in front, nor while the home screen shows one of its parts.
void count_towards_saving(float delay) {
  using namespace SaveDataF;
  if (delay <= 0 || MainScrF::gMainScreen != 0 || PubF::gSystemProcessing || !gNeedSaveData) return;
  if (gNeedSaveDataInterval < delay) {
    gNeedSaveDataInterval += PubF::gTimeElapsed;
    return;
  }
  PubF::save_changes();
  // It may be a new account, whose password nobody else knows.
  if (gNeedSaveData && !std::exchange(knows_device_is_full, true)) show_message("Sys_DeviceFull");
}

// Whoever has paid must not take the game for dead.
std::string_view awaited_reply() { return NetProcessF::gConnectType == "P02" ? TxtF::Wait_Payment : TxtF::Wait_Server; }

}  // namespace

namespace PubF {

void pass_time() { gTimeElapsed = Engine::delta() * 1000; }

void update_front(float save_delay) {
  LoadingBoxF::go_on(gTimeElapsed);
  const bool waited = NetProcessF::gNetProcessStart;
  NetProcessF::NetProcess(gTimeElapsed);
  if (waited && !NetProcessF::gNetProcessStart)
    Touch::renew_buttons();  // the reply may have changed what they stand for
  MsgBoxF::bring_back_message();
  OpenPopups::update();
  count_towards_saving(save_delay);
}

void note_what_covers() {
  gSystemProcessing =
      NetProcessF::gNetProcessStart || LoadingBoxF::gShowLoadingBox || MsgBoxF::CheckShowBox() || OpenPopups::any();
}

void Draw_PublicBox() {
  Gui::color = {};
  OpenPopups::draw();
  MsgBoxF::Draw_MessageBox(LoadingBoxF::gShowLoadingBox || NetProcessF::gNetProcessStart);
  if (Gui::takes_input()) read_answers();
  LoadingBoxF::DrawLoadingBox();
  if (NetProcessF::gNetTakesLong) ConnectBoxF::DrawConnectBox(awaited_reply());
  Draw_Water();
  Gui::color = gDefaultColor;
  DrawLeftRightDarkBar();
}

void ClearSystemProcess() {
  OpenPopups::drop_all();
  New_ResultLogger::gRewardStatus = 0;
  MsgBoxF::drop_boxes();
  MsgBoxF::forget_covered_message();
}

void save_changes() {
  if (!SaveDataF::gNeedSaveData) return;
  log_line("SaveDataF.DataSave");
  SaveDataF::gNeedSaveData = !SaveDataF::DataSave();  // what could not be written is tried again
  SaveDataF::gNeedSaveDataInterval = 0;
}

}  // namespace PubF
