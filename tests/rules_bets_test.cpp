// Stakes: their texts, what they cost, and that the wallet is right after every change.
#include <gtest/gtest.h>

#include "core/random.h"
#include "engine/platform/device.h"
#include "engine/platform/preferences.h"
#include "rules/bets.h"
#include "rules/card_odds.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "state/views.h"
#include "state/wallet.h"
#include "storage/bets.h"
#include "tests/support/scratch_folder.h"
#include "text/messages.h"

using namespace PubF;
using namespace RaceCardF;
using enum Pool;
using TxtF::getMsg;

namespace {

using Amounts = std::vector<std::pair<Selection, int>>;

PerRunner<bool> ticks(std::initializer_list<int> runners) {
  PerRunner<bool> ticked;
  for (const int runner : runners) ticked[runner] = true;
  return ticked;
}

Amounts amounts_of(const Stakes& stakes, Pool pool) {
  Amounts amounts;
  for (const Selection on : Selections(pool, 20))
    if (stakes.at(pool, on) != 0) amounts.emplace_back(on, stakes.at(pool, on));
  return amounts;
}

Amounts read(Pool pool, std::string_view text, int runners) {
  Stakes stakes;
  BetStrToArray(stakes, pool, text, runners);
  return amounts_of(stakes, pool);
}

}  // namespace

TEST(BetStrings, TheShortestFormIsWrittenAndReadBack) {
  struct Case {
    Pool pool;
    int runners;
    Amounts amounts;
    std::string text;
  };
  for (const auto& c : std::vector<Case>{
           {win, 6, {{{2}, 3}, {{5}, 10}}, "N03NN10N"},
           {win, 2, {{{1}, 1}, {{2}, 1}}, "F01"},
           {win, 4, {{{1}, 5}}, "05NNN"},
           {place, 6, {{{1}, 5}}, "B0105"},
           {quinella, 6, {{{1, 3}, 2}, {{2, 4}, 1}}, "B010302020401"},
           {quinella, 4, {{{1, 4}, 1}, {{2, 3}, 2}, {{3, 4}, 3}}, "NN0102N03"},
           {quinella_place, 3, {{{1, 2}, 4}, {{1, 3}, 4}, {{2, 3}, 4}}, "F04"},
           {forecast, 6, {{{3, 1}, 7}}, "B030107"},
           {forecast, 3, {{{1, 3}, 1}, {{2, 1}, 2}, {{3, 2}, 3}}, "N0102NN03"},
       }) {
    Stakes stakes;
    for (const auto& [on, amount] : c.amounts) stakes.at(c.pool, on) = amount;
    EXPECT_EQ(BetArrayToStr(stakes, c.pool, c.runners), c.text);
    EXPECT_EQ(read(c.pool, c.text, c.runners), c.amounts) << c.text;
  }
}

TEST(BetStrings, DamagedTextsStayWithinTheField) {
  EXPECT_EQ(read(win, "B990500050207030", 6), (Amounts{{{2}, 7}}));
  EXPECT_EQ(read(forecast, "B0107020201030304", 6), (Amounts{{{2, 1}, 3}}));
  EXPECT_EQ(read(win, "01-50304", 3), (Amounts{{{1}, 1}, {{3}, 3}}));
  EXPECT_EQ(read(quinella, "F01", 500).size(), 190u);
  EXPECT_EQ(read(quinella, "F01", 1).size(), 0u);
  EXPECT_EQ(BetTStr(read_bet_lines("9902-0021031/4/~0102").at(0)), "02-03/4/");
}

TEST(BetStrings, LinesCostTheirCombinations) {
  struct Case {
    std::string text;
    int as_tierce, as_trio;
  };
  for (const auto& c : {Case{"03-01020405/2/", 72, 12}, Case{"0102030420/1/", 60, 10}, Case{"0507-0311/5/", 60, 10},
                        Case{"01-02/1/", -1, -1}, Case{"010203-04/1/", -1, -1}}) {
    const auto line = read_bet_lines(c.text + "~").at(0);
    EXPECT_EQ(BetTStr(line), c.text);
    EXPECT_EQ(CalTotalBetT(tierce, line), c.as_tierce) << c.text;
    EXPECT_EQ(CalTotalBetT(trio, line), c.as_trio) << c.text;
  }
}

