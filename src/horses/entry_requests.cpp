// Entries for the selected horse: local (R01), international (R12, R13), for the horse king (R07, R08) and in a medal
// race (R15). With them the forecast (R11).
#include "core/log.h"
#include "core/number.h"
#include "horses/entry.h"
#include "horses/list_state.h"
#include "net/kit.h"
#include "net/notices.h"
#include "race/calendar/race_clock.h"
#include "rules/entry_check.h"
#include "rules/horse_store.h"
#include "state/card_replies.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/events.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/lessons.h"
#include "state/open.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "storage/race_records.h"
#include "storage/save_data.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/hooks/records.h"

using namespace HorseListF;
using namespace PubF;
using namespace RaceF;
using JockeyF::gJOCName;
using MainScrF::selected_horse;

namespace {

std::int64_t horse_id() { return gHORID[selected_horse()]; }

void note_entry(Column<int>& counts, Column<int>& slots, Column<int>& jockeys) {
  counts[selected_horse()] = static_cast<int>(gSelectRacCount);
  slots[selected_horse()] = gSelectRacNo;
  jockeys[selected_horse()] = gSelectJockeyID;
}

void announce(TxtF::Key success) {
  open_dialog = Dialog::none;
  show_message(success, gHORName[selected_horse()], gJOCName[gSelectJockeyID]);
}

void end_lesson() {
  gNewUser = Lesson::has_entered;
  gCloseHorseList = true;
}

// ---- What refusals do

// The horse's whole record follows the number, so that the list judges as the server does from now on.
void take_record(Reply& r) { NetProcessF::ChangeHorseInfo(r, selected_horse()); }

Refusal::Action after_record(void (*tell)(Reply&)) {
  return [tell](Reply& r) {
    take_record(r);
    tell(r);
  };
}

// The rules of rules/entry_check.h, by the refusal's number.
void tell_rule(Reply& r) {
  const Verdict verdict{.result = Verdict::refused,
                        .rule = r.num(0),
                        .horse = selected_horse(),
                        .distance = gRaceDistance[gUserRegion][gSelectRacNo]};
  show_text(verdict.message());
}

void tell_entry(TxtF::Key key, int row) { show_message(key, gHORName[row], gJOCName[gHORRegisterJOC_ID[row]]); }

void take_coupons(Reply& r) { read_into(r, gUserJockeyCoupon); }

Refusal::Action short_of_action_points(int needed) {
  return [needed](Reply& r) {
    read_into(r, gActionCount, gActionRacNo);
    tell_missing_action_points(needed);
  };
}

// One that the table does not know leaves the player with the jockeys.
void explain_and_close(Reply& r, std::initializer_list<Refusal> rows) {
  if (explain(r, rows)) open_dialog = Dialog::none;
}

}  // namespace

// ---- Local races

void NetProcessF::RaceRegister(Body& b) {
  b.version().filler().language().device().account().transaction();
  b.add(horse_id(), gSelectRacCount, gSelectRacNo, gSelectJockeyID, ChatF::gUserRoomNo, gSelectRoomLocal, 1);
}

void NetProcessF::Result_RaceRegister(Reply& r) {
  const int row = selected_horse();
  read_into(r, gCredits, gUserJockeyCoupon, gActionCount, gActionRacNo);
  read_into(r, gHORChangeName[row], gHORAddSkill[row], gHORAge2Count[row], gHORAge3Count[row], gHORAge4Count[row]);
  read_deeds(r);
  note_entry(gHORRegisterRaceCount, gHORRegisterRaceNo, gHORRegisterJOC_ID);
  if (gSelectRoomLocal == 1 && gRaceClass[gUserRegion][gSelectRacNo] == RaceClass::g1) {
    SaveDataF::save_region_race(gUserRegion, gSelectRacCount, gSelectRacNo);
    SaveDataF::gNeedSaveData = true;
  }
  find_nearest_entry();
  log_line("PubF.gNewUser=" + CStr(gNewUser));
  if (gNewUser != Lesson::choose_jockey) return announce("Register_Success");
  end_lesson();
  announce("Register_Success_New");
}

