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
  return gWholeCardRegion == gUserRegion && gRaceCardCount == count && gRaceCardRacNo == slot;
}

void ask_for_card(const AskedCard& card) {
  gAskedCard = card;
  gRaceCardLastNo = 0;
  gCardIsForBadges = false;
  log_line("RaceCardF.gRaceCardServerNo=" + CStr(card.server_number) + "=" + CStr(card.count) + "-" + CStr(card.slot));
  NetProcessF::start_request("R02");
}

void ask_for_paid_card(std::int64_t count, int slot, int room) {
  if (getCurActionPoint() < gViewRacingActionPoint) return MainScrF::Start_RecoverAP();
  ask_for_card({count, slot, room, SaveDataF::getRaceServerNo(gUserRegion, count, slot)});
}

}  // namespace

void RaceCardF::open_listed_card(std::int64_t count, int slot) {
  const int room = ChatF::gUserRoomNo;
  if (gNewUser < 1 && is_loaded(count, slot) && gRaceRoomNo == room) return LoadingBoxF::GoScene("RaceCard");
  if (RaceNo{count, slot} == RaceF::next_race()) return ask_for_card({count, slot, room});
  ask_for_paid_card(count, slot, room);
}

void RaceCardF::forget_card() {
  gWholeCardRegion = gRaceCardRacNo = 0;
  gRaceCardCount = gRaceCardServerNo = 0;
  gRaceRoomNo = no_room;
}

void MainScrF::PrepareRaceCard(std::int64_t lRacCount, int lRacNo) {
  if (is_loaded(lRacCount, lRacNo)) return LoadingBoxF::GoScene("RaceCard");
  ask_for_paid_card(lRacCount, lRacNo, no_room);
}

void MainScrF::PrepareGoldChampRaceCard() {
  forget_card();
  NetProcessF::start_request("R17");
}