TEST(BetStrings, ALineWinsWithAllBankersAndAllThreePlaced) {
  EXPECT_EQ(CalTotalPayBetT(8, "03-0105/2/~", {5, 3, 1}), 2);
  EXPECT_EQ(CalTotalPayBetT(8, "03-0105/2/~", {5, 3, 2}), 0);
  EXPECT_EQ(CalTotalPayBetT(8, "04-010203/2/~", {1, 2, 3}), 0);
  EXPECT_EQ(CalTotalPayBetT(8, "010203/1/~0405-0102/3/~02-010308/4/~", {2, 3, 1}), 5);
}

TEST(CardOdds, ComeFromThePointsAndTheSeedOfTheCard) {
  RunV::gNoofRacingHorse = 10;
  for (int runner = 1; runner <= 10; ++runner) RaceF::gRAC_BetPoint[runner] = 10 * runner;
  gBetRndSeed = std::string(100, '5');
  RaceF::CalBetPay();
  EXPECT_EQ(RaceF::odds_of(win, {10}), 3.5f);
  EXPECT_EQ(RaceF::odds_of(win, {1}), 35);
  EXPECT_EQ(RaceF::odds_of(quinella, {9, 10}), 8.3f);
  EXPECT_LT(RaceF::odds_of(forecast, {10, 1}), RaceF::odds_of(forecast, {1, 10}));
  EXPECT_EQ(RaceF::gHotWinHorseNo, 10);
  EXPECT_EQ((Selection{RaceF::gHotQHorseNo1, RaceF::gHotQHorseNo2}), (Selection{9, 10}));
}

class Bets : public testing::Test {
 protected:
  void SetUp() override {
    Device::start({1280, 720}, folder.path.string());
    Preferences::open(folder.path.string());
    gUserRegion = 1;
    gCredits = 1000;
    gCoin = 50;
    gMaxBet = 30;
    RunV::gNoofRacingHorse = 8;
    gRaceCardRaceType = 1;
    open_next_race(5);
  }

  static void open_next_race(int slot) {
    gRaceCardCount = RaceF::gRAICount = 700;
    gRaceCardRacNo = RaceF::gRAIRacNo = slot;
    open_bets();
  }

  const ScratchFolder folder;
};

TEST_F(Bets, TheCapHoldsForTemporaryAndConfirmedTogether) {
  gBetConfirmCredits.at(win, {4}) = 25;
  gBetUnit = 10;
  EXPECT_FALSE(BetCredits(win, {4}));
  EXPECT_EQ(gCredits, 995);
  EXPECT_EQ(BetCredits(win, {4}), getMsg("Bet_BetOver", 30));

  gBetUnit = 3;
  EXPECT_FALSE(BetFullCredits(win));
  EXPECT_EQ(gCredits, 995 - 21);
  EXPECT_EQ(gBetTotalCredits, 30 + 21);

  gMaxBet = 90;
  for (const int raised : {95, 99}) {
    gMaxBet_Count = 700;
    for (int opening = 1; opening <= 2; ++opening) raise_cap_once();
    EXPECT_EQ(gMaxBet, raised);
  }
  gBetConfirmCredits.at(place, {1}) = 99;
  EXPECT_EQ(BetCredits(place, {1}), getMsg("Bet_BetMaxOver"));
}

