// The results screen, at the end of the way from the race list.
#include "panels/result_panels.h"
#include "race/lists/wallet_count.h"
#include "race/scene/presentation.h"
#include "rules/bets.h"
#include "rules/horse_store.h"
#include "state/friends.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "storage/bets.h"
#include "tests/support/faults.h"
#include "tests/support/results_test.h"
#include "text/labels.h"
#include "ui/base/hooks/races.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

using PubF::CStr;
using PubF::gCredits;

namespace {

struct RaceResults : ResultsTest {
  static constexpr Point next_column{670, 75};
  // From the list, half a minute before his winner's race
  void open_card(Language language = english) {
    log_in_at(
        "RaceList", [&](server::World& world, server::Player& player) { key = enter_a_winner(world, player); },
        language);
    open_card_from_list();
  }

  void open_card_from_list() {
    jump_past(key, -40);
    settle();
    tap(next_card);
    arrive("RaceCard");
  }

  // To win on his horse, which is number 1, and on every quinella with it
  void bet() {
    tap("BET");
    RaceCardF::gBetUnit = 3;
    tap(710, 140);
    RaceCardF::gSelectRaceHorseNo = 1;
    EXPECT_FALSE(RaceCardF::BetFullCredits(Pool::quinella, 1));
    tap(TxtF::Bet_ConfirmBet1);
    read(TxtF::getMsg("Bet_Success"));
  }

  void start_race() {
    jump_past(key, 1);
    wait(0.5f);
    if (MsgBoxF::CheckShowBox()) read("");
    RaceCardF::gRaceCardInfo = CardView::runners;
    wait(0.1f);
    tap_picture("btn_race_W210xH48");
    until([] { return LoadingBoxF::gLoadingScene.starts_with("PlayGround"); });
  }

  void watch_race() {
    start_race();
    watch_to_the_end();
  }

  void watch_to_the_end() {
    settle();
    MainF::lLast400 = 1;
    until([] { return RunV::gRacMode == 2; });
    wait(0.2f);
    tap("Skip");
    arrive("RaceResult");
    settle();
  }

  // After the start, without the racecourse: only the order is known.
  void skip_race() {
    for (int runner = 1; runner <= RunV::gNoofRacingHorse; ++runner)
      RunV::gRacRunAIWinner[RaceF::gRAC_Result[runner]] = runner;
    go_to("RaceResult");
  }

  void tap_panel() { tap(result_panel); }
  void go_back() {
    tap(PubF::ButBack);
    arrive("RaceList");
  }

  // The prize and the horse's report; the next tap asks for the payout.
  void come_to_payout() {
    start_race();
    skip_race();
    for (int panel = 0; panel < 2; ++panel) tap_panel();
  }

  void lose_payout() {
    come_to_payout();
    server.misbehave(server::Fault::hang_up, 3, "E02");
    tap_panel();
    settle();
  }

  // The replies to it are lost too, and his purse is as it was before. Gives back what then stands on the card.
  std::int64_t next_bet_in_doubt() {
    go_back();
    const auto before = gCredits;
    open_next_card();
    EXPECT_FALSE(RaceCardF::BetCredits(Pool::win, {1}));
    server.misbehave(server::Fault::hang_up, 3, "E01");
    RaceCardF::send_bets();
    until([] { return NetProcessF::gConnectRetry; });
    cancel();
    change_account([&](server::Player& player) { player.wallet.credits = before; });
    read(TxtF::getMsg("Sys_InDoubt"));
    arrive("MainScr");
    open_next_card();
    return RaceCardF::gBetTotalCredits;
  }

  server::RaceKey key;
};

}  // namespace

