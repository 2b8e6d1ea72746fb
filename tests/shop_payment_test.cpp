// Purchases for money: what is paid for arrives, once, at the player who has paid, whatever happens to the phone, the
// store or the server.

#include <unistd.h>

#include <optional>

#include "core/log.h"
#include "core/record.h"
#include "engine/platform/device.h"
#include "net/kit.h"
#include "server/horse.h"
#include "services/simulated_store.h"
#include "shop/delivery.h"
#include "shop/purchase.h"
#include "state/career.h"
#include "state/horse_market.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/products.h"
#include "state/purchase.h"
#include "storage/file_store.h"
#include "storage/purchase.h"
#include "storage/save_data.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"
#include "ui/pass.h"

using namespace PubF;
using TxtF::getMsg;
using Store = SimulatedStore;

namespace {

constexpr int at_first = 100, first_purchase = 2 * 70;  // diamonds
constexpr char product[] = "qva_diamond_1999";

struct Payment : GameTest {
  void open_shop() {
    NewShopF::Start_NewShop(ShopView::diamonds);
    phone->run(0.1f);  // it asks the store, and what that holds is credited first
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
  void buy() {
    choose_product();
    pay();
    read(getMsg("Shop_PurchaseSendSuccess"));
  }
  // From now on nobody hears the purchase.
  void lose_payment_server() {
    until([] { return InAppF::gShowInApp; });
    first_port_ = std::exchange(NetProcessF::gPaymentStartPort, 1);
    last_port_ = std::exchange(NetProcessF::gPaymentEndPort, 1);
  }
  void buy_unheard() {
    choose_product();
    lose_payment_server();
    pay();
    read(getMsg("Sys_DataTransferError"));
  }
  void find_payment_server() {
    NetProcessF::gPaymentStartPort = first_port_;
    NetProcessF::gPaymentEndPort = last_port_;
  }
  void accept(TxtF::Key offer) {
    is_told(getMsg(offer));
    choose(2);
  }
  void put_off(TxtF::Key offer) {
    is_told(getMsg(offer));
    choose(1);
    wait(0.2f);
  }
  void let_store_time_out() {
    until([] { return !NetProcessF::gNetProcessStart; });
    for (int frames = 0; frames < 100 && InAppF::gShowInApp; ++frames) phone->frame(1);
  }
  void play_as(const server::Player& other) {
    gUserID = other.id;
    gPWD = other.password;
    SaveDataF::SaveSetting();
    LoadingBoxF::BackScene(0);
    arrive("LoginScr");
    tap(anywhere);
  }
  static int kept() {
    const auto all = SaveDataF::getInApp();
    return all.empty() ? int{Purchase::none} : all.back().stage;
  }
  void expect_closable_shop() {
    settle();
    tap(shop_cross);
    EXPECT_FALSE(NewShopF::gShowNewShop);
  }

 private:
  int first_port_ = 0, last_port_ = 0;
};

// Where the program stops, and what the store keeps to itself until then
struct Stop {
  const char* name;
  std::optional<Store::Operation> withheld;
  bool pays;
  int stage;  // of what the device keeps
};
const Stop stops[] = {
    {"connecting", Store::initialising, false, Purchase::none},
    {"looking", Store::querying, false, Purchase::none},
    {"before_paying", {}, false, Purchase::charging},
    {"paid_unheard", Store::purchasing, true, Purchase::charging},
    {"server_gone", {}, true, Purchase::paid},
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
    lose_payment_server();
    if (stop.pays) pay();
    stop.stage == Purchase::paid ? read(getMsg("Sys_DataTransferError")) : wait(1);
    EXPECT_EQ(kept(), stop.stage);
  });
  log_in();
  EXPECT_EQ(account().wallet.coin, at_first);
  if (stop.stage != Purchase::none) {
    accept(stop.stage == Purchase::paid ? TxtF::Key("Shop_PaidNotReceived") : TxtF::Key("Shop_QueryInventoryAgain"));
    read(stop.pays ? getMsg("Shop_PurchaseSuccessCoin", first_purchase) : getMsg("Shop_PurchaseError5"));
  }
  EXPECT_EQ(kept(), Purchase::none);
  EXPECT_EQ(simulated_store.charges(), stop.pays);
  EXPECT_EQ(gCoin, at_first + stop.pays * first_purchase);

  buy();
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
    is_told(getMsg("Shop_PurchaseSendSuccess"));
    _exit(0);  // with no time to save
  });
  log_in_at("Bag");
  open_shop();
  EXPECT_FALSE(MsgBoxF::gShowMsgBox) << MsgBoxF::gMessage;
}

