// Betting on the race card, from the tap to the server's wallet.
#include "core/text.h"
#include "race/card/race_start.h"
#include "rules/bets.h"
#include "server/goods.h"
#include "state/open.h"
#include "storage/bets.h"
#include "tests/support/card_test.h"
#include "tests/support/faults.h"
#include "text/labels.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/loading.h"
#include "ui/dialogs/input_box.h"

using namespace RaceCardF;
using namespace std::chrono_literals;
using PubF::gCredits;
using TxtF::getMsg;

namespace {

struct CardBets : CardTest {
  // Across the betting view
  static constexpr float horse = 200, single = 710, first_pair = 870, first_tick = 980, second_pair = 1090,
                         banker = 820, leg = 880;

  // With runner 1 selected, and the first rows in view
  void begin(const Prepare& prepare = {}, Language language = english, int slot = 2) {
    open_next_race(prepare, language, slot);
    leave();
    gSelectRaceHorseNo = 1;
    open_next_card();
    tap("BET");
  }
  void tap_row(int runner, float x) { tap(x, 80 + 60 * float(runner)); }
  void next_panel() { tap(1200, 80); }
  void undo() { tap(330, 645); }
  void send() { tap(520, 645); }
  void add_line() { tap(1180, 645); }
  server::BetTexts held() {
    return server.world([](server::World& world) { return world.bets.at(0).stakes; });
  }
};

}  // namespace

static_assert(std::tuple_size_v<server::BetTexts> == std::size(all_pools), "the server lacks a kind of bet");

TEST_F(CardBets, InAllPoolsReachTheServerAndAreThereOnReturn) {
  begin();
  const auto before = gCredits;
  tap_row(2, single);
  tap(760, 80);
  tap_row(3, single);
  tap_row(4, horse);
  tap_row(2, first_pair);
  tap_row(6, second_pair);
  for (const int runner : {1, 3, 5}) tap_row(runner, first_tick);
  tap(860, 638);
  see("quinella");
  next_panel();
  tap_row(1, first_pair);
  tap_row(2, second_pair);
  see("forecast");
  next_panel();
  gBetUnit = 2;
  tap_row(2, banker);
  for (const int runner : {1, 3, 4, 5}) tap_row(runner, leg);
  EXPECT_TRUE(sees(" : 72"));
  add_line();
  next_panel();
  for (const int runner : {5, 6}) tap_row(runner, banker);
  in_vain();  // a trio has two at most
  tap_row(7, banker);
  tap_row(8, leg);
  add_line();
  const int cost = 2 + 2 + 3 + 2 + 72 + 2;
  EXPECT_EQ(gCredits, before - cost);

  send();
  read(getMsg("Bet_Success"));
  EXPECT_EQ(held(), (server::BetTexts{"B0201", "B0301", "B010301010501020401030501", "B040601", "B020401040101",
                                      "02-01030405/2/~", "0506-08/2/~"}));
  EXPECT_EQ(account().wallet.credits, before - cost);
  EXPECT_EQ(gCredits, before - cost);
  tap_row(1, banker);
  tap(880, 645);
  add_line();
  see("trio");
  undo();

  leave();
  open_next_card();
  EXPECT_EQ(gBetTotalCredits, cost);
  EXPECT_EQ(stake_on(Pool::forecast, {2, 4}), 1);
  EXPECT_TRUE(sees("Confirmed"));
  EXPECT_EQ(SaveDataF::gSaveBet.size(), 1);
  for (const std::string& stakes : held()) EXPECT_NE(stakes, "") << "the card does not offer every kind of bet";
}

TEST_F(CardBets, AddUpAndAreChargedOnceWhenAReplyIsLost) {
  begin();
  const auto before = gCredits;
  for (int round = 1; round <= 2; ++round) {
    tap(700, 638);
    tap_row(1, first_pair);
    server.misbehave(server::Fault::hang_up, round);
    send();
    read(getMsg("Bet_Success"));
  }
  EXPECT_EQ(stake_on(Pool::quinella, {1, RunV::gNoofRacingHorse}), 2);
  EXPECT_EQ(account().wallet.credits, before - 2 * (2 * RunV::gNoofRacingHorse - 1));
  EXPECT_EQ(gCredits, account().wallet.credits);
}

