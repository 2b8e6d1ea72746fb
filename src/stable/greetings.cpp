#include "stable/greetings.h"

#include "core/log.h"
#include "net/refusals.h"
#include "rules/player.h"
#include "stable/part.h"
#include "state/events.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/wallet.h"
#include "ui/popup.h"

using namespace PubF;
using namespace MainScrF;

namespace {

// The gift and the links come with the events.
bool is_quiet() { return gEvents_Fresh && home_is_free() && !MsgBoxF::CheckShowBox() && !DailyGiftF::gShowDailyGift; }

void offer_daily_gift() {
  gFirstDispEvents = 1;
  const bool waits = Mid(gUserLoginGiftStr, gUserLoginGift, 1) == "0";
  if (waits && CheckRegionOpenRanch(gUserRegion)) open_popup(DailyGiftF::gShowDailyGift);
}

void hint_at_missions() {
  log_line("Change To gFirstDisplayMission=false");
  gFirstDisplayMission = false;
  if (gUserEventLevel != 0) return;
  gMissionLight = true;
  show_message("NewUser_FinishMission");
}

}  // namespace

void MainScrF::greet_player() {
  if (gFirstDispEvents == 0 && is_quiet()) offer_daily_gift();
  if (gFirstDisplayMission && is_quiet()) hint_at_missions();
}

bool MainScrF::greetings_are_over() { return !gFirstDisplayMission && is_quiet() && gMainScreen == HomeDialog::none; }
