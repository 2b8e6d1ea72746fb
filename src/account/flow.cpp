#include "account/flow.h"

#include <utility>

#include "core/log.h"
#include "core/text.h"
#include "net/pump.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "rules/player.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/views.h"
#include "storage/bets.h"
#include "storage/race_records.h"
#include "storage/save_data.h"
#include "ui/base/hooks/services.h"
#include "ui/base/loading.h"

namespace {

// Home enters his region anew without his knowing, and he may have gone on to another scene meanwhile.
bool is_his_own_doing() { return !NetProcessF::quiet_request_runs(); }

void log_new_player(std::string_view event) {
  if (PubF::gNewUser != 0 && is_his_own_doing()) FlurryF::Flurry_logEvent(event);
}

// A change of region ends on the map. One that was given up half way must not lead a later list astray.
bool changes_region() {
  const auto& way = LoadingBoxF::gLoadingSceneArr;
  return is_his_own_doing() && MapF::gChangeRegionProcess && !way.empty() && way[way.size() - 1] == "Map";
}

void go(SceneName scene) {
  if (!is_his_own_doing()) return;
  if (changes_region())
    LoadingBoxF::BackScene(1);
  else
    LoadingBoxF::GoScene(scene);
  MapF::gChangeRegionProcess = false;
}

// A change of region that began on the ranch ends there, with the new region's ranch.
bool needs_ranch() {
  return changes_region() && LoadingBoxF::came_from("Ranch") && PubF::CheckRegionOpenRanch(PubF::gUserRegion) &&
         !PubF::gRanchListConnected;
}

}  // namespace

void Flow::enter_region(int region) {
  RaceListF::gRaceList_StartNo = 1;
  if (!RaceF::gRaceList_Fresh) return NetProcessF::start_request("R09");
  NetProcessF::UpdateRegionSaveData(region);
  MainScrF::PrepareHorseInfo(region);
}

void Flow::race_list_is_here(int region) {
  log_new_player("New0053-New Login");
  RaceF::gRaceList_Fresh = true;
  NetProcessF::UpdateRegionSaveData(region);
  MainScrF::PrepareHorseInfo(region);
}

void NetProcessF::UpdateRegionSaveData(int lTempRegion) {
  PubF::gUserRegion = lTempRegion;
  for (int region = 1; region <= RaceF::gNoofRegion; ++region) RaceF::getRaceList(region);
  SaveDataF::SaveSetting();
  RaceF::gLastGetRaceNoDate -= std::chrono::seconds{1};  // read it now: each region has its own times
  RaceF::getCurRaceInfo();
  SaveDataF::getBettingNoPayRecord(lTempRegion);
  auto tell = [step = 0]() mutable { log_line("UpdateRegionSaveData" + PubF::CStr(++step)); };
  tell();
  RaceF::load_recent_results();
  tell();
  if (!std::exchange(PubF::gDeleteOldRecord, true)) {
    tell();
    SaveDataF::DeleteOldRaceServerNo();
    tell();
    SaveDataF::DeleteOldRaceResult();
    tell();
  }
  SaveDataF::gNeedSaveData = true;
  log_new_player("New0054-New Login");
}

// Without a ranch in the region there are no horses.
void MainScrF::PrepareHorseInfo(int lTempRegion) {
  if (!PubF::CheckRegionOpenRanch(lTempRegion)) return go("MainScr");
  NetProcessF::start_request("H01");
}

void Flow::horses_are_here() {
  if (!changes_region()) log_new_player("New0055-New Login");
  if (needs_ranch()) return NetProcessF::start_request("C01");
  go("MainScr");
}

void Flow::ranch_is_here() { go("Ranch"); }