// The next login tells the purse.
TEST_F(CardBets, StandOnTheCardAfterALossUnlessThePurseIsAsItWas) {
  begin();
  const struct {
    const char* course;
    bool is_taken;
    int gift;
    bool stands;
  } cases[] = {{"taken", true, 0, true},
               {"never heard", false, 0, false},
               {"never heard, and he was given something", false, 3, true}};
  for (const auto& [course, is_taken, gift, stands] : cases) {
    SCOPED_TRACE(course);
    const auto before = gBetTotalCredits;
    const server::World world_before = server.world([](server::World& world) { return world; });
    tap(700, 638);  // every runner
    server.misbehave(server::Fault::hang_up, 3);
    send();
    until([] { return NetProcessF::gConnectRetry; });
    cancel();
    server.world([&](server::World& world) {
      if (!is_taken) world = world_before;
      world.find(PubF::gUserID)->wallet.credits += gift;
    });
    read(getMsg("Sys_InDoubt"));
    arrive("MainScr");
    open_next_card();
    EXPECT_EQ(gBetTotalCredits, before + (stands ? RunV::gNoofRacingHorse : 0));
    tap("BET");
    see("bets");
    tap_row(1, single);
    send();
    read(getMsg("Bet_Success"));
    EXPECT_EQ(gBetTotalCredits, before + (is_taken ? RunV::gNoofRacingHorse : 0) + 1) << "the server has told them";
    EXPECT_EQ(gCredits, account().wallet.credits);
  }
}

TEST_F(CardBets, AreInDoubtOnlyIfTheyHaveGoneOut) {
  begin();
  tap_row(1, single);
  NetProcessF::gRaceCurPort = 1;  // where nobody listens
  send();
  until([] { return NetProcessF::gConnectRetry; });
  cancel();
  gCredits += 5;  // he has won something
  SaveDataF::settle_bet_in_doubt();
  EXPECT_FALSE(SaveDataF::has_stakes(PubF::gUserRegion, gRaceCardCount, gRaceCardRacNo));
}

TEST_F(CardBets, ComeBackWhenUndoneLeftOrTooLate) {
  begin();
  const auto before = gCredits;
  tap_row(1, second_pair);
  undo();
  EXPECT_EQ(gCredits, before);

  tap_row(1, single);
  tap(PubF::ButBack);
  is_told(getMsg("Bet_CancelBet"));
  cancel();
  EXPECT_EQ(gCredits, before - 1);
  tap(PubF::ButBack);
  confirm();
  arrive("Gift");
  EXPECT_EQ(gCredits, before);

  open_next_card();
  tap_row(1, single);
  jump_to(30s);
  read(getMsg("Bet_Last30Sec"));
  jump_to(-1s);
  read(getMsg("Bet_StopCancelTempBet"));
  in_vain();
  tap_row(1, single);
  EXPECT_EQ(gCredits, before);
}

TEST_F(CardBets, AreReturnedWithAWordAsSoonAsTheRaceCanBeWatched) {
  begin();
  const auto before = gCredits;
  tap_row(1, single);
  // The clock has just been read, and the start follows within the same second.
  Phone::now += RaceF::gRaceStartTimeCur - PubF::getCurDateTime() - 300ms;
  phone->frame(0);
  while (!RaceCardF::RaceButtonOn()) phone->frame();
  phone->frame();
  perhaps().tap_picture("btn_race_W210xH48");
  read(getMsg("Bet_StopCancelTempBet"));
  EXPECT_EQ(std::tuple(gCredits, gBetHistory.size(), LoadingBoxF::gShowLoadingBox), std::tuple(before, 0u, false));
}

TEST_F(CardBets, ComeBackOnceAfterAVisitToTheShop) {
  begin();
  const auto before = gCredits;
  tap_row(1, single);
  NewShopF::Start_NewShop(ShopView::coins);
  settle();
  tap(TxtF::Shop_ChangeCredits);
  MsgBoxF::gInputBoxText[1] = "30";
  confirm();
  confirm();
  read(getMsg("GoldExchange_FinishCredits"));
  EXPECT_EQ(gCredits, before + 300 - 1);
  cancel_bets();
  EXPECT_EQ(gCredits, account().wallet.credits);
}