TEST_F(Payment, ChargedThoughTheStoreReportsAFailureIsCredited) {
  log_in_at("Bag");
  simulated_store.script[Store::purchasing] = Store::withholds;
  choose_product();
  pay();
  StoreEvents::purchase_failed("the connection was lost", 2);
  read(getMsg("Shop_PurchaseSendSuccess"));
  simulated_store.script = {};
  buy();
  EXPECT_EQ(std::pair(simulated_store.charges(), int(gCoin)), std::pair(2, at_first + first_purchase + 70));
}

TEST_F(Payment, WithAHorseSendsItToARanchThatHeHas) {
  log_in_at("Bag", [](server::Player& player) { player.region = 2; });  // his only one is in region 1
  buy();
  EXPECT_EQ(gURG_NewHorse, 0) << "here";
  change_account([](server::World& world, server::Player& player) {
    EXPECT_EQ(count_in(world, player, server::Place::ranch, 1), 1);
  });
}

// Neither is offered to the other one, and a reset of the phone spares it.
TEST_F(Payment, OfOnePlayerIsNotForTheNext) {
  sign_up();
  const server::Player ann = account();
  earlier_run([&] {
    log_in_at("Bag");
    buy_unheard();
    SaveDataF::DeleteAll();
  });
  sign_up();  // the second one
  log_in();
  wait(2);
  EXPECT_FALSE(MsgBoxF::gShowMsgBox) << MsgBoxF::gMessage;
  choose_product();
  read(getMsg("Shop_PurchaseOfAnother"));
  EXPECT_EQ(simulated_store.charges(), 1);
  tap("USD 8.99");
  pay();
  read(getMsg("Shop_PurchaseSendSuccess"));
  EXPECT_EQ(account().wallet.coin, at_first + 2 * 30);

  play_as(ann);  // she is back
  accept("Shop_PaidNotReceived");
  read(getMsg("Shop_PurchaseSuccessCoin", first_purchase));
  EXPECT_EQ(std::tuple(gCoin, kept(), simulated_store.charges()), std::tuple(at_first + first_purchase, 0, 2));
}

// The store knows that he has paid, and whose it is. What others were about to pay for is not in the way, nor is what
// the server always refuses.
TEST_F(Payment, OnAPhoneThatBrokeIsCreditedOnTheNextOne) {
  sign_up();
  earlier_run([&] {
    log_in_at("Bag");
    buy_unheard();
    for (const Purchase& one : SaveDataF::getInApp()) SaveDataF::ClearInApp(one);
    SaveDataF::SaveInApp({.stage = Purchase::charging, .item = 8, .product = product, .player = gUserID + 5});
    FileStore held(Device::place_of("simulated_store"));
    held.set("a_first", Record().add("SIM.0").add("").add(CStr(gUserID) + "~8~1~").text());  // without a receipt
    EXPECT_TRUE(held.save());
  });
  const server::Player ann = account();
  sign_up();
  log_in();
  wait(2);
  EXPECT_EQ(std::pair(MsgBoxF::gShowMsgBox, int(gCoin)), std::pair(false, at_first)) << "it is not the next player's";

  play_as(ann);
  read(getMsg("Shop_PurchaseSuccessCoin", first_purchase));
  open_shop();
  EXPECT_FALSE(MsgBoxF::gShowMsgBox) << MsgBoxF::gMessage;
  EXPECT_EQ(std::pair(simulated_store.charges(), int(gCoin)), std::pair(1, at_first + first_purchase));
}

// The server may know more by then.
TEST_F(Payment, ThatWasFoundAndRefusedIsTakenUpAgainAtTheNextLogin) {
  sign_up();
  earlier_run([&] {
    log_in_at("Bag");
    buy_unheard();
    for (const Purchase& one : SaveDataF::getInApp()) SaveDataF::ClearInApp(one);
  });
  log_in_at("Bag");
  server.say(Record().add("E").add(1).text(), 1);
  open_shop();
  open_shop();
  EXPECT_EQ(std::pair(MsgBoxF::gShowMsgBox, int(gCoin)), std::pair(false, at_first));
  play_as(account());
  read(getMsg("Shop_PurchaseSuccessCoin", first_purchase));
}

