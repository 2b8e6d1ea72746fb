// What a finished race has brought: a horse (R04), a horse in a medal race (R16), the player's bets (E02). On the home
// screen a reply opens its dialog.
#include <algorithm>
#include <utility>

#include "core/log.h"
#include "core/number.h"
#include "net/kit.h"
#include "net/notices.h"
#include "panels/result_panels.h"
#include "panels/results.h"
#include "race/calendar/race_clock.h"
#include "rules/bets.h"
#include "rules/championships.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/jockeys.h"
#include "state/card_replies.h"
#include "state/career.h"
#include "state/events.h"
#include "state/groups.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_card.h"
#include "state/race_run.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "storage/asked_results.h"
#include "storage/bets.h"
#include "storage/race_records.h"
#include "storage/save_data.h"
#include "ui/base/hooks/horses.h"
#include "ui/base/hooks/records.h"
#include "ui/base/loading.h"

using namespace PubF;
using namespace MainScrF;
using namespace NetProcessF;
using HorseListF::gSelectFCR_No;

namespace {

using ThreeFinishers = std::array<Finisher, 3>;

bool& was_asked_before = of_login;  // the result that is asked for now

AskedResult his_race() { return {gHORID[selected_horse()], gResult_Count, gResult_RacNo}; }
AskedResult his_medal_race() { return {gHORID[selected_horse()], 0, gSelectFCR_No}; }

bool is_at_home() { return LoadingBoxF::in_scene("MainScr"); }

// A result does not tell all that the race has changed: the horse's gallop times, or where its trainer stands now.
void show_horse_result(int dialog) {
  gHorseInfoConnected = false;
  RecordF::forget_rankings();
  RaceResultF::gGetHorseResultData = gResult_Answered = true;
  gHaveUpdateStableHorse = true;
  if (is_at_home()) gMainScreen = dialog;
}

// The server has no result yet. Home announces the same race again, but not at once.
constexpr float pause_until_settled = 60'000;  // ms
void wait_for_race() { gCheckResultInterval = pause_until_settled; }
void wait_for_payout() { gCheckBetInterval = pause_until_settled; }

// One that no row has is no answer, and needs no words: home announces the race again.
void explain_refusal(Reply& r, std::initializer_list<Refusal> rows) {
  gResult_Answered = find_refusal(rows, r.num(0)) != nullptr;
  if (gResult_Answered) explain(r, rows);
}

// The numbers that choose a picture or a row are read first, so that a damaged reply changes nothing.
int number_at(Reply& r, int field, int least, int most) {
  r.go_to(field);
  return read_within(r, least, most);
}

ThreeFinishers read_first_three(Reply& r) {
  ThreeFinishers three;
  for (Finisher& one : three) one.number = read_within(r, 0, RunV::gMaxRacingHorse);
  for (Finisher& one : three) one.jockey = r.num();
  for (Finisher& one : three) one.horse = read_name(r);
  for (Finisher& one : three) one.owner = read_name(r);
  return three;
}

// ---- A horse

const FieldTable growth_fields{gHORAge,      gHORAgeCount, gHORPoint,      gHORWeight, gHORMaxSpeed,
                               gHORMinSpeed, gHORTopSpeed, gHORAllowTrain, gHORDrink,  gHORRunningMethod,
                               gHORRMPos,    gHORSpeedPer, gHORPower,      gHORFit};
const FieldTable equipment_fields{gHORItemALevel, gHORItemBLevel, gHORItemCLevel, gHORItemDLevel};
const FieldTable career_fields{gHORNoofRace,    gHORINT,           gHORG1,         gHORG2,
                               gHORG3,          gHORFirst,         gHORSecond,     gHORThird,
                               gHORFourth,      gHORLost,          gHORWinAmount,  gHORResultList,
                               gHORSpecialList, gHORKingHorseList, gHORJockeyTime, gHORJockeyTimeAdd,
                               gHORFireTime,    gHORCurRaceCount,  gHORCurRecord,  gHORCurPoint};
const FieldTable medal_career_fields{gHORAge,  gHORAgeCount, gHORFCINT,    gHORFCG1,    gHORFCG2,
                                     gHORFCG3, gHORFCFirst,  gHORFCSecond, gHORFCThird, gHORFCLost};

// What his whole career has gained, his record in the region gains too.
void read_career(Reply& r) {
  struct Figure {
    std::int64_t &in_all, &in_region;
  };
  const Figure figures[] = {{gUserNoofRace, gURG_NoofRace},
                            {gUserINT, gURG_INT},
                            {gUserG1, gURG_G1},
                            {gUserG2, gURG_G2},
                            {gUserG3, gURG_G3},
                            {gUserFirst, gURG_First},
                            {gUserSecond, gURG_Second},
                            {gUserThird, gURG_Third},
                            {gUserFourth, gURG_Fourth},
                            {gUserLost, gURG_Lost}};
  for (const auto& [in_all, in_region] : figures) {
    const std::int64_t before = std::exchange(in_all, r.whole());
    in_region = to_int<std::int64_t>(double(in_region) + double(in_all) - double(before));
  }
}

void read_player(Reply& r) {
  read_into(r, gCoin, gCredits, gGold, gResult_AddSpecialPoint, gSpecialPoint, gActionCount, gActionRacNo, gGirlPoint);
  read_into(r, gURG_NewHorse, gURG_RaceCount, gURG_CurRecord, gURG_CurPoint);
  read_career(r);
  read_into(r, gURG_SpecialList, gURG_FullWin, gURG_NoofFullWin, gURG_NoofTopTrainer, gURG_NoofTopHorse);
  read_into(r, gUserRegionTopTrainer, gUserRegionTopHorse, gUserWorldTopTrainer, gUserWorldTopHorse);
  read_into(r, gUserFullWin, gUserNoofFullWin, unused);
}

// Of 32 bits, so that no sum of them overflows
Prizes read_prizes(Reply& r) {
  Prizes p;
  for (std::int64_t* amount :
       {&p.win.credits, &p.win.coin, &p.series.credits, &p.series.coin, &p.jockey_fee.credits, &p.group_fee.credits,
        &p.group_fee.coin, &p.group_bonus.credits, &p.group_bonus.coin, &p.group_bonus.gold})
    *amount = std::max(r.num(), 0);
  return p;
}

// Gives back how many players had entered the race.
int read_horse(Reply& r, int row) {
  growth_fields.read(r, row);
  for (int skill = 1; skill <= 12; ++skill) skill_levels(skill)[row] = r.num();
  gSumSkillPoint(row);
  equipment_fields.read(r, row);
  const int players = r.num();
  career_fields.read(r, row);
  gHORTrainList[row].clear();
  return players;
}

void clear_entry(int row) {
  const auto is_the_race = [](int count, int slot) { return count == gResult_Count && slot == gResult_RacNo; };
  if (is_the_race(gHORRegisterIntRaceCount[row], gHORRegisterIntRaceNo[row]))
    gHORRegisterIntRaceCount[row] = gHORRegisterIntRaceNo[row] = gHORRegisterIntJOC_ID[row] = 0;
  if (is_the_race(gHORRegisterRaceCount[row], gHORRegisterRaceNo[row]))
    gHORRegisterRaceCount[row] = gHORRegisterRaceNo[row] = 0;
  RaceF::find_nearest_entry();
}

void keep_result(int row, int players) {
  const Record result = Record().add(gResult_RunNo).add(gHORID[row]).encoded(gHORName[row]).add(players);
  SaveDataF::SaveRaceResult(gUserRegion, gResult_Count, gResult_RacNo, result.text());
  SaveDataF::gNeedSaveData = true;
  SaveDataF::getCurRaceResult(gUserRegion, gResult_Count);
}

// What has come since it was first asked for may count the race already, and its result has just been added to that.
void forget_what_counts_it() {
  gURG_Fresh = false;
  JockeyF::ClearUserJockeyList();
}

void horse_did_not_run(Reply& r) {
  gResult_RacNo > 60 ? show_message("RacingINTResult_HorseCancel") : show_message("RacingResult_HorseCancel");
  read_into(r, gCoin, gCredits, gActionCount, gActionRacNo, gUserJockeyCoupon, gUSR_Champ_GRP_ID, gUSR_ChampG1_GRP_ID);
  clear_entry(selected_horse());
}

void clear_medal_entry(int row) {
  if (gHORRegisterFCR_No[row] != gSelectFCR_No) return;
  gHORRegisterFCR_No[row] = 0;
  gHORRegisterFCRJOC_ID[row] = 0;
}

// The list of medal races may never have been fetched.
void medal_race_goes_on(Reply& r) {
  wait_for_race();
  const int row = RaceF::gFCR_No.row_of(gSelectFCR_No);
  if (row == 0) return;
  RaceF::gFCR_Status[row] = r.num();
  HorseListF::SortGoldChampList(row);
}

void medal_race_is_off() {
  const int row = selected_horse();
  show_message("GoldChamp_Cancel", gHORName[row], gSelectFCR_No);
  clear_medal_entry(row);
}

void begin_to_ask(const AskedResult& result) {
  was_asked_before = SaveDataF::note_asked(result);
  gResult_RunNo = 0;
  gResult_FirstThree = {};
}

// ---- Bets

// They are sent in the order of the pools, which is not the one on the screen.
void read_by_pool(Reply& r, auto Payout::*part) {
  for (const Pool pool : all_pools)
    for (std::size_t line = 0; line < gBetPayouts.size(); ++line)
      if (winning_lines[line].pool == pool) read_into(r, gBetPayouts[line].*part);
}

float dividend_of(Pool pool) {
  const auto line = std::ranges::find(winning_lines, pool, &WinningLine::pool) - winning_lines;
  return gBetPayouts[std::size_t(line)].dividend;
}

void read_payouts(Reply& r) {
  read_by_pool(r, &Payout::dividend);
  read_by_pool(r, &Payout::stake);
  gBetTPay = dividend_of(Pool::tierce);
  gBetSTPay = dividend_of(Pool::trio);
}

void mark_paid() {
  SaveDataF::UpdateBettingPaid(gUserRegion, gResult_Count, gResult_RacNo, static_cast<int>(gResult_ServerNo));
  RecordF::forget_rankings();  // the betting contests count it from now on
}

// By the card of the race, whose results he sees
bool results_show_a_win() {
  const auto& order = RunV::gRacRunAIWinner;
  return !is_at_home() && RaceResultF::total_of(RaceResultF::payouts_on_card({order[1], order[2], order[3]})) > 0;
}

void doubt_payout() { SaveDataF::payout_in_doubt |= is_at_home() || results_show_a_win(); }

void show_bet_result() {
  if (std::ranges::count(gResult_FirstThree, 0, &Finisher::number) == 0) {
    gMainScreen = HomeDialog::bet_result;
    return;
  }
  take_bet_totals();
  const bool had_stakes = std::ranges::any_of(gBetPayouts, [](const Payout& line) { return line.stake > 0; });
  had_stakes ? show_message("Bet_Already") : show_message("Bet_NotWinPay");
}

}  // namespace

