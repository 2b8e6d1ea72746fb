#include "panels/open_card.h"

#include "core/log.h"
#include "core/text.h"
#include "net/pump.h"
#include "race/calendar/race_clock.h"
#include "rules/player.h"
#include "state/card_replies.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/prices.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "storage/race_records.h"
#include "ui/base/hooks/races.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/loading.h"

using namespace PubF;
using namespace RaceCardF;

namespace {

constexpr int no_room = -1;

bool is_loaded(std::int64_t count, int slot) {
  return gLoadedCard && gLoadedCard->player == gUserID && gLoadedCard->region == gUserRegion &&
         gLoadedCard->count == count && gLoadedCard->slot == slot;
}

void name_card(std::int64_t count, int slot, int room, std::int64_t server_number) {
  gRaceCardCount = count;
  gRaceCardRacNo = slot;
  gRaceRoomNo = room;
  gRaceCardServerNo = gRaceCardStoreServerNo = server_number;
}

// Another card may have been asked for in vain since it came.
void show_loaded_card() {
  name_card(gLoadedCard->count, gLoadedCard->slot, gLoadedCard->room, gLoadedCard->server_number);
  LoadingBoxF::GoScene("RaceCard");
}

void ask_for_card(std::int64_t count, int slot, int room, std::int64_t server_number) {
  name_card(count, slot, room, server_number);
  gRaceCardLastNo = 0;
  gCardIsForBadges = false;
  log_line("RaceCardF.gRaceCardServerNo=" + CStr(server_number) + "=" + CStr(count) + "-" + CStr(slot));
  NetProcessF::start_request("R02");
}

void ask_for_paid_card(std::int64_t count, int slot, int room) {
  if (getCurActionPoint() < gViewRacingActionPoint) return MainScrF::Start_RecoverAP();
  ask_for_card(count, slot, room, SaveDataF::getRaceServerNo(gUserRegion, count, slot));
}

}  // namespace

void RaceCardF::open_listed_card(std::int64_t count, int slot) {
  const int room = ChatF::gUserRoomNo;
  if (gNewUser < 1 && is_loaded(count, slot) && gLoadedCard->room == room) return show_loaded_card();
  if (RaceNo{count, slot} == RaceF::next_race()) return ask_for_card(count, slot, room, 0);
  ask_for_paid_card(count, slot, room);
}

void RaceCardF::forget_card() {
  name_card(0, 0, no_room, 0);
  gRaceCardFCR_No = 0;
  gLoadedCard.reset();
}

void MainScrF::PrepareRaceCard(std::int64_t lRacCount, int lRacNo) {
  if (is_loaded(lRacCount, lRacNo)) return show_loaded_card();
  ask_for_paid_card(lRacCount, lRacNo, no_room);
}

void MainScrF::PrepareGoldChampRaceCard() {
  forget_card();
  NetProcessF::start_request("R17");
}
