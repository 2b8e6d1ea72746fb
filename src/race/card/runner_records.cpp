#include "race/card/runner_records.h"

#include <string>

#include "core/log.h"
#include "net/fields.h"
#include "state/race_card.h"

namespace RaceF {
namespace {

using RunV::gMaxRacingHorse;

auto place() { return within(gRAC_Result, 0, gMaxRacingHorse); }
auto stall() { return within(gRAC_DrawNo, 0, gMaxRacingHorse); }
auto ability(auto& column) { return within(column, -100'000, 100'000); }  // the race adds and multiplies them

// clang-format off
const FieldTable silks_fields{
    gRAC_USR_BodyStyle, gRAC_USR_BodyColour0, gRAC_USR_BodyColour1, gRAC_USR_BodyColour2,
    gRAC_USR_SleeveStyle, gRAC_USR_SleeveColour0, gRAC_USR_SleeveColour1, gRAC_USR_SleeveColour2,
    gRAC_USR_CapStyle, gRAC_USR_CapColour0, gRAC_USR_CapColour1, gRAC_USR_CapColour2};

const FieldTable horse_fields{
    gRAC_HOR_Distance, gRAC_HOR_RunningMethod, gRAC_HOR_RMPos,
    gRAC_HOR_HR, gRAC_HOR_Hair, gRAC_HOR_HA, gRAC_HOR_HB, gRAC_HOR_HBColor, gRAC_HOR_HC, gRAC_HOR_HD,
    gRAC_HOR_HEColor1, gRAC_HOR_HEColor2, gRAC_HOR_HFColor1, gRAC_HOR_HFColor2, gRAC_HOR_HGColor1,
    decoded(gRAC_HOR_Father), decoded(gRAC_HOR_Mother)};

// The fields behind the post number, in runs
const FieldTable<> card_record[] = {
    {gRAC_HOR_ID, gRAC_USR_ID, gRAC_FBID, gRAC_JOC_ID, gRAC_BetPoint, stall(), gRAC_RoomNo, place(), gRAC_WinDistance,
     gRAC_HOR_Adj1, gRAC_HOR_Adj2, gRAC_HOR_Adj3, gRAC_HOR_Adj4, decoded(gRAC_USR_Name)},
    silks_fields,
    {gRAC_USR_INT, gRAC_USR_G1, gRAC_USR_First, gRAC_USR_NoofRace,
     gRAC_USR_NoofTopTrainer, gRAC_USR_NoofTopHorse, gRAC_USR_NoofChampG1, gRAC_USR_NoofWorldTrainer,
     decoded(gRAC_HOR_Name), gRAC_HOR_WT, gRAC_HOR_Point, gRAC_HOR_Age, gRAC_HOR_NoofRace, gRAC_HOR_Sex,
     gRAC_HOR_Weight, ability(gRAC_HOR_MaxSpeed), gRAC_HOR_MinSpeed, gRAC_HOR_Condition, gRAC_HOR_TopSpeed,
     ability(gRAC_HOR_Starting), ability(gRAC_HOR_Control), ability(gRAC_HOR_TurnRound)},
    horse_fields,
    {gRAC_HOR_NoofBornGen, gRAC_HOR_TrainList, gRAC_HOR_SkillList, gRAC_HOR_Fire,
     gRAC_HOR_TopHorse, gRAC_HOR_WorldTopHorse, gRAC_HOR_INT, gRAC_HOR_G1, gRAC_HOR_First,
     gRAC_HOR_ResultList, gRAC_HOR_CommentNo, gRAC_HOR_PredNo, gRAC_HOR_Region, gRAC_HOR_HHCNo,
     gRAC_GRP_ID, gRAC_GRP_Position, decoded(gRAC_GRP_Name), gRAC_GRP_Level,
     gRAC_GRP_NoofTopGroup, gRAC_GRP_INT, gRAC_GRP_G1,
     gRAC_USR_TopCup1, gRAC_USR_TopCup2, gRAC_USR_TopCup3, gRAC_USR_TopCup10, gRAC_USR_TopCup13,
     gRAC_GRP_TopCup5, gRAC_GRP_TopCup6, gRAC_GRP_TopCup12, gRAC_HOR_ChangeRunningMethod}};

const FieldTable<> medal_record[] = {
    {gRAC_HOR_ID, gRAC_USR_ID, gRAC_HOR_Region, gRAC_FBID, gRAC_JOC_ID, gRAC_BetPoint, stall(), gRAC_RoomNo, place(),
     gRAC_WinDistance, decoded(gRAC_USR_Name)},
    silks_fields,
    {gRAC_USR_INT, gRAC_USR_G1, gRAC_USR_First, decoded(gRAC_HOR_Name), gRAC_HOR_WT, gRAC_HOR_Point, gRAC_HOR_Age,
     gRAC_HOR_Sex, gRAC_HOR_Weight, ability(gRAC_HOR_MaxSpeed), gRAC_HOR_MinSpeed, gRAC_HOR_Condition,
     gRAC_HOR_TopSpeed},
    horse_fields,
    {gRAC_HOR_INT, gRAC_HOR_G1, gRAC_HOR_First}};

const FieldTable<> finish_record[] = {
    {place(), gRAC_WinDistance, ability(gRAC_HOR_MaxSpeed), gRAC_HOR_MinSpeed, gRAC_HOR_TopSpeed,
     gRAC_HOR_Adj1, gRAC_HOR_Adj2, gRAC_HOR_Adj3, gRAC_HOR_Adj4, gRAC_HOR_RunningMethod, gRAC_HOR_Fire}};
// clang-format on

void read_record(const auto& record, Fields& r, int runner) {
  for (const FieldTable<>& run : record) run.read(r, runner);
  gRAC_HOR_FireOn[runner] = gRAC_HOR_FireParticleStart[runner] = 0;
  gRAC_HOR_FireDistance[runner] = gRAC_HOR_FireStart[runner] = gRAC_HOR_FireParticleInterval[runner] = 0;
}

void read_rows(const auto& record, Reply& r, int rows) {
  for (int row = 1; row <= rows; ++row) {
    gRAC_No[row] = read_within(r, 1, RunV::gNoofRacingHorse);
    read_record(record, r, gRAC_No[row]);
  }
}

}  // namespace

// Behind its end every field of a record is 0 or "", so the longest record clears all that any of them has filled.
void ClearRacingData() {
  Fields nothing("");
  for (int runner = 1; runner <= gMaxRacingHorse; ++runner) {
    read_record(card_record, nothing, runner);
    gRAC_HOR_HHCNo[runner] = 1;
  }
  gRAC_BetWin.fill(0);
  RaceCardF::gJockeyGuideOpen = gRAC_HOR_HaveFireParticle = false;
}

void read_card_runners(Reply& r, int rows) {
  read_rows(card_record, r, rows);
  for (int row = 1; row <= rows; ++row) {
    const int runner = gRAC_No[row];
    log_line("gRAC_Result" + PubF::CStr(runner) + "=" + PubF::CStr(gRAC_Result[runner]) + "/" +
             PubF::CStr(gRAC_WinDistance[runner]));
  }
}

void read_medal_runners(Reply& r, int rows) {
  read_rows(medal_record, r, rows);
  for (auto* const column : {&gRAC_HOR_Starting, &gRAC_HOR_Control, &gRAC_HOR_TurnRound}) column->fill(100);
}

void read_finishes(Reply& r, int rows) { read_rows(finish_record, r, rows); }

}  // namespace RaceF