TEST_F(RaceResults, EndAJourneyFromTheListWithPrizeAndBetsCountedIn) {
  open_card();
  bet();
  const auto before = gCredits;
  watch_race();
  see("prize");
  EXPECT_TRUE(sees_picture("tag_result_payout_no1") && sees("+" + CStr(terms_of(key).prizes[0].credits)));
  EXPECT_TRUE(sees("Golden Arrow"));
  wait(2);
  EXPECT_GT(gCredits, before);
  EXPECT_LT(gCredits, account().wallet.credits);
  tap_panel();
  expect_wallet_of_the_server();
  phone->frame();
  EXPECT_TRUE(sees(CStr(MainScrF::gResult_Prizes.net().credits))) << "the panel ends on what was won";
  EXPECT_EQ(PubF::gCurRunNo[0][key.slot.number], 1);

  tap_panel();
  wait(1);
  see("upgrade");
  EXPECT_TRUE(sees("Report") && sees("10%") && sees("+1"));
  const auto with_prize = gCredits;
  tap_panel();
  settle();
  const std::int64_t won = server.world([](server::World& world) { return world.bets.at(0).won(); });
  ASSERT_GT(won, 6);
  EXPECT_EQ(gCredits, with_prize);
  EXPECT_TRUE(sees(CStr(won))) << "the card's odds are the server's";
  see("bets");
  until([&] { return gCredits == with_prize + won; });
  phone->frame();
  EXPECT_TRUE(sees(CStr(won)));
  expect_wallet_of_the_server();
  EXPECT_EQ(SaveDataF::gSaveBet.size(), 0);

  for (const char* const title : {"Player", "Jockey", "Horse Syndicate", "LBW"}) {
    tap(next_column);
    EXPECT_TRUE(sees(title));
    see(title);
  }
  go_back();
  expect_wallet_of_the_server();
}

TEST_F(RaceResults, LeaveTheWalletWholeWhenLeftEarlyAndPayOnceWhenRepliesAreLost) {
  open_card(japanese);
  bet();
  const auto before = gCredits;
  start_race();
  server.misbehave(server::Fault::hang_up, 1);
  skip_race();
  EXPECT_EQ(gCredits, before);
  see("prize");
  tap_panel();
  tap_panel();
  wait(1);
  see("upgrade");
  server.misbehave(server::Fault::hang_up, 1);
  tap_panel();
  settle();
  see("bets");
  EXPECT_LT(gCredits, account().wallet.credits);
  go_back();
  expect_wallet_of_the_server();
}

// The payout may have come into the purse and the next bet gone out of it, and he has heard of neither.
TEST_F(RaceResults, LeaveTheNextBetStandingWhenTheirPayoutWasNeverTold) {
  open_card();
  bet();
  lose_payout();
  EXPECT_EQ(next_bet_in_doubt(), 3);
}

TEST_F(RaceResults, LeaveTheNextBetStandingWhenTheirPayoutCameDamaged) {
  open_card();
  bet();
  come_to_payout();
  Record reply = Record().add("");
  for (int field = 0; field < 40; ++field) reply.add(99);  // no horse has that number
  server.say(reply.add(0).text(), 1);
  const ExpectedFault fault("request E02");
  tap_panel();
  read(TxtF::getMsg("Sys_DataTransferError_Later"));
  EXPECT_EQ(next_bet_in_doubt(), 3);
}

TEST_F(RaceResults, LeaveThePurseKnownWhenThereWasNothingToPay) {
  open_card();
  EXPECT_FALSE(RaceCardF::BetCredits(Pool::win, {2}));
  RaceCardF::send_bets();
  read(TxtF::getMsg("Bet_Success"));
  lose_payout();
  EXPECT_EQ(next_bet_in_doubt(), 0);
}

TEST_F(RaceResults, TakeOffAWinThatWasNeverStaked) {
  open_card();
  bet();
  start_race();
  skip_race();
  const auto total = [] {
    const auto& order = RunV::gRacRunAIWinner;
    return RaceResultF::total_of(RaceResultF::payouts_on_card({order[1], order[2], order[3]}));
  };
  EXPECT_GT(total(), 0);
  for (int panel = 0; panel < 2; ++panel) tap_panel();
  server.say(server::refused(5).text(), 1);
  tap_panel();
  settle();
  see("nothing_won");
  EXPECT_EQ(total(), 0);
  EXPECT_FALSE(SaveDataF::has_stakes(PubF::gUserRegion, key.slot.count, key.slot.number)) << "or a replay shows it";
}

