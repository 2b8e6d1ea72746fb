// The card of a race of the table, in pages (R02), and that of a medal race (R17).
#include "core/log.h"
#include "core/random.h"
#include "net/kit.h"
#include "net/notices.h"
#include "panels/open_card.h"
#include "panels/runner_looks.h"
#include "race/calendar/open_race.h"
#include "race/calendar/race_clock.h"
#include "race/card/race_start.h"
#include "race/card/runner_records.h"
#include "rules/card_odds.h"
#include "state/build.h"
#include "state/card_replies.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "storage/race_records.h"
#include "storage/save_data.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/loading.h"

using namespace PubF;
using namespace RaceCardF;
using namespace RaceF;
using RunV::gMaxRacingHorse, RunV::gNoofRacingHorse;

namespace {

void begin_card() {
  gWholeCardRegion = 0;
  gSelectRaceHorseNo = 0;  // the screen chooses one
  ClearRacingData();
  gRndSeed = gRndServerSeed = gRndClickSeed = "";
}

void show_card(int type) {
  gRaceCardRaceType = type;
  forget_runner_looks();
  LoadingBoxF::GoScene("RaceCard");
}

void read_header(Reply& r) {
  begin_card();
  gRaceCardCount = gAskedCard.count;
  gRaceCardRacNo = gAskedCard.slot;
  gRaceRoomNo = gAskedCard.room;
  read_into(r, within(gNoofRacingHorse, 1, gMaxRacingHorse), gRaceWeather, gRaceTierceOpen, gRaceTierceJackpot,
            gBetRndSeed, gRndServerSeed);
  getCurRaceInfo();
  if (is_next_race()) gRaceCurWeather = gRaceWeather;
  log_line("RaceF.gRaceWeather=" + CStr(gRaceWeather));
}

void go_on_with_tutorial() {
  if (gNewUser == Lesson::before_card) gNewUser = Lesson::card_seen;
  if (gNewUser == Lesson::before_replay) gNewUser = Lesson::replay_seen;
  log_line("PubF.gNewUser=" + CStr(gNewUser));
}

void complete_card() {
  if (gRaceCardServerNo != gAskedCard.server_number) {
    SaveDataF::SaveRaceServerNo(gUserRegion, gRaceCardCount, gRaceCardRacNo, static_cast<int>(gRaceCardServerNo));
    SaveDataF::gNeedSaveData = true;
  }
  const int own = own_runner();
  gJockeyGuideOpen = own != 0 && gRAC_Result[own] == 0;
  CalBetPay();
  gWholeCardRegion = gUserRegion;
  show_card(CardType::regular);
}

// The card of a race that has started costs an action point, and the request may be on its way for a while. The next
// card is there half a minute before the race in front of it starts.
RaceNo race_still_to_come() {
  getCurRaceInfo();
  const bool is_about_to_start = gRaceStartTimeCur < getCurDateTime() + std::chrono::seconds{28};
  return is_about_to_start ? RaceNo{gRAINextCount, static_cast<int>(gRAINextRacNo)} : next_race();
}

void ask_for_badges(Body& b) {
  constexpr int no_number = 0, no_room = -1, first_page = 0, one_runner = 1;
  const auto [count, slot] = race_still_to_come();
  b.head().user().filler().password().add(count, slot, no_number, no_room);
  b.login().transaction().add(first_page, first_page, one_runner);
}

void offer_action_points(Reply& r) {
  read_into(r, gActionCount, gActionRacNo);
  MainScrF::Start_RecoverAP();
}

}  // namespace

void NetProcessF::RaceCardDetail(Body& b) {
  if (gCardIsForBadges) return ask_for_badges(b);
  const auto& [count, slot, room, kept_number] = gAskedCard;
  const bool is_first = gRaceCardLastNo == 0;
  log_line("RaceCardF.gRaceRoomNo=" + CStr(room));
  b.head().user().filler().password().add(count, slot, is_first ? kept_number : gRaceCardServerNo, room);
  b.login().transaction().add(gRaceCardLastNo, gRaceCardSelectBak, gUserTCPRecLen);
}

void NetProcessF::Result_RaceCardDetail(Reply& r) {
  constexpr int header_fields = 6, place_of_badges = 11;
  if (std::exchange(gCardIsForBadges, false)) {
    r.go_to(place_of_badges);
    return read_badge_counts(r);
  }
  if (gRaceCardLastNo == 0) read_header(r);
  r.go_to(header_fields);
  read_into(r, gRaceCardServerNo, gRaceCardLastNo, gRaceCardSelectBak, gActionCount, gActionRacNo);
  read_badge_counts(r);
  read_into(r, MainScrF::gBetTPay, MainScrF::gBetSTPay, unused);
  go_on_with_tutorial();
  const int rows = r.count(gNoofRacingHorse);
  read_card_runners(r, rows);
  log_line("Result_RaceCardDetail ok");
  if (rows > 0 && ask_next_page(gRaceCardLastNo)) return;
  complete_card();
}

void NetProcessF::Refused_RaceCardDetail(Reply& r) {
  forget_card();
  explain(r,
          {{1, "RaceCard_RaceCancel"}, {2, "RaceCard_NotReady"}, {3, offer_action_points}, {4, "RaceCard_2DayReplay"}});
}

void NetProcessF::GoldChampRaceCardDetail(Body& b) {
  b.head().user().password().add(HorseListF::gSelectFCR_No).login().transaction();
}

void NetProcessF::Result_GoldChampRaceCardDetail(Reply& r) {
  begin_card();
  read_into(r, within(gRaceFCR_Region, 1, gNoofRegion), within(gRaceCardRacNo, 1, gNoofRaceList), gRaceWeather,
            gRndServerSeed, within(gNoofRacingHorse, 1, gMaxRacingHorse));
  log_line("lCount=" + CStr(gNoofRacingHorse));
  read_medal_runners(r, gNoofRacingHorse);
  log_line("Result_GoldChampRaceCardDetail ok");
  HorseListF::gCloseHorseList = true;
  show_card(CardType::medal);
}

void NetProcessF::Refused_GoldChampRaceCardDetail(Reply& r) {
  forget_card();
  const auto number = HorseListF::gSelectFCR_No;  // the languages look for it in different fields
  explain(r, {{1, [=] { show_message("GoldChamp_RaceCancel", number, number); }}, {2, "GoldChamp_NoStart"}});
}
