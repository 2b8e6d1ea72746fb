#include "ui/pass.h"

#include "core/log.h"
#include "engine/engine.h"
#include "engine/gui/gui.h"
#include "net/pump.h"
#include "state/connection.h"
#include "state/frame.h"
#include "state/home.h"
#include "state/open.h"
#include "storage/save_data.h"
#include "ui/base/draw.h"
#include "ui/base/loading.h"
#include "ui/base/ripples.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/modal_box.h"
#include "ui/dialogs/wait_box.h"
#include "ui/popup.h"

namespace {

bool request_covers_all = false;  // with its wait box, on the last pass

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

namespace PubF {

void CheckSystemProcess() {
  Touch::begin_pass();
  gTimeElapsed = Engine::delta() * 1000;
  gSystemProcessing =
      NetProcessF::gNetProcessStart || LoadingBoxF::gShowLoadingBox || MsgBoxF::CheckShowBox() || OpenPopups::any();
}

void Draw_PublicBox(Color lDefaultColor, float lSaveDataMSec) {
  Gui::color = {};
  OpenPopups::draw();
  MsgBoxF::Draw_MessageBox(LoadingBoxF::gShowLoadingBox || request_covers_all);
  read_answers();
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
  OpenPopups::drop_all();
  New_ResultLogger::gRewardStatus = 0;
  MsgBoxF::drop_boxes();
}

void save_changes() {
  if (!SaveDataF::gNeedSaveData) return;
  log_line("SaveDataF.DataSave");
  SaveDataF::gNeedSaveData = !SaveDataF::DataSave();  // what could not be written is tried again
  SaveDataF::gNeedSaveDataInterval = 0;
}

}  // namespace PubF
