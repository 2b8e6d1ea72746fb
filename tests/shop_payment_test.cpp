// Purchases for money: what is paid for arrives, once, whatever happens to the phone, the store or the server.

#include <unistd.h>

#include <optional>

#include "core/log.h"
#include "net/kit.h"
#include "services/simulated_store.h"
#include "shop/payment.h"
#include "shop/purchase_driver.h"
#include "state/career.h"
#include "state/horse_market.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/products.h"
#include "state/purchase.h"
#include "storage/purchase.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "ui/base/hooks.h"
#include "ui/dialogs/message_box.h"
#include "ui/pass.h"

using namespace PubF;
using New_ResultLogger::gInAppStatus;
using Store = SimulatedStore;

namespace {

constexpr int at_first = 100, first_purchase = 2 * 70;  // diamonds

struct Payment : GameTest {
  void open_shop() {
    NewShopF::Start_NewShop(2);
    settle();
  }
  void choose_product() {
    open_shop();
    tap("USD 19.99");
  }
  void answer_store(const Button& button) {
    until([] { return !simulated_store.on_sale.empty(); });
    see("store");
    tap(button);
  }
  void pay() { answer_store(simulated_store.ButPay); }
  void accept_offer() {
    is_told(TxtF::getMsg("Shop_QueryInventoryAgain"));
    choose(2);
  }
  void let_store_time_out() {
    until([] { return !NetProcessF::gNetProcessStart; });
    for (int frames = 0; frames < 100 && InAppF::gShowInApp; ++frames) phone->frame(1);
  }
  static int record() {
    SaveDataF::getInApp();
    return InAppF::gBuyStore_Status;
  }
  void expect_closable_shop() {
    settle();
    tap(1120, 80);
    EXPECT_FALSE(NewShopF::gShowNewShop);
  }
};

// Where the program stops, and what the store keeps to itself until then
struct Stop {
  const char* name;
  int status;
  std::optional<Store::Operation> withheld;
  bool pays;
};
const Stop stops[] = {
    {"initialising", StoreStatus::initialising, Store::initialising, false},
    {"querying", StoreStatus::querying, Store::querying, false},
    {"before_paying", StoreStatus::charging, {}, false},
    {"paid_unheard", StoreStatus::charging, Store::purchasing, true},
    {"consumed_unheard", StoreStatus::consuming, Store::consuming, true},
    {"server_gone", StoreStatus::idle, {}, true},
};
struct StoppedPayment : Payment, testing::WithParamInterface<int> {};

}  // namespace

TEST_P(StoppedPayment, IsCreditedOnceIfItWasPaid) {
  const Stop& stop = stops[GetParam()];
  sign_up();
  earlier_run([&] {
    log_in_at("Bag");
    if (stop.withheld) simulated_store.script[*stop.withheld] = Store::withholds;
    choose_product();
    until([] { return InAppF::gShowInApp; });
    NetProcessF::gPaymentStartPort = NetProcessF::gPaymentEndPort = 1;  // nobody listens there
    if (stop.pays) pay();
    until([&] { return gInAppStatus == stop.status; });
    if (stop.status == StoreStatus::idle) read(TxtF::getMsg("Sys_DataTransferError"));
  });
  log_in_at("Bag");
  EXPECT_EQ(account().wallet.coin, at_first);
  open_shop();
  if (stop.pays || stop.status == StoreStatus::charging) {
    accept_offer();
    read(stop.pays ? TxtF::getMsg("Shop_PurchaseSuccessCoin", first_purchase) : TxtF::getMsg("Shop_PurchaseError5"));
  }
  EXPECT_EQ(record(), 0);
  EXPECT_EQ(simulated_store.charges(), stop.pays);
  EXPECT_EQ(gCoin, at_first + stop.pays * first_purchase);

  // What the store still holds of it neither stands in the way of the next purchase nor counts again.
  choose_product();
  pay();
  read(TxtF::getMsg("Shop_PurchaseSendSuccess"));
  EXPECT_EQ(account().wallet.coin, at_first + first_purchase + stop.pays * 70);
}
INSTANTIATE_TEST_SUITE_P(At, StoppedPayment, testing::Range(0, int(std::size(stops))),
                         [](const auto& run) { return stops[run.param].name; });

