// Moving to another region (U17), and opening stable and ranch in the one where the player is (U18).
#include "account/flow.h"
#include "account/region.h"
#include "account/resets.h"
#include "core/lifetime.h"
#include "core/log.h"
#include "core/number.h"
#include "net/kit.h"
#include "panels/open_card.h"
#include "state/career.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/ranch.h"
#include "state/views.h"
#include "state/wallet.h"
#include "storage/save_data.h"

namespace {

// A new season's titles come with the region: what he has won there since, his whole career has gained too.
void add_gain(std::int64_t& in_all, std::int64_t in_region, std::int64_t before) {
  in_all = to_int<std::int64_t>(double(in_all) + double(in_region) - double(before));
}

}  // namespace

void NetProcessF::UserChangeRegion(Body& b) {
  b.filler().version().language().account().add(MapF::gSelectRegion).device();
}

// For a new season home enters its own region anew. What does not hang on the season stays, as does the open card: he
// may be looking at it.
void NetProcessF::Result_UserChangeRegion(Reply& r) {
  const bool moves = !quiet_request_runs();
  const std::string record_server = gRecordIP;
  if (moves) {
    MapF::gChangeRegionProcess = true;
    LoginScrF::ResetData_ChangeRegion();
    RaceCardF::forget_card();
  } else {
    of_season.end();
  }
  FillServers(r);
  if (!moves) gRecordIP = record_server;  // he may have chosen that of another part of the world
  PubF::gUserRegionList = r.text();
  log_line("PubF.gUserRegionList=" + PubF::CStr(PubF::gUserRegion) + "/" + PubF::gUserRegionList);
  const std::int64_t trainer_titles = PubF::gURG_NoofTopTrainer, horse_titles = PubF::gURG_NoofTopHorse;
  FillUserRegionInfo(r);
  if (!moves) {
    add_gain(PubF::gUserRegionTopTrainer, PubF::gURG_NoofTopTrainer, trainer_titles);
    add_gain(PubF::gUserRegionTopHorse, PubF::gURG_NoofTopHorse, horse_titles);
  }

  SaveDataF::SaveSetting();
  SaveDataF::gNeedSaveData = true;
  Flow::enter_region(moves ? MapF::gSelectRegion : PubF::gUserRegion);
}

void NetProcessF::Refused_UserChangeRegion(Reply& r) {
  MapF::gChangeRegionProcess = false;
  explain(r, {});
}

void NetProcessF::Failed_UserChangeRegion(Reply& r) { tell_standard_error(r.status, r.payload, true); }

void NetProcessF::UserOpenRegion(Body& b) { b.filler().head().account().add(PubF::gUserRegion).transaction(); }

void NetProcessF::Result_UserOpenRegion(Reply& r) {
  read_into(r, PubF::gCoin, PubF::gUserRegionList, PubF::gUserFreeOpenRegion);
  FillUserRegionInfo(r);
  SaveDataF::SaveSetting();
  SaveDataF::gNeedSaveData = true;
  MainScrF::gMainScreen = HomeDialog::none;
  RanchF::gRanchScreen = 0;
  show_message("User_OpenRegionSuccess");
}
