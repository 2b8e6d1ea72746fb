// Moving to another region (U17), and opening stable and ranch in the one where the player is (U18).
#include "account/flow.h"
#include "account/region.h"
#include "account/resets.h"
#include "core/log.h"
#include "net/hooks.h"
#include "net/pump.h"
#include "net/request.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/race_card.h"
#include "state/ranch.h"
#include "state/wallet.h"
#include "storage/save_data.h"
#include "text/messages.h"

void NetProcessF::UserChangeRegion(Body& b) {
  b.filler().version().language().user().password().login().add(MapF::gSelectRegion).device();
}

void NetProcessF::Result_UserChangeRegion(Reply& r) {
  LoginScrF::ResetData_ChangeRegion();
  FillServers(r);
  PubF::gUserRegionList = r.text();
  log_line("PubF.gUserRegionList=" + PubF::CStr(PubF::gUserRegion) + "/" + PubF::gUserRegionList);
  FillUserRegionInfo(r);

  RaceCardF::gRaceCardCount = 0;
  RaceCardF::gRaceCardRacNo = 0;
  RaceCardF::gRaceRoomNo = -1;
  RaceCardF::gRaceCardFCR_No = 0;
  SaveDataF::SaveSetting();
  SaveDataF::gNeedSaveData = true;
  MapF::gChangeRegionProcess = true;
  Flow::enter_region(MapF::gSelectRegion);
}

void NetProcessF::Failed_UserChangeRegion(Reply& r) { CheckStandardError(r.status, r.payload, true); }

void NetProcessF::UserOpenRegion(Body& b) {
  b.filler().version().language().device().user().password().login().add(PubF::gUserRegion).transaction();
}

void NetProcessF::Result_UserOpenRegion(Reply& r) {
  PubF::gCoin = r.whole();
  PubF::gUserRegionList = r.text();
  PubF::gUserFreeOpenRegion = r.num();
  FillUserRegionInfo(r);
  SaveDataF::SaveSetting();
  SaveDataF::gNeedSaveData = true;
  MainScrF::gMainScreen = 0;
  RanchF::gRanchScreen = 0;
  MsgBoxF::Start_MsgBox(TxtF::getMsg("User_OpenRegionSuccess"), 1);
}