TEST_F(Payment, WhatIsDeliveredIsNotOfferedAgainAfterASuddenEnd) {
  sign_up();
  earlier_run([&] {
    log_in_at("Bag");
    choose_product();
    pay();
    is_told(TxtF::getMsg("Shop_PurchaseSendSuccess"));
    _exit(0);  // with no time to save
  });
  log_in_at("Bag");
  open_shop();
  EXPECT_FALSE(MsgBoxF::gShowMsgBox) << MsgBoxF::gMessage;
}

TEST_F(Payment, TheFirstIsShownDoubledAndBringsAHorse) {
  log_in_at("Bag");
  for (const int view : {1, 3, 2}) {
    NewShopF::Start_NewShop(view);
    see("first");
  }
  EXPECT_TRUE(sees("806") && sees_picture("NSP_x2"));
  BuyHorseF::gBuyHorse_TotalPoint = 0;
  tap("USD 19.99");
  until([] { return !simulated_store.on_sale.empty(); });
  EXPECT_EQ(simulated_store.on_sale, "qva_diamond_1999");
  pay();
  is_told(TxtF::getMsg("Shop_PurchaseSuccessX2"));
  read(TxtF::getMsg("Shop_PackageBuySuccess4"));
  EXPECT_EQ(std::tuple(gCoin, gURG_NewHorse, BuyHorseF::gBuyHorse_TotalPoint), std::tuple(240, 1, 399));
  see("later");
  EXPECT_FALSE(sees_picture("NSP_x2"));
  for (const std::string& line : logged()) EXPECT_EQ(line.find("receipt-"), line.npos) << line;

  gInAppSales = "1111121";
  tap("USD 0.99");
  until([] { return !simulated_store.on_sale.empty(); });
  EXPECT_EQ(simulated_store.on_sale, "qva_diamondx2_0099");
  EXPECT_EQ(InAppF::gBuyItem, 6);
}

TEST_F(Payment, AStoreThatFailsOrIsSilentFreesTheScreenAndChargesNothing) {
  log_in_at("Bag", {}, japanese);
  const struct {
    Store::Operation operation;
    Store::Conduct conduct;
    TxtF::Key message;
  } troubles[] = {{Store::initialising, Store::fails, "Shop_PurchaseError1"},
                  {Store::initialising, Store::withholds, "Shop_PurchaseError1"},
                  {Store::querying, Store::fails, "Shop_PurchaseError2"},
                  {Store::querying, Store::withholds, "Shop_PurchaseError2"},
                  {Store::purchasing, Store::fails, "Shop_PurchaseError3"}};
  for (const auto& [operation, conduct, message] : troubles) {
    simulated_store.script = {{operation, conduct}};
    choose_product();
    let_store_time_out();
    read(TxtF::getMsg(message));
    expect_closable_shop();
  }
  simulated_store.script = {};
  choose_product();
  for (int frames = 0; frames < 200; ++frames) phone->frame(gInAppStatus == StoreStatus::charging ? 1 : 0.02f);
  answer_store(simulated_store.ButCancel);
  read(TxtF::getMsg("Shop_PurchaseError4"));
  see("shop");
  EXPECT_EQ(std::tuple(record(), simulated_store.charges(), account().wallet.coin), std::tuple(0, 0, at_first));
}

TEST_F(Payment, IsCreditedThoughTheStoreDoesNotConsumeIt) {
  log_in_at("Bag");
  for (const auto& [conduct, price] : {std::pair{Store::fails, "USD 0.99"}, {Store::withholds, "USD 8.99"}}) {
    simulated_store.script[Store::consuming] = conduct;
    open_shop();
    tap(price);
    pay();
    let_store_time_out();
    read(TxtF::getMsg("Shop_PurchaseSendSuccess"));
  }
  EXPECT_EQ(gCoin, at_first + 2 * 3 + 30);
}