void NetProcessF::Refused_RaceRegister(Reply& r) {
  explain_and_close(r, {{from_to(1, 2), after_record(tell_rule)},
                        {3, [] { tell_entry("Register_Message3", CheckUserRegister(gSelectRacCount, gSelectRacNo)); }},
                        {4, after_record([](Reply&) { tell_entry("Register_Message4", selected_horse()); })},
                        {from_to(7, 21), after_record(tell_rule)},
                        {25, after_record(tell_rule)},
                        {from_to(27, 30), after_record(tell_rule)},
                        {41, "Register_RaceNotReady"},
                        {42, short_of_credits},
                        {43, "User_NoJockeyCoupon", take_coupons},
                        {44, short_of_action_points(gRaceActionPoint[gUserRegion][gSelectRacNo])},
                        {from_to(5, 26), tell_rule},
                        {any_other, "Sys_Refused"}});  // here the jockeys close whatever the number is
  if (gNewUser != Lesson::choose_jockey) return;
  gNewUser = Lesson::choose_race;
  // By an entry whose reply was lost: no race would offer him a button.
  if (gHORRegisterRaceNo[selected_horse()] != 0) end_lesson();
}

// ---- International races

void NetProcessF::RaceIntRegister(Body& b) {
  log_line("HorseListF.gSelectRacCount=" + CStr(gSelectRacCount));
  log_line("HorseListF.gSelectRacNo=" + CStr(gSelectRacNo));
  b.head().account().transaction();
  b.add(horse_id(), gSelectRacCount, gSelectRacNo, gSelectJockeyID, ChatF::gUserRoomNo, gINTRegisterCoin);
}

void NetProcessF::Result_RaceIntRegister(Reply& r) {
  read_into(r, gCoin, gUserJockeyCoupon, gHORChangeName[selected_horse()]);
  read_deeds(r);
  note_entry(gHORRegisterIntRaceCount, gHORRegisterIntRaceNo, gHORRegisterIntJOC_ID);
  RecordF::forget_rankings();
  announce("RegisterInt_Success");
}

void NetProcessF::Refused_RaceIntRegister(Reply& r) {
  const auto tell_jockey = [](Reply&) {
    show_message("RegisterInt_Message1", gJOCName[gHORRegisterIntJOC_ID[selected_horse()]]);
  };
  const auto tell_rival = [](Reply& reply) {
    const std::string horse = read_name(reply);
    show_message("RegisterInt_Message3", horse, gJOCName[reply.num()]);
  };
  const auto tell_rating = [](Reply&) { show_message("RegisterInt_Message9", gHORPoint[selected_horse()]); };
  explain_and_close(r, {{1, after_record(tell_jockey)},
                        {2, "RegisterInt_Message2", take_record},
                        {3, tell_rival},
                        {4, tell_jockey},
                        {5, "RegisterInt_Message5"},
                        {7, after_record(tell_rule)},
                        {9, after_record(tell_rating)},
                        {from_to(10, 21), after_record(tell_rule)},
                        {25, after_record(tell_rule)},
                        {from_to(6, 30), tell_rule},
                        {41, "RegisterInt_RaceNotReady"},
                        {42, MsgBoxF::NoCoin},
                        {43, "User_NoJockeyCoupon", take_coupons},
                        {44, "RegisterInt_CoinUpdate"}});
}

void NetProcessF::RaceIntUnRegister(Body& b) {
  b.head().account().transaction().add(horse_id(), gSelectRacCount, gSelectRacNo);
}

void NetProcessF::Result_RaceIntUnRegister(Reply&) {
  const int row = selected_horse();
  gHORRegisterIntRaceCount[row] = gHORRegisterIntRaceNo[row] = gHORRegisterIntJOC_ID[row] = 0;
  RecordF::forget_rankings();
  show_message("UnRegisterInt_Success");
}