TEST_F(Payment, WaitsWhileAnotherPhoneHasTheAccount) {
  log_in();
  choose_product();
  until([] { return !simulated_store.on_sale.empty(); });
  change_account([](server::Player& player) { player.login_code = "ANOTHER1"; });
  pay();
  read(getMsg("User_AccountLoginOtherDevice"));
  arrive("LoginScr");
  tap(anywhere);
  accept("Shop_PaidNotReceived");
  read(getMsg("Shop_PurchaseSuccessCoin", first_purchase));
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
  is_told(getMsg("Shop_PurchaseSuccessX2"));
  read(getMsg("Shop_PackageBuySuccess4"));
  EXPECT_EQ(std::tuple(gCoin, gURG_NewHorse, BuyHorseF::gBuyHorse_TotalPoint), std::tuple(240, 1, 399));
  see("later");
  EXPECT_FALSE(sees_picture("NSP_x2"));
  for (const std::string& line : logged()) EXPECT_EQ(line.find("receipt-"), line.npos) << line;

  gInAppSales = "1111121";
  tap("USD 0.99");
  until([] { return !simulated_store.on_sale.empty(); });
  EXPECT_EQ(simulated_store.on_sale, "qva_diamondx2_0099");
}

TEST_F(Payment, AStoreThatFailsOrIsSilentFreesTheScreenAndChargesNothing) {
  log_in_at("Bag");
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
    read(getMsg(message));
    expect_closable_shop();
  }
  simulated_store.script = {};
  choose_product();
  until([] { return !simulated_store.on_sale.empty(); });
  for (int seconds = 0; seconds < 200; ++seconds) phone->frame(1);  // he may take his time
  answer_store(simulated_store.ButCancel);
  read(getMsg("Shop_PurchaseError4") + getMsg("Shop_NothingCharged"));
  see("shop");
  EXPECT_EQ(std::tuple(kept(), simulated_store.charges(), account().wallet.coin), std::tuple(0, 0, at_first));
}

// What was credited and not consumed is neither credited again nor in the way.
TEST_F(Payment, IsCreditedThoughTheStoreDoesNotConsumeIt) {
  log_in_at("Bag");
  int paid = 0;
  for (const Store::Conduct conduct : {Store::fails, Store::withholds}) {
    simulated_store.script[Store::consuming] = conduct;
    buy();
    simulated_store.script = {};
    buy();
    paid += 2;
    EXPECT_EQ(std::pair(simulated_store.charges(), int(gCoin)), std::pair(paid, at_first + 70 * (paid + 1)));
  }
}

TEST_F(Payment, StaysOnTheDeviceUntilTheServerHasJudgedIt) {
  log_in_at("Bag");
  choose_product();
  until([] { return InAppF::gShowInApp; });
  server.say(Record().add("E").add(3).text(), 1);
  pay();
  read(getMsg("Shop_PurchaseKept"));
  EXPECT_EQ(kept(), Purchase::paid);
  settle();
  tap("USD 19.99");
  put_off("Shop_PaidNotReceived");
  EXPECT_EQ(kept(), Purchase::paid);
  tap("USD 0.99");  // that is another matter
  pay();
  read(getMsg("Shop_PurchaseSendSuccess"));

  server.misbehave(server::Fault::hang_up, 6);
  open_shop();
  accept("Shop_PaidNotReceived");
  read(getMsg("Sys_DataTransferError"));
  EXPECT_EQ(kept(), Purchase::paid);
  read(getMsg("Sys_InDoubt"));
  arrive("MainScr");

  accept("Shop_PaidNotReceived");
  read(getMsg("Shop_PurchaseAlreadySuccess"));
  EXPECT_EQ(std::tuple(kept(), account().wallet.coin), std::tuple(0, at_first + 2 * 3 + 70));
}

TEST_F(Payment, ThatIsRefusedForGoodStaysWithTheStoreAndHeIsToldWhomToAsk) {
  log_in_at("Bag");
  for (const TxtF::Key message : {TxtF::Key("Shop_PurchaseSendError"), TxtF::Key("Shop_PaymentHeld")}) {
    NewShopF::buy_product(8);
    until([] { return InAppF::gShowInApp; });
    server.say(Record().add("E").add(1).text(), 1);
    if (simulated_store.charges() == 0) pay();
    read(getMsg(message));
  }
  NewShopF::buy_product(8);
  read(getMsg("Shop_PurchaseSendSuccess"));
  EXPECT_EQ(simulated_store.charges(), 1);
}

