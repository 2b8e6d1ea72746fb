#include "stable/greetings.h"

#include <chrono>

#include "core/date.h"
#include "core/log.h"
#include "net/refusals.h"
#include "rules/player.h"
#include "stable/part.h"
#include "stable/rest.h"
#include "state/events.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/open.h"
#include "storage/save_data.h"
#include "ui/base/hooks/shop.h"

using namespace PubF;
using namespace MainScrF;

namespace {

// The gift and the links come with the events.
bool is_quiet() {
  return gEvents_Fresh && home_rest.reason() == HomeRest::none && !MsgBoxF::CheckShowBox() &&
         !DailyGiftF::gShowDailyGift;
}

// By the server's calendar: a phone that only sleeps passes many midnights in a run, and some without a login.
int today() { return int(std::chrono::floor<std::chrono::days>(getCurDateTime()).time_since_epoch().count()); }

void offer_daily_gift() {
  if (!CheckRegionOpenRanch(gUserRegion)) return;  // it waits until he is where he can have it
  gFirstDispEvents = today();
  DailyGiftF::offer_todays_gift();
}

std::string told_key() { return "Quests" + CStr(gUserID); }

// In words he is told of them once, by the button's light in every run.
void hint_at_missions() {
  log_line("Change To gFirstDisplayMission=false");
  const bool was_told = SaveDataF::HasKey(told_key());
  missions_are_told();
  if (gUserEventLevel != 0) return;
  gMissionLight = true;
  if (!was_told) show_message("NewUser_FinishMission");
}

}  // namespace

void MainScrF::missions_are_told() {
  gFirstDisplayMission = false;
  if (SaveDataF::HasKey(told_key())) return;
  SaveDataF::save_plain(told_key(), "1");
  SaveDataF::gNeedSaveData = true;
}

void MainScrF::greet_player() {
  if (gFirstDispEvents < today() && is_quiet()) offer_daily_gift();
  if (gFirstDisplayMission && is_quiet()) hint_at_missions();
}

bool MainScrF::greetings_are_over() { return !gFirstDisplayMission && is_quiet() && gMainScreen == HomeDialog::none; }