TEST_F(CardBets, StayPaidWhateverReplyTellsTheWallet) {
  begin({}, english, 62);
  change_account([](server::World& world, server::Player& player) {
    ASSERT_TRUE(server::spend_action_points(world, player, 20));
    PubF::gActionCount = player.rested.count;
    PubF::gActionRacNo = player.rested.number;
  });
  const auto before = PubF::gCoin;
  gBetUnit = 10;
  tap_row(1, single);
  tap_row(2, single);
  MainScrF::Start_RecoverAP();
  choose(2);
  read(getMsg("User_AddActionPoint_Full"));
  EXPECT_EQ(PubF::gCoin, before - 3 - 20);

  server.say(Record().add("ND").add(15).text(), 1);  // enough for one of the two
  send();
  read(getMsg("User_NoCoin", 15));
  NewShopF::gCloseNewShop = NewShopF::gShowNewShop;
  settle();
  for (const int left : {5, 15}) {
    undo();
    EXPECT_EQ(PubF::gCoin, left);
  }
}

TEST_F(CardBets, OnAnInternationalRaceAreInDiamonds) {
  begin({}, japanese, 62);
  const auto before = account().wallet;
  gBetUnit = 30;
  tap_row(2, single);
  see("diamonds");
  tap_row(2, single);
  read(getMsg("Bet_BetOver", 30));
  send();
  read(getMsg("Bet_Success"));
  EXPECT_EQ(account().wallet.coin, before.coin - 30);
  EXPECT_EQ(PubF::gCoin, before.coin - 30);
  EXPECT_EQ(gCredits, before.credits);
  tap_picture("btn_paddock");
  wait(2);
  see("ring");
}

TEST_F(CardBets, StayOnTheCardWhenTheServerRefusesThem) {
  begin();
  tap_row(1, single);
  server.world([](server::World& world) {  // from another phone
    world.bets.push_back({server::race_key(1, {gRaceCardCount, gRaceCardRacNo}), PubF::gUserID, 1, {"B0199"}});
  });
  send();
  read(getMsg("Bet_BetOver", 99));
  EXPECT_EQ(stake_on(Pool::win, {1}), 100);
  undo();

  next_panel();
  next_panel();
  gBetUnit = 34;
  for (const int runner : {1, 2, 3}) tap_row(runner, leg);
  add_line();
  send();
  read(getMsg("Bet_BetTOver", 33));
  undo();

  tap_row(2, single);
  change_account([](server::Player& player) { player.wallet.credits = 7; });
  send();
  read(getMsg("Bet_CreditsNotEnough"));
  EXPECT_EQ(gCredits, 7);
  EXPECT_EQ(stake_on(Pool::win, {2}), 34);
  EXPECT_EQ(held()[0], "B0199");
  gBetUnit = 1;
  tap_row(3, single);
  read(getMsg("Bet_CreditsNotEnough"));
  undo();
  EXPECT_EQ(gCredits, 7) << "what was not taken is not given back";
}

TEST_F(CardBets, EndByTheServersReason) {
  begin();
  const auto before = gCredits;
  const struct {
    Record reply;
    std::string message;
    int staked;
  } cases[] = {{Record().add("E").add(5).add(42), getMsg("Bet_CreditsNotEnoughNewUser", 42), 1},
               {Record().add("E").add(1), getMsg("Bet_NotStart"), 0},
               {Record().add("E").add(7), getMsg("Bet_SameRoom"), 1},
               {Record().add("E").add(2), getMsg("Bet_StopCancelTempBet"), 0},
               {Record().add("E").add(8).add(3), getMsg("Bet_CoinNotEnough"), 1}};
  for (const auto& [reply, message, staked] : cases) {
    tap_row(1, single);
    server.say(reply.text(), 1);
    send();
    read(message);
    EXPECT_EQ(stake_on(Pool::win, {1}), staked);
    EXPECT_EQ(gCredits, before - staked);
  }
  EXPECT_EQ(PubF::gCoin, 3);
  EXPECT_EQ(SaveDataF::gSaveBet.size(), 1) << "one of them may have been placed after all";
  Record nothing_placed = Record().add("E").add(4);
  for (int field = 0; field < 9; ++field) nothing_placed.add("");
  server.say(nothing_placed.text(), 1);
  send();
  read("");
  EXPECT_EQ(std::pair(SaveDataF::gSaveBet.size(), PubF::gCurHaveBet[0][gRaceCardRacNo]), std::pair(0, false));
}