TEST_F(Bets, ARefusalChangesNothing) {
  open_next_race(62);
  gBetUnit = 10;
  EXPECT_EQ(BetFullCredits(place), getMsg("Bet_CoinNotEnough"));
  BetLine line{ticks({1}), ticks({2})};
  EXPECT_FALSE(add_bet_line(trio, line));
  line.legs[3] = true;
  gBetConfirmLines[trio] = "010203/1/~010204/1/~010205/1/~";
  EXPECT_EQ(add_bet_line(trio, line), getMsg("Bet_BetTOver3Line"));
  EXPECT_EQ(add_bet_line(tierce, line), getMsg("Bet_CoinNotEnough"));
  EXPECT_TRUE(line.legs[3]);
  gBetOpen = false;
  EXPECT_EQ(BetCredits(win, {1}), getMsg("Bet_Stop"));
  ReduceBetHistory();
  EXPECT_EQ(gCoin, 50);
  EXPECT_EQ(gBetLastSeqNo, 0);
  EXPECT_TRUE(gBetHistory.empty());
}

TEST_F(Bets, UndoTakesBackOneActionAndTurnsToItsPanel) {
  RunV::gNoofRacingHorse = 7;
  gBetUnit = 2;
  BetLine line{ticks({3}), ticks({1, 2, 4, 5})};
  EXPECT_FALSE(BetCredits(place, {7}));
  EXPECT_FALSE(BetMultiCredits(quinella, ticks({2})));  // no pair: no action, and no talk of the cap
  EXPECT_FALSE(BetMultiCredits(quinella, ticks({2, 5, 7})));
  EXPECT_FALSE(BetFullCredits(quinella_place, 6));
  EXPECT_FALSE(add_bet_line(tierce, line));
  EXPECT_FALSE(BetFullCredits(forecast, 5, 2));
  EXPECT_FALSE(line.bankers[3]);
  EXPECT_EQ(stake_on(forecast, {1, 5}), 2);
  EXPECT_EQ(stake_on(forecast, {5, 1}), 0);
  EXPECT_EQ(gCredits, 1000 - 2 - 6 - 12 - 72 - 12);

  struct After {
    int total, pairs_panel, around;
  };
  for (const auto& after : {After{92, 2, 5}, After{20, 3, 5}, After{8, 1, 6}, After{2, 1, 2}, After{0, 1, 2}}) {
    ReduceBetHistory();
    EXPECT_EQ(gBetTotalCredits, after.total);
    EXPECT_EQ(gCredits, 1000 - after.total);
    EXPECT_EQ(gField_Q_PQ_SQ_T, after.pairs_panel);
    EXPECT_EQ(gSelectRaceHorseNo, after.around);
  }
  EXPECT_EQ(gField_Win_Place, 2);
  for (const Pool pool : all_pools) EXPECT_TRUE(is_line_pool(pool) || amounts_of(gBetCredits, pool).empty());
}

TEST_F(Bets, ConfirmedStakesOutliveACancellationAndTheCard) {
  BetLine line{{}, ticks({1, 2, 3})};
  EXPECT_FALSE(BetCredits(quinella, pair_in(quinella, 4, 2)));
  EXPECT_FALSE(add_bet_line(tierce, line));
  const auto sent = temporary_bet_strings();
  EXPECT_TRUE(sent == (BetStrings{{"", "", "B020401", "", "", "010203/1/~", ""}}));
  BetConfirmProcess(sent, TemporaryStakes::accepted);
  EXPECT_EQ(gBetTotalCredits, 7);

  EXPECT_FALSE(BetFullCredits(win));
  BetConfirmProcess(sent, TemporaryStakes::refused);
  EXPECT_EQ(gBetTotalCredits, 15);
  cancel_bets();
  EXPECT_EQ(gCredits, 993);
  EXPECT_EQ(SaveDataF::gSaveBet.size(), 1);
  EXPECT_TRUE(gCurHaveBet[0][5]);

  open_next_race(6);
  EXPECT_EQ(gBetTotalCredits, 0);
  gRaceCardRacNo = 5;
  open_bets();
  EXPECT_FALSE(gBetOpen);
  EXPECT_EQ(stake_on(quinella, {2, 4}), 1);
  EXPECT_EQ(gBetTotalCredits, 7);
}