void NetProcessF::RaceHorseResult(Body& b) {
  begin_to_ask(his_race());
  b.filler().head().account().transaction().add(gHORID[selected_horse()], gResult_Count, gResult_RacNo);
}

void NetProcessF::Result_RaceHorseResult(Reply& r) {
  enum { player = 0, own_place = 34, prizes = 35, horse = 46, first_three = 97, jockey = 109 };  // where they begin
  const int row = selected_horse(), place = number_at(r, own_place, 1, RunV::gMaxRacingHorse);
  r.go_to(first_three);
  gResult_FirstThree = read_first_three(r);
  gResult_RunNo = place;
  gOld_HOR = note_down(row);
  r.go_to(player);
  read_player(r);
  r.go_to(prizes);
  gResult_Prizes = read_prizes(r);
  if (gGRPID != 0) UserGroupF::gGroup_Fresh = false;  // its funds, its record and perhaps its level have grown
  r.go_to(horse);
  const int players = read_horse(r, row);
  r.go_to(jockey);
  const int his_number = r.num(), friendship = r.num();
  JockeyF::UpdateUserJockeyList(his_number, friendship, place, gResult_RacNo);
  read_deeds(r);
  FillAllRanking(r);
  clear_entry(row);
  keep_result(row, players);
  if (was_asked_before) forget_what_counts_it();
  SaveDataF::forget_asked(his_race());
  show_horse_result(HomeDialog::race_result);
}