TEST_F(RaceResults, OfAnInternationalRaceLeaveARegionalEntryToBeAnnounced) {
  log_in_at("RaceList", [&](server::World& world, server::Player& player) {
    enter_a_winner(world, player);
    server::Horse& horse = stabled(world, player, 1);
    key = server::race_key(1, {server::count_at(world.now), 62});
    ASSERT_EQ(server::enter(world, horse, key, horse.jockeys.front()), server::Entry::made);
  });
  const int regional = PubF::gHORRegisterRaceNo[1];
  open_card_from_list();
  start_race();
  skip_race();
  see("international");
  EXPECT_EQ(MainScrF::gResult_RunNo, race_of(key).runner_of(PubF::gHORID[1])->place);
  EXPECT_EQ(PubF::gHORRegisterIntRaceNo[1], 0);
  EXPECT_EQ(PubF::gHORRegisterRaceNo[1], regional);
}

TEST_F(RaceResults, OfAMedalRaceAreOnlyItsOrder) {
  log_in_at("RaceList");
  const server::RaceKey medal{server::medal_races, {RaceF::gRAICount - 1, 5}};
  HorseListF::gSelectFCR_No = server::medal_number(medal);
  MainScrF::PrepareGoldChampRaceCard();
  arrive("RaceCard");
  tap("RACE");
  watch_to_the_end();
  see("medal");
  EXPECT_EQ(RunV::gRacRunAIWinner[1], race_of(medal).placed(1).number);
  EXPECT_FALSE(sees("Quinella"));
  go_back();
}

TEST_F(RaceResults, CanBeLeftWhenTheHorsesResultIsDamaged) {
  open_card();
  start_race();
  const ExpectedFault fault("request R04");
  server.say(Record().add("").add(1).add(2).add(3).text(), 3);
  skip_race();
  read(TxtF::getMsg("Sys_DataTransferError"));
  see("empty");
  go_back();
  expect_wallet_of_the_server();
  EXPECT_EQ(PubF::gHORRegisterRaceNo[1], key.slot.number);
}

TEST_F(RaceResults, OfferTheFriendshipOfOtherPlayersOnly) {
  open_card();
  start_race();
  skip_race();
  for (int taps = 0; taps < 3; ++taps) tap_panel();
  const int second = RunV::gRacRunAIWinner[2];
  for (int runner = 2; runner <= RunV::gNoofRacingHorse; ++runner)
    RaceF::gRAC_USR_ID[runner] = runner == second ? 77 : 0;
  tap(next_column);
  tap_picture_beside("icon_friend_add", "Golden Arrow");
  is_told(RaceF::gRAC_USR_Name[second]);
  EXPECT_EQ(FriendF::gAddFriend_UserID, "77");
}

TEST(WalletCounts, GoByCurrencyAtTheirPace) {
  const auto passes_until_counted = [](WalletCount& count, int units) {
    int passes = 0;
    for (; count.counted() < units; ++passes) count.run(50);
    return passes;
  };
  PubF::gGold = PubF::gCoin = gCredits = 100;
  {
    WalletCount prize({.gold = 1, .coin = -4, .credits = 15}, WalletCount::slow_for_the_last);
    EXPECT_EQ(PubF::gCoin, 100) << "a loss is taken at once";
    EXPECT_EQ(passes_until_counted(prize, 1), 29);
    EXPECT_EQ(std::pair(PubF::gGold, gCredits), (std::pair<std::int64_t, std::int64_t>(100, 85)));
    EXPECT_EQ(passes_until_counted(prize, 8), 6 * 3 + 8);
  }
  EXPECT_EQ(gCredits, 100);

  WalletCount payout({.credits = 7}, WalletCount::slow_for_the_first);
  EXPECT_EQ(passes_until_counted(payout, 7), 21 + 6 * 8 + 3);
  EXPECT_FALSE(WalletCount({.gold = 1, .credits = 101}, WalletCount::slow_for_the_last).is_running());
}
