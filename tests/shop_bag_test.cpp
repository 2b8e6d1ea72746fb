// The bag, the items that diamonds buy, medals changed and given away, and action points.
#include "core/log.h"
#include "net/kit.h"
#include "rules/player.h"
#include "server/account.h"
#include "server/computer.h"
#include "server/goods.h"
#include "tests/support/game_test.h"
#include "tests/support/video.h"
#include "text/labels.h"
#include "ui/base/hooks/shop.h"
#include "ui/dialogs/input_box.h"

using namespace PubF;
using namespace std::chrono_literals;

namespace {

struct Bag : GameTest {
  static constexpr Point coupons{620, 150};
  void tap_pack(int plan) { tap(820, 140 + 120 * float(plan)); }
};
struct ActionPoints : GameTest {};

}  // namespace

TEST_F(Bag, TenOfAFoodCostTheirPriceOnceAndADiamondTooFewOpensTheShop) {
  log_in_at("Bag", [](server::World& world, server::Player& player) {
    world.gifts.clear();
    player.wallet.coin = 15 + 49;
  });
  see("medals");
  tap_picture("food_7");
  see("food");
  tap(TxtF::Bag_Buy);
  see("packs");
  server.misbehave(server::Fault::hang_up, 1);
  tap_pack(3);
  read(TxtF::getMsg("User_CoinToItemSuccess", TxtF::TrainingNew_Eat[12], 10));
  EXPECT_FALSE(BuyItemF::gShowBuyItem);
  EXPECT_TRUE(sees("x 10"));
  EXPECT_EQ(account().wallet.coin, 49);

  tap(coupons);
  tap(TxtF::Bag_Buy);
  tap_pack(3);
  read(TxtF::getMsg("User_NoCoin", 49));
  EXPECT_TRUE(sees_picture("buy_diamond_1"));
  tap(shop_cross);
  tap_pack(2);
  read(TxtF::getMsg("User_CoinToItemSuccess", TxtF::User_JockeyCoupon, 3));
  EXPECT_EQ(gCoin, 29);
}

TEST_F(Bag, MarksTheSpecialOffers) {
  log_in_at("Bag", server::far_along, japanese);
  gSpecialOffer_ItemNo1 = 100;
  gSpecialOffer_ItemNo2 = 12;
  tap(coupons);
  EXPECT_FALSE(sees_picture("NSP_x2"));
  gSpecialOffer_ItemNo1 = 9;
  gSpecialOffer_ItemNo2 = 2;
  see("offers");
  EXPECT_TRUE(sees_picture("NSP_x2"));
  tap(TxtF::Bag_Buy);
  see("packs");
}

TEST_F(Bag, ChangesMedals) {
  log_in_at("Bag");
  tap(450, 150);
  tap(TxtF::Shop_ChangeCredits);
  MsgBoxF::gInputBoxText[1] = "30";
  confirm();
  confirm();
  read(TxtF::getMsg("GoldExchange_FinishCredits"));
  tap(280, 150);
  tap(TxtF::Shop_ChangeCoin);
  MsgBoxF::gInputBoxText[1] = "70";
  confirm();
  confirm();
  read(TxtF::getMsg("GoldExchange_FinishCoin"));
  EXPECT_EQ(std::tuple(gCredits, gCoin, gGold, MsgBoxF::gInputBoxMode), std::tuple(10300, 170, 0, 0));
}

TEST_F(Bag, ATransferWithAWrongPasswordKeepsWhatWasTypedAndMovesNothing) {
  using MsgBoxF::gInputBoxText;
  log_in_at("Bag");
  const auto send = [&](const std::string& password) {
    gInputBoxText[3] = password;
    confirm();
    confirm();
  };
  tap(TxtF::Shop_GoldTransfer);
  gInputBoxText[1] = "40";
  gInputBoxText[2] = CStr(server::computer_id(1, 2));
  send("Secret123");
  read(TxtF::getMsg("TransferGold_InputPWD"));
  change_account(
      [](server::World& world, server::Player& player) { server::set_password(world, player, "Secret123"); });
  send("Wrong1234");
  read(TxtF::getMsg("TransferGold_PWDNotMatch"));
  EXPECT_EQ(std::tuple(gInputBoxText[1], account().wallet.gold), std::tuple("40", 100));
  send("Secret123");
  until([] { return gGold == 60; });
  EXPECT_EQ(MsgBoxF::gInputBoxMode, 0);
  for (const std::string& line : logged()) EXPECT_EQ(line.find("Secret123"), line.npos) << line;
}

TEST_F(ActionPoints, ComeBackForAVideoOrForDiamonds) {
  log_in([](server::World& world, server::Player& player) {
    player.wallet.coin = 3;
    ASSERT_TRUE(server::spend_action_points(world, player, 20));
  });
  MainScrF::Start_RecoverAP();
  see("offer");
  choose(1);
  watch_video(*this);
  read(TxtF::getMsg("User_AddActionPoint", 5));
  EXPECT_EQ(getCurActionPoint(), 45);
  MainScrF::Start_RecoverAP();
  choose(2);
  read(TxtF::getMsg("User_AddActionPoint_Full"));
  EXPECT_EQ(std::tuple(getCurActionPoint(), gCoin), std::tuple(60, 0));
  change_account(
      [](server::World& world, server::Player& player) { ASSERT_TRUE(server::spend_action_points(world, player, 1)); });
  gActionCount = account().rested.count;
  gActionRacNo = account().rested.number;
  MainScrF::Start_RecoverAP();
  choose(2);
  read(TxtF::getMsg("User_NoCoin", 0));
  MainScrF::Start_RecoverAP();
  choose(1);
  watch_video(*this);
  read(TxtF::getMsg("User_AddActionPoint_Full"));
}

TEST_F(ActionPoints, AreFullIfTheLastOneComesBackDuringTheVideo) {
  log_in(
      [](server::World& world, server::Player& player) { ASSERT_TRUE(server::spend_action_points(world, player, 1)); });
  MainScrF::Start_RecoverAP();
  choose(1);
  until(video_shows);
  jump(220s);
  watch_video(*this);
  read(TxtF::getMsg("RecoverAP_Full"));
}

TEST_F(ActionPoints, NeedNeitherVideoNorDiamondsIfTheyComeBackWhileTheyAreOffered) {
  log_in(
      [](server::World& world, server::Player& player) { ASSERT_TRUE(server::spend_action_points(world, player, 9)); });
  for (const int answer : {1, 2}) {
    MainScrF::Start_RecoverAP();
    jump(1h);
    choose(answer);
    EXPECT_FALSE(NetProcessF::gNetProcessStart);
    read(TxtF::getMsg("RecoverAP_Full"));
  }
}
