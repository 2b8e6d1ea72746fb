// Whether a horse may run in a race, and what it is told.
#include <gtest/gtest.h>

#include <functional>

#include "race/calendar/race_table.h"
#include "rules/entry_check.h"
#include "rules/jockeys.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_table.h"
#include "text/labels.h"
#include "text/language.h"
#include "text/messages.h"

using namespace HorseListF;
using namespace PubF;
using namespace RaceF;
using enum Verdict::Result;

namespace {

constexpr int count = 100, slot = 9;

// The selected horse in row 1 is right for the race in that slot, the first that is open; row 2 stands by.
void prepare() {
  gLang = Language::english;
  TxtF::Init_Language();
  JockeyF::getJockeyList();
  getRaceIntList();
  getRaceList(1);
  gRAICount = gRAINextCount = count, gRAIRacNo = slot - 1, gRAINextRacNo = slot;
  gRaceStartTimeCur = getCurDateTime() + std::chrono::minutes{2};
  gRaceClass[1][slot] = 7, gRaceDistance[1][slot] = 1650, gRaceCondition[1][slot] = "", gRaceWT[1][slot] = 0;
  gHOR.clear();
  MainScrF::gSelectHorseNo = gHOR.add();
  gHORName[gHOR.add()] = "Other";
  gHORName[1] = "Ace", gHORSex[1] = "M", gHORJockeyTime[1] = "012";
  gHORAge[1] = 3, gHORPoint[1] = 105, gHORFirst[1] = 2, gHORAllowTrain[1] = 1;
  gHORMinDistance[1] = gHORMaxDistance[1] = 1600;
}

void ask(const char* condition) { gRaceCondition[1][slot] = condition; }
void enter(int row, int in_slot) {
  gHORRegisterRaceCount[row] = count, gHORRegisterRaceNo[row] = in_slot, gHORRegisterJOC_ID[row] = 12;
}
void send_away() { gHORTrainList[1] = "H", gHORTrainRaceCount[1] = count, gHORTrainRaceNo[1] = gRAIRacNo; }

struct Case {
  std::function<void()> change;
  Verdict::Result result;
  int rule;
};

void expect_verdicts(const std::vector<Case>& cases, const std::function<Verdict()>& judge) {
  for (int line = 0; const Case& one : cases) {
    SCOPED_TRACE("case " + CStr(line++));
    prepare();
    one.change();
    const Verdict verdict = judge();
    EXPECT_EQ(verdict.result, one.result);
    EXPECT_EQ(verdict.rule, one.rule);
    EXPECT_EQ(verdict.message().empty(), one.rule == 0);
  }
}

}  // namespace

TEST(EntryCheck, GivesTheFirstRuleThatApplies) {
  expect_verdicts({{[] {}, recommended, 0},
                   {[] { MainScrF::gSelectHorseNo = 0; }, nothing, 0},
                   {[] { enter(1, slot); }, entered, 4},
                   {[] { enter(1, 20), enter(2, slot); }, other_entered, 3},
                   {[] { enter(1, 20), gRAIRacNo = slot; }, nothing, 0},
                   {[] { gRaceStartTimeCur = getCurDateTime() + std::chrono::seconds{29}; }, closed, 5},
                   {send_away, refused, 2},
                   {[] { gRAIRacNo = 3, gRAINextRacNo = 4, send_away(); }, recommended, 0},
                   {[] { gHORRegisterIntRaceCount[1] = count; }, recommended, 0},
                   {[] { gHORRegisterIntRaceCount[1] = --gRAICount; }, refused, 30},
                   {[] { gHORRegisterIntRaceCount[1] = count - 1; }, refused, 30},
                   {[] { gHORAge[1] = 9; }, recommended, 0},
                   {[] { gHORAge[1] = 10; }, refused, 7},
                   {[] { gRaceClass[1][slot] = 8; }, recommended, 0},
                   {[] { gRaceClass[1][slot] = 8, gHORPoint[1] = 104; }, refused, 9},
                   {[] { ask("W2/A4/O/F/"); }, refused, 10},
                   {[] { ask("M/"), gHORSex[1] = "F"; }, refused, 11},
                   {[] { ask("A4+/"); }, refused, 12},
                   {[] { ask("A4/"), gHORAge[1] = 5; }, refused, 13},
                   {[] { ask("A4/"), gHORAge[1] = 4, gHORAge4Count[1] = count; }, recommended, 0},
                   {[] { ask("A4/"), gHORAge[1] = 4, gHORAge4Count[1] = count - 1; }, refused, 27},
                   {[] { ask("A3+/"), gHORAge[1] = 2; }, refused, 14},
                   {[] { ask("A3/"), gHORAge[1] = 4; }, refused, 15},
                   {[] { ask("A3/"), gHORAge3Count[1] = 7; }, refused, 28},
                   {[] { ask("A2+/"), gHORAge[1] = 1; }, refused, 16},
                   {[] { ask("A2/"); }, refused, 17},
                   {[] { ask("A2/"), gHORAge[1] = 2, gHORAge2Count[1] = 7; }, refused, 29},
                   {[] { ask("G1/"); }, refused, 18},
                   {[] { ask("W1/"), gHORFirst[1] = 0; }, refused, 19},
                   {[] { ask("W2/"); }, recommended, 0},
                   {[] { ask("W2/"), gHORFirst[1] = 1; }, refused, 20},
                   {[] { gHORJockeyTime[1] = "12"; }, refused, 25},
                   {[] { gHORMaxDistance[1] = 1400, gHORAllowTrain[1] = 0; }, warned, 22},
                   {[] { gHORAllowTrain[1] = 0, gHORG1[1] = 4; }, warned, 23},
                   {[] { gHORG1[1] = 4; }, warned, 24}},
                  [] { return getRegisterMsg(count, slot); });
}