TEST_F(Payment, StaysOnTheDeviceUntilTheServerHasJudgedIt) {
  log_in_at("Bag");
  choose_product();
  until([] { return InAppF::gShowInApp; });
  server.say(Record().add("T").text(), 1);
  pay();
  read(TxtF::getMsg("Sys_DataTransferError"));
  settle();

  // Another purchase must not take its place.
  const ExpectedFault fault("request P02");
  server.say(Record().add("").add(1).text(), 1);
  tap("USD 0.99");
  accept_offer();
  read(TxtF::getMsg("Sys_DataTransferError"));
  EXPECT_EQ(gCoin, at_first);

  server.misbehave(server::Fault::hang_up, 6);
  open_shop();
  accept_offer();
  read(TxtF::getMsg("Sys_DataTransferError"));
  EXPECT_EQ(record(), StoreStatus::paid);

  open_shop();
  accept_offer();
  read(TxtF::getMsg("Shop_PurchaseAlreadySuccess"));
  EXPECT_FALSE(NewShopF::gShowNewShop);
  EXPECT_EQ(std::tuple(record(), account().wallet.coin), std::tuple(0, at_first + first_purchase));
}

TEST_F(Payment, ARecoveryWithoutAnAnswerKeepsTheRecordAndDecliningDropsIt) {
  log_in_at("Bag");
  InAppF::gBuyStore_Status = StoreStatus::charging;
  InAppF::gBuyStore_ProductID = products[1].store_id(false);
  SaveDataF::SaveInApp();
  for (const Store::Operation operation : {Store::initialising, Store::querying})
    for (const Store::Conduct conduct : {Store::fails, Store::withholds}) {
      simulated_store.script = {{operation, conduct}};
      open_shop();
      accept_offer();
      let_store_time_out();
      read(TxtF::getMsg("Shop_PurchaseError2"));
      EXPECT_EQ(record(), StoreStatus::charging);
    }
  open_shop();
  tap(880, 125);  // beside the text
  EXPECT_EQ(std::tuple(MsgBoxF::gShowMsgBox, record()), std::tuple(false, int{StoreStatus::charging}));
  tap("USD 0.99");
  choose(1);
  EXPECT_EQ(record(), 0);
}

// A recovered purchase stays with the store, and the next of its product has to clear it away.
TEST_F(Payment, AStopWhileALeftOverIsClearedChargesNothing) {
  sign_up();
  earlier_run([&] {
    log_in_at("Bag");
    simulated_store.script[Store::consuming] = Store::fails;
    choose_product();
    pay();
    read(TxtF::getMsg("Shop_PurchaseSendSuccess"));
    simulated_store.script[Store::consuming] = Store::withholds;
    choose_product();
    until([] { return gInAppStatus == StoreStatus::clearing; });
  });
  log_in_at("Bag");
  EXPECT_EQ(std::tuple(record(), simulated_store.charges(), gCoin), std::tuple(0, 1, at_first + first_purchase));
}

TEST_F(Payment, ARefreshOfTheReceiptIsAskedAgainUntilItIsJudged) {
  log_in_at("Bag");
  InAppF::gBuyCount = 77;
  server.say(Record().add("E").add(1).text(), 1);
  const std::size_t before = server.bodies().size();
  NetProcessF::start_request("P04");
  until([] { return NetProcessF::gNetStartWaitTime == 4000; });
  server.say(Record().add("E").add(2).text(), 1);
  wait(4);
  read(TxtF::getMsg("Shop_VeriftyReceiptFault"));
  const Fields sent(server.bodies().at(before + 1));
  EXPECT_EQ(std::tuple(sent.text(0), sent.text(6), sent.num(7), sent.text(8), sent.size()),
            std::tuple("P04", account().password, 77, account().login_code, 11));
}