void NetProcessF::Refused_RaceHorseResult(Reply& r) {
  SaveDataF::forget_asked(his_race());
  explain_refusal(r, {{from_to(1, 2), "RacingResult_RaceNoResult", wait_for_race}, {3, horse_did_not_run}});
}

void NetProcessF::GoldChampRaceResult(Body& b) {
  begin_to_ask(his_medal_race());
  b.filler().head().account().transaction().add(gHORID[selected_horse()], gSelectFCR_No);
}

void NetProcessF::Result_GoldChampRaceResult(Reply& r) {
  const int row = selected_horse();
  read_into(r, within(gResult_Region, 1, RaceF::gNoofRegion), within(gResult_RacNo, 1, RaceF::gNoofRaceList),
            within(gResult_RunNo, 1, RunV::gMaxRacingHorse));
  gResult_Prizes = {};
  Money& won = gResult_Prizes.win;
  read_into(r, won.coin, gCoin, won.gold, gGold, won.credits, gCredits);
  gResult_FirstThree = read_first_three(r);
  medal_career_fields.read(r, row);
  read_into(r, gUserFCINT, gUserFCG1, gUserFCG2, gUserFCG3, gUserFCFirst, gUserFCSecond, gUserFCThird, gUserFCLost);
  read_new_gifts(r);
  FillAllRanking(r);
  clear_medal_entry(row);
  SaveDataF::forget_asked(his_medal_race());
  show_horse_result(HomeDialog::medal_result);
}