TEST_F(Payment, AnUnfinishedOneIsKeptUntilTheStoreHoldsNothing) {
  log_in_at("Bag");
  SaveDataF::SaveInApp({.stage = Purchase::charging, .item = 8, .product = product, .player = gUserID});
  for (const Store::Operation operation : {Store::initialising, Store::querying})
    for (const Store::Conduct conduct : {Store::fails, Store::withholds}) {
      simulated_store.script = {{operation, conduct}};
      open_shop();
      accept("Shop_QueryInventoryAgain");
      let_store_time_out();
      read("");
      EXPECT_EQ(kept(), Purchase::charging);
    }
  open_shop();
  wait(0.1f);     // the box has slid in
  tap(880, 125);  // beside the text
  EXPECT_FALSE(MsgBoxF::gShowMsgBox);
  tap("USD 19.99");
  accept("Shop_QueryInventoryAgain");
  const StorePurchase owned[] = {{"other", "1", "a"}, {product, "2", "b", StorePurchase::pending}};
  StoreEvents::billing_supported();
  StoreEvents::query_succeeded(owned);
  read(getMsg("Shop_PurchaseKept"));
  EXPECT_EQ(kept(), Purchase::charging);

  simulated_store.script = {};
  open_shop();
  accept("Shop_QueryInventoryAgain");
  read(getMsg("Shop_PurchaseError5") + getMsg("Shop_NothingCharged"));
  EXPECT_EQ(kept(), Purchase::none);
}

TEST_F(Payment, EachUnfinishedOneIsOfferedThoughAnotherIsStillKept) {
  log_in_at("Bag");
  for (const char* const one : {product, "qva_diamond_0099"})
    SaveDataF::SaveInApp({.stage = Purchase::charging, .item = 8, .product = one, .player = gUserID});
  simulated_store.script = {{Store::querying, Store::fails}};
  for (const bool takes_it : {true, false}) {
    open_shop();
    if (takes_it) {
      accept("Shop_QueryInventoryAgain");
      read(getMsg("Shop_PurchaseError2"));
    }
    put_off("Shop_QueryInventoryAgain");
    settle();
    EXPECT_FALSE(MsgBoxF::gShowMsgBox) << "he does not want it now";
  }
  simulated_store.script = {};
  open_shop();
  for (int purchase = 0; purchase < 2; ++purchase) {
    accept("Shop_QueryInventoryAgain");
    read(getMsg("Shop_PurchaseError5") + getMsg("Shop_NothingCharged"));
  }
  EXPECT_EQ(kept(), Purchase::none);
}

TEST_F(Payment, ARefreshOfTheReceiptIsAskedAgainUntilItIsJudged) {
  log_in_at("Bag");
  server.say(Record().add("E").add(1).text(), 1);
  const std::size_t before = server.bodies().size();
  NetProcessF::start_request("P04");
  until([] { return NetProcessF::gNetStartWaitTime == 2000; });
  server.say(Record().add("E").add(2).text(), 1);
  wait(4);
  read(getMsg("Shop_VeriftyReceiptFault"));
  const Fields sent(server.bodies().at(before + 1));
  EXPECT_EQ(std::tuple(sent.text(0), sent.text(6), sent.text(8), sent.size()),
            std::tuple("P04", account().password, account().login_code, 11));
}

TEST_F(Payment, ReachesItsEndAfterAllPopupsWereDropped) {
  log_in();
  choose_product();
  until([] { return !simulated_store.on_sale.empty(); });
  ClearSystemProcess();
  pay();
  read(getMsg("Shop_PurchaseSendSuccess"));
  open_shop();
  expect_closable_shop();
}

TEST_F(Payment, OfTheRegionOpensItsRanchWithoutDiamonds) {
  log_in([](server::Player& player) { player.open_regions = "2"; });
  NewShopF::buy_package(region_item - package_items, "", 4.99f, "");
  read(getMsg("Shop_PurchaseError3"));  // nothing that the store could sell
  NewShopF::buy_package(region_item - package_items, "qva_package4_04.99", 4.99f, "");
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
  gUserGiftConnected = true;
  const std::string told = NewShopF::take_delivery(reply, 109);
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
    EXPECT_NE(told.find(line), told.npos) << line;
}

TEST(BuyingPoints, StepAtPricesThatAreFloats) {
  const int points[] = {9, 89, 399, 1499, 3999};
  for (int item = 1; item <= last_product; ++item)
    EXPECT_EQ(NewShopF::buying_points(products[item].price()), points[(item - 1) % 5]) << item;
  for (const auto& [price, expected] : {std::pair{4.99f, 49}, {49.5f, 495}, {0.f, 1}})
    EXPECT_EQ(NewShopF::buying_points(price), expected) << price;
}

TEST(BuyingPoints, AreNotAddedBeforeTheyAreKnown) {
  BuyHorseF::gBuyHorse_TotalPoint = -1;
  NewShopF::add_buying_points(19.99f);
  EXPECT_EQ(BuyHorseF::gBuyHorse_TotalPoint, -1);
}