TEST(EntryCheck, AsksLessOfAnInternationalRunner) {
  const auto any_distance = [] { gHORMinDistance[1] = 1000, gHORMaxDistance[1] = 3200; };
  expect_verdicts(
      {{[&] { any_distance(), gRAIRacNo = 30, gHORAllowTrain[1] = 0; }, recommended, 0},
       {[] { gRAIRacNo = 31; }, closed, 5},
       {[] { gRAIRacNo = 31, gHORRegisterIntRaceCount[1] = count, gHORRegisterIntRaceNo[1] = 62; }, entered, 4},
       {[] { gHORRegisterIntRaceCount[2] = count, gHORRegisterIntRaceNo[2] = 62; }, other_entered, 3},
       {[] { gHORRegisterIntRaceCount[1] = count, gHORRegisterIntRaceNo[1] = 63; }, nothing, 0},
       {[] { gHORRegisterIntRaceCount[1] = count - 1; }, refused, 30},
       {[] { gHORAge[1] = 10; }, refused, 7},
       {[] { gHORPoint[1] = 104; }, refused, 8},
       {[] { gHORFirst[1] = 1; }, refused, 20},
       {[] { gHORJockeyTime[1] = ""; }, refused, 25},
       {[] { gHORMinDistance[1] = 1300, gHORMaxDistance[1] = 1310; }, warned, 22}},
      [] { return getINTRegisterMsg(count, 62); });
}

TEST(EntryCheck, NamesHorseJockeyRatingAndDistances) {
  prepare();
  gHORMinDistance[1] = 1000, gHORMaxDistance[1] = 1200;
  EXPECT_EQ(getRegisterMsg(count, slot).message(),
            TxtF::getMsg("Register_Message22", 1650, 1000, 1200) + TxtF::getMsg("Register_StillRegister"));
  gHORPoint[1] = 104;
  EXPECT_EQ(getINTRegisterMsg(count, 61).message(), TxtF::getMsg("Register_Message8", 104));
  EXPECT_EQ(getINTRegisterMsg(count, 61).label(), TxtF::RaceINT_Register_Invalid);
  enter(2, slot);
  EXPECT_EQ(getRegisterMsg(count, slot).label(), "Other");
  EXPECT_EQ(getRegisterMsg(count, slot).message(), TxtF::getMsg("Register_Message3", "Other", JockeyF::gJOCName[12]));
  gHORRegisterJOC_ID[2] = 999;
  EXPECT_EQ(getRegisterMsg(count, slot).message(), TxtF::getMsg("Register_Message3", "Other", ""));
}

TEST(EntryCheck, PricesAndClasses) {
  prepare();
  for (const auto& [next, price] : {std::pair{10, 3}, {11, 4}, {30, 23}, {31, 3}}) {
    gRAIRacNo = next;
    EXPECT_EQ(CalRegisterINTCoin(), price);
  }
  EXPECT_EQ(CheckGoldRegisterClass(1), 8);
  gHORPoint[1] = 104, gHORFCG2[1] = 2;
  EXPECT_TRUE(fits_medal_race(1, 6) && !fits_medal_race(1, 8));
  gHORFCG3[1] = 1;
  EXPECT_TRUE(fits_medal_race(1, 8) && !fits_medal_race(1, 7));
}