void NetProcessF::Refused_GoldChampRaceResult(Reply& r) {
  SaveDataF::forget_asked(his_medal_race());
  explain_refusal(r, {{1, "GoldChamp_NoStart", medal_race_goes_on}, {2, medal_race_is_off}});
}

void NetProcessF::BetResult(Body& b) {
  gResult_FirstThree = {};
  log_line("MainScrF.gResult_ServerNo=" + CStr(gResult_ServerNo));
  b.filler().head().account().transaction().add(gResult_Count, gResult_RacNo, gResult_ServerNo);
}

void NetProcessF::Result_BetResult(Reply& r) {
  doubt_payout();  // until all is read: a damaged reply ends on the way
  read_into(r, gBetCoin, gBetCredits, gSpecialPoint, gBetAddSpecialPoint, gBetItemList);
  read_payouts(r);
  gResult_FirstThree = read_first_three(r);
  read_deeds(r);
  FillAllRanking(r);
  mark_paid();
  SaveDataF::payout_in_doubt = false;
  RaceResultF::gGetBetResultData = gResult_Answered = true;
  if (is_at_home()) show_bet_result();
}

// The results screen says nothing of refusals and failures: what stays unpaid is announced at home.
void NetProcessF::Refused_BetResult(Reply& r) {
  enum { not_yet = 1, not_confirmed, paid_before, race_cancelled, nothing_won };
  const int reason = r.num(0);
  const bool is_over = reason >= paid_before && reason <= nothing_won,
             tells_purse = reason == paid_before || reason == race_cancelled;
  if (reason == not_yet || reason == not_confirmed) wait_for_payout();
  // Of a bet that was only noted he has been told nothing, and need not be.
  const bool is_awaited = SaveDataF::has_stakes(gUserRegion, gResult_Count, gResult_RacNo);
  r.go_to(1);
  if (tells_purse) {
    read_into(r, gCoin, gCredits);
    SaveDataF::payout_in_doubt = false;
  }
  if (reason == paid_before) read_into(r, gSpecialPoint);
  if (reason == nothing_won && results_show_a_win())  // it was never staked: the phone has only taken it for accepted
    RaceCardF::BetConfirmProcess({}, RaceCardF::TemporaryStakes::refused);
  else if (is_over)
    mark_paid();
  gResult_Answered = is_over;
  if (!is_at_home() || (!is_awaited && !tells_purse)) return;
  r.go_to(0);
  explain_refusal(r, {{from_to(not_yet, not_confirmed), "Bet_PayNotConfirm"},
                      {paid_before, "Bet_Already"},
                      {race_cancelled, "Bet_RaceCacnel"},
                      {nothing_won, "Bet_NotWinPay"}});
}

void NetProcessF::Failed_BetResult(Reply& r) {
  doubt_payout();
  if (is_at_home()) tell_standard_error(r.status, r.payload);
}