void NetProcessF::Refused_RaceIntUnRegister(Reply& r) {
  explain(r, {{1, "UnRegisterInt_Error1", take_record}, {2, "UnRegisterInt_Error2"}});
}

// ---- The horse king

void NetProcessF::RaceHorseKingRegister(Body& b) {
  b.head().user().filler().password().login().transaction().add(horse_id(), gHorseKingRegisterCoin);
}

void NetProcessF::Result_RaceHorseKingRegister(Reply& r) {
  read_into(r, gCoin, gURG_NoofHorseKing, gHorseKingRegisterCoin);
  gHORKingHorseList[selected_horse()] = "R";
  show_message("HorseKing_RegisterSuccess", gHORName[selected_horse()]);
}

void NetProcessF::Refused_RaceHorseKingRegister(Reply& r) {
  const auto take_results = [&] { read_into(r, gHORKingHorseList[selected_horse()]); };
  explain(r, {{1, "HorseKing_RegisterAlready", take_results},
              {2, short_of_coin},
              {3, "HorseKing_RegisterCoinUpdate", [&] { read_into(r, gURG_NoofHorseKing, gHorseKingRegisterCoin); }}});
}

// No screen offers to withdraw.
void NetProcessF::RaceHorseKingUnRegister(Body& b) { b.head().account().transaction().add(horse_id()); }
void NetProcessF::Result_RaceHorseKingUnRegister(Reply&) { gHORKingHorseList[selected_horse()].clear(); }

// ---- Medal races

void NetProcessF::GoldChampRaceRegister(Body& b) {
  b.head().account().transaction().add(horse_id(), gSelectFCR_No, gSelectJockeyID, ChatF::gUserRoomNo);
}

void NetProcessF::Result_GoldChampRaceRegister(Reply& r) {
  const int row = selected_horse();
  read_into(r, gCoin, gGold, gUserJockeyCoupon, gActionCount, gActionRacNo);
  read_into(r, gHORChangeName[row], gFCR_NoofRegister[gSelectFCR_ArrNo]);
  gHORRegisterFCR_No[row] = gSelectFCR_No;
  gHORRegisterFCRJOC_ID[row] = gSelectJockeyID;
  announce("Register_Success");
}

void NetProcessF::Refused_GoldChampRaceRegister(Reply& r) {
  log_line("lErrNo=" + CStr(r.num(0)));
  const int race = gSelectFCR_ArrNo;
  const auto tell_limit = [&] {
    read_into(r, gFCR_MaxRegisterUser);
    show_message("GoldChamp_Error8", gFCR_MaxRegisterUser);
  };
  explain_and_close(r, {{1, "GoldChamp_Error1"},
                        {2, "GoldChamp_Error2", [&] { read_into(r, gFCR_NoofRegister[race]); }},
                        {3, "GoldChamp_Error3", [&] { read_into(r, gFCR_Status[race]); }},
                        {4, "GoldChamp_Error4", take_record},
                        {5, "GoldChamp_Error5", take_record},
                        {6, "Register_Message7", take_record},
                        {7, "GoldChamp_Error6", take_record},
                        {8, "GoldChamp_Error7", take_record},
                        {9, "Register_Message25", take_record},
                        {10, tell_limit},
                        {43, "User_NoJockeyCoupon", take_coupons},
                        {44, short_of_action_points(gFCR_RegisterActionPoint[race])}});
  SortGoldChampList(race);
}

// ---- The forecast

void NetProcessF::RaceShowWeather(Body& b) { b.head().account().add(gSelectRacCount, gSelectRacNo).transaction(); }

void NetProcessF::Result_RaceShowWeather(Reply& r) {
  read_into(r, gCoin, gURG_ShowWeatherCount);
  log_line("PubF.gURG_ShowWeatherCount=" + CStr(gURG_ShowWeatherCount));
}
