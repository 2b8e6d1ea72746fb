#include "horses/entry.h"

#include <algorithm>
#include <string_view>

#include "core/log.h"
#include "core/number.h"
#include "horses/list_state.h"
#include "net/kit.h"
#include "rules/entry_check.h"
#include "rules/horse_store.h"
#include "rules/player.h"
#include "services/video.h"
#include "state/card_replies.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/lessons.h"
#include "state/prices.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "state/views.h"
#include "state/wallet.h"
#include "ui/base/hooks/races.h"
#include "ui/base/hooks/services.h"
#include "ui/base/hooks/shop.h"
#include "ui/dialogs/ask.h"

using namespace PubF;
using namespace RaceF;
using MainScrF::selected_horse;
using NetProcessF::start_request;

namespace HorseListF {
namespace {

void choose(RaceNo race) {
  gSelectRacCount = race.count;
  gSelectRacNo = race.slot;
}

// A warning is the player's to overrule.
void follow(const Verdict& verdict, void (*go_on)()) {
  if (verdict.result == Verdict::warned) return ask(verdict.message(), BoxMode::confirm, {.confirmed = go_on});
  if (verdict.result == Verdict::refused || verdict.result == Verdict::closed) return show_text(verdict.message());
  go_on();
}

void go_on_to_local_race() {
  if (gRaceClass[gUserRegion][gSelectRacNo] == RaceClass::g1 && gRaceLocal[gUserRegion][gSelectRacNo] == 0)
    open_dialog = Dialog::room_choice;
  else
    PrepareUserJockeyList();
}

void go_on_to_international_race() {
  gINTRegisterCoin = CalRegisterINTCoin();
  PrepareUserJockeyList();
}

// The phone may have slept over the end of the season that he was asked about.
void PrepareShowWeather() {
  if (gSelectRacCount < gRAICount) return show_message("GoldChamp_Error3");
  gCoin < forecast_coin ? MsgBoxF::NoCoin() : start_request("R11");
}

void PrepareJockeyAdd(std::int64_t horse, bool for_a_video) {
  if (!for_a_video && gCoin < scouting_coin) return MsgBoxF::NoCoin();
  scouting_horse = horse;
  gAddJockeyUseAdv = for_a_video;
  start_request("J02");
}

}  // namespace

void choose_local_race(RaceNo race) {
  choose(race);
  gRegisterType = EntryKind::local;
  const Verdict verdict = getRegisterMsg(race.count, race.slot);
  if (gNewUser == Lesson::choose_race && verdict.result == Verdict::recommended)
    FlurryF::Flurry_logEvent("New009-Race Register");
  follow(verdict, go_on_to_local_race);
}

void choose_international_race(RaceNo race) {
  choose(race);
  gRegisterType = EntryKind::international;
  const Verdict verdict = getINTRegisterMsg(race.count, race.slot);
  if (verdict.result == Verdict::entered && gRAIRacNo <= last_regional_slot)
    return ask(TxtF::getMsg("UnRegisterInt_Confirm"), BoxMode::confirm, {.confirmed = [] { start_request("R13"); }});
  follow(verdict, go_on_to_international_race);
}

void choose_medal_race(int row) {
  const bool has_card = gFCR_Status[row] == MedalRace::closed;
  const int race_class = gRaceClass[gFCR_Region[row]][gFCR_RAC_No[row]];
  if (!has_card && !fits_medal_race(selected_horse(), race_class))
    return race_class == RaceClass::g1 ? show_message("GoldChamp_Error7") : show_message("GoldChamp_Error6");
  gSelectFCR_ArrNo = row;
  gSelectFCR_No = gFCR_No[row];
  if (has_card) return MainScrF::PrepareGoldChampRaceCard();
  log_line("gSelectFCR_No=" + CStr(gSelectFCR_No));
  gRegisterType = EntryKind::medal;
  PrepareUserJockeyList();
}

void offer_forecast(RaceNo race) {
  choose(race);
  ask(TxtF::getMsg("Race_Weather"), BoxMode::items, {.second = PrepareShowWeather},
      {{ItemType::cancel}, {ItemType::diamonds, forecast_coin}});
}

Price price_of_entry() {
  if (gRegisterType == EntryKind::international) return {.coin = gINTRegisterCoin};
  if (gRegisterType == EntryKind::local)
    return {.credits = gRaceRegisterCredits[gUserRegion][gSelectRacNo],
            .action_points = gRaceActionPoint[gUserRegion][gSelectRacNo]};
  return {.gold = gFCR_RegisterGold[gSelectFCR_ArrNo],
          .coin = gFCR_RegisterCoin[gSelectFCR_ArrNo],
          .action_points = gFCR_RegisterActionPoint[gSelectFCR_ArrNo]};
}

void PrepareUserJockeyList() {
  const Price price = price_of_entry();
  if (gCredits < price.credits) return MsgBoxF::NoCredits();
  if (gGold < price.gold) return MsgBoxF::NoGold();
  if (gCoin < price.coin) return MsgBoxF::NoCoin();
  if (price.action_points > 0 && getCurActionPoint() < price.action_points)
    return tell_missing_action_points(price.action_points);
  if (JockeyF::gUJO_getData) return open_jockey_choice();
  gRaceRegisterScreen = 1;  // so the reply knows who has asked
  start_request("J01");
}

void open_jockey_choice() {
  if (gNewUser == Lesson::choose_race) gNewUser = Lesson::race_chosen;
  ReadyShowSelectJockey();
  open_dialog = Dialog::jockey_choice;
}

std::vector<int> offered_jockeys() {
  std::vector<int> jockeys;
  const std::string_view offers = gHORJockeyTime[selected_horse()];
  for (std::size_t at = 0; at < offers.size(); at += 3) jockeys.push_back(to_int(Val(offers.substr(at, 3))));
  return jockeys;
}

void ReadyShowSelectJockey() { gRegisterJockeyID = offered_jockeys(); }

// Of a race's eight characters the fifth is the place, and the last three are the jockey.
int getJokceyMatchPer(int lJOCID) {
  const std::string_view races = gHORResultList[selected_horse()];
  int percent = 0;
  for (std::size_t at = 0; at + 8 <= races.size() && percent < 100; at += 8) {
    const char place = races[at + 4];
    if (Val(races.substr(at + 5, 3)) == lJOCID)
      percent += place == '1' ? 30 : place == '2' ? 15 : place == '3' ? 10 : 5;
  }
  return std::min(percent, 100);
}

void offer_scouting() {
  const std::int64_t horse = gHORID[selected_horse()];
  ask(TxtF::getMsg("JockeyAdd_Request"), BoxMode::items,
      {.first = [horse] { AdmobF::Admob_ShowRewardVideo([horse] { PrepareJockeyAdd(horse, true); }); },
       .second = [horse] { PrepareJockeyAdd(horse, false); }},
      {{ItemType::video}, {ItemType::diamonds, scouting_coin}});
}

bool can_hire(int jockey) {
  return gUserJockeyCoupon >= gJockeyUseCoupon * std::max(JockeyF::gJOCGrade[jockey] - 5, 0);
}

void PrepareRegister(int lJockeyID) {
  if (!can_hire(lJockeyID)) {
    show_message("User_NoJockeyCoupon");
    return BuyItemF::Start_BuyItem(0, 1);
  }
  gSelectJockeyID = lJockeyID;
  log_line("gSelectRacNo=" + CStr(gSelectRacNo));
  if (gRegisterType == EntryKind::medal) return start_request("R15");
  gSelectRacNo > last_regional_slot ? start_request("R12") : start_request("R01");
}

void tell_missing_action_points(int needed) { show_message("User_NoActionPoint", needed, getCurActionPoint()); }

}  // namespace HorseListF