TEST_F(Payment, ReachesItsEndAfterAllPopupsWereDropped) {
  log_in();
  choose_product();
  until([] { return gInAppStatus == StoreStatus::charging; });
  ClearSystemProcess();
  pay();
  read(TxtF::getMsg("Shop_PurchaseSendSuccess"));
  open_shop();
  expect_closable_shop();
}

TEST_F(Payment, OfTheRegionOpensItsRanchWithoutDiamonds) {
  log_in([](server::Player& player) { player.open_regions = "2"; });
  NewShopF::buy_package(region_item - package_items, "qva_package4_04.99", 4.99f);
  pay();
  until([] { return gUserRegionList == "21"; });
  EXPECT_EQ(gCoin, at_first);
}

TEST_F(Payment, ReadsEachFieldOfTheVerdict) {
  log_in_at("Bag");
  Record fields = Record().add("");
  for (int field = 0; field <= 24; ++field) fields.add(100 + field);
  fields.add(1).add(2).encoded("Five").encoded("Six").add(3).encoded("Third");
  fields.add(4.5f).add(1.5f).add("22").add(3).add("~1~9~").add(60).add(120).add(2);
  Reply reply(fields.text());
  InAppF::gBuyItem = 109;
  gUserGiftConnected = true;
  NetProcessF::Result_PaymentConfirm(reply);
  EXPECT_EQ(std::tuple(gCredits, gCoin, gGold, gUserFood[1], gUserFood[8], gUserJockeyCoupon),
            std::tuple(104, 105, 106, 107, 114, 115));
  EXPECT_EQ(std::tuple(gURG_NewHorse, gUserPayAmount, gUserBuyStar6Per, gInAppSales, gNewGift, gUserGiftConnected),
            std::tuple(3, 4.5f, 1.5f, "22", 3, false));
  EXPECT_EQ(std::tuple(gPackageOneTime, gPackageDay, gPackageWeek, gUserFreeOpenRegion),
            std::tuple("~1~9~", DateToStr(NowAddSec(60)), DateToStr(NowAddSec(120)), 2));
  using namespace TxtF;
  for (const std::string& line :
       {Shop_5Star_Born1 + gCYellow + " (Five)", Shop_6Star_Born2 + gCYellow + " (Six)",
        User_Credits + gCYellow + " x 101", User_Gold + gCYellow + " x 103", TrainingNew_Eat[6] + gCYellow + " x 116",
        Breed_Point + gCYellow + " x 123", User_JockeyCoupon + gCYellow + " x 124"})
    is_told(line);
}

TEST(BuyingPoints, StepAtPricesThatAreFloats) {
  const int points[] = {9, 89, 399, 1499, 3999};
  for (int item = 1; item <= last_product; ++item)
    EXPECT_EQ(NewShopF::buying_points(products[item].price()), points[(item - 1) % 5]) << item;
  for (const auto& [price, expected] : {std::pair{4.99f, 49}, {49.5f, 495}, {0.f, 1}})
    EXPECT_EQ(NewShopF::buying_points(price), expected) << price;
}

TEST(StoreEvents, APendingPurchaseIsNeitherConsumedNorGivenUp) {
  using namespace New_ResultLogger;
  const StorePurchase owned[] = {{"other", "1", "a"}, {"mine", "2", "b", StorePurchase::pending}};
  gIABCheckProductID = "mine";
  gInAppStatus = StoreStatus::querying;
  StoreEvents::query_succeeded(owned);
  EXPECT_EQ(gInAppStatus, StoreStatus::may_buy);
  gInAppStatus = StoreStatus::recovery_querying;
  StoreEvents::query_succeeded(owned);
  EXPECT_EQ(std::tuple(gInAppStatus, store_has_no_such_purchase), std::tuple(int{StoreStatus::failed}, false));
  StoreEvents::consume_succeeded();
  EXPECT_EQ(gInAppStatus, StoreStatus::failed);
}
