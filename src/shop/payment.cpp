#include "shop/payment.h"

#include "core/log.h"
#include "core/number.h"
#include "net/kit.h"
#include "panels/reward.h"
#include "services/store_service.h"
#include "shop/purchase_driver.h"
#include "state/career.h"
#include "state/horse_market.h"
#include "state/open.h"
#include "state/products.h"
#include "state/purchase.h"
#include "state/wallet.h"
#include "storage/purchase.h"
#include "ui/base/hooks.h"
#include "ui/dialogs/ask.h"
#include "ui/pass.h"

using namespace InAppF;
using namespace NewShopF;
using namespace PubF;

namespace {

enum { no_purchase, at_the_store, at_the_server };  // of gBuyStatus

// Of the package that was chosen last
std::string gSelectStoreID;
float gBuyPackageAmount = 0;

template <class Case>
struct MessageFor {
  Case when;
  TxtF::Key key;
};

void PaymentPrepare(int item) {
  gBuyItem = item;
  gBuyRndNo = "";
  NetProcessF::start_request("P01");
}

void Payment_Start() {
  log_line("Payment_Start = " + CStr(gBuyItem));
  gBuyStatus = at_the_store;
  StartInApp(is_product(gBuyItem) ? products[gBuyItem].store_id(is_sold_doubled(gBuyItem)) : gSelectStoreID);
}

// P02 sends the record, which holds the receipt by now.
void PaymentConfirm() {
  gBuyItem = gBuyStore_Item;
  gBuyCount = gBuyStore_BuyCount;
  gBuyStatus = at_the_server;
  NetProcessF::start_request("P02");
}

void resume_purchase() {
  if (gBuyStore_Status == StoreStatus::paid) return PaymentConfirm();
  gBuyStatus = at_the_store;
  QueryInApp();
}

// At once: the open shop has no quiet moment for saving, and the next run would offer a finished purchase again.
void forget_purchase() {
  gBuyStatus = no_purchase;
  SaveDataF::ClearInApp();
  save_changes();
}

void tell_failure(int error) {
  gBuyStatus = no_purchase;
  // Nobody knows yet whether the player has paid.
  if (is_recovery() && !New_ResultLogger::store_has_no_such_purchase) return show_message("Shop_PurchaseError2");
  forget_purchase();
  constexpr MessageFor<int> messages[] = {{StoreError::no_billing, "Shop_PurchaseError1"},
                                          {StoreError::no_inventory, "Shop_PurchaseError2"},
                                          {StoreError::not_bought, "Shop_PurchaseError3"},
                                          {StoreError::cancelled, "Shop_PurchaseError4"},
                                          {StoreError::not_recovered, "Shop_PurchaseError5"}};
  for (const auto& [number, key] : messages)
    if (number == error) show_message(key);
}

struct Delivery {
  bool doubled = false;
  Reward goods;
  RewardHorse five_stars{5}, six_stars{6}, for_first_purchase{6};
};

Delivery read_delivery(Reply& r) {
  constexpr int fields = 39;
  if (r.size() < fields) throw DamagedReply("a part of the purchase is missing");
  Delivery got;
  got.doubled = r.num() == 1;
  read_goods(r, got.goods, {Order::money});
  read_wallet(r, {Order::money, Order::stock});
  read_goods(r, got.goods, {Order::stock});
  read_into(r, got.five_stars.born, got.six_stars.born, decoded(got.five_stars.name), decoded(got.six_stars.name));
  read_into(r, got.for_first_purchase.born, decoded(got.for_first_purchase.name));
  read_into(r, gUserPayAmount, gUserBuyStar6Per, gInAppSales);
  read_new_gifts(r);
  read_into(r, gPackageOneTime, date_from_now(gPackageDay), date_from_now(gPackageWeek), gUserFreeOpenRegion);
  return got;
}

std::string package_message(const Delivery& got) {
  std::string text = TxtF::getMsg("Shop_PackageBuySuccess1");
  if (!got.five_stars.name.empty() || !got.six_stars.name.empty())
    text += "\r" + TxtF::getMsg("Shop_PackageBuySuccess2") + horse_line(got.five_stars) + horse_line(got.six_stars);
  const std::string goods = goods_lines(got.goods);
  return goods.empty() ? text : text + "\r" + TxtF::getMsg("Shop_PackageBuySuccess3") + goods;
}

std::string money_added(const Reward& goods) {
  constexpr MessageFor<Good> messages[] = {{Good::coins, "Shop_PurchaseSuccessCredits"},
                                           {Good::diamonds, "Shop_PurchaseSuccessCoin"},
                                           {Good::medals, "Shop_PurchaseSuccessGold"}};
  for (const auto& [good, key] : messages)
    if (goods[good] >= 1) return TxtF::getMsg(key, goods[good]);
  return "";
}

std::string product_message(const Delivery& got) {
  std::string text = TxtF::getMsg("Shop_PurchaseSendSuccess");
  if (got.doubled) text += TxtF::getMsg("Shop_PurchaseSuccessX2");
  text += money_added(got.goods);
  if (got.for_first_purchase.name.empty()) return text;
  return text + "\r" + TxtF::getMsg("Shop_PackageBuySuccess4") + horse_line(got.for_first_purchase);
}

float price_of(int item) {
  if (is_product(item)) return products[item].price();
  return item > package_items ? gBuyPackageAmount : 0;
}

void too_early(Reply& r, std::string& date, TxtF::Key message) {
  read_into(r, date_from_now(date));
  show_message(message, date);
}

}  // namespace

// There is room for one record: a new purchase must not take the place of one that may have been paid.
void NewShopF::buy_product(int product) {
  if (!offer_unfinished_purchase()) ::PaymentPrepare(product);
}

void NewShopF::buy_package(int id, std::string_view store_id, float price) {
  if (offer_unfinished_purchase()) return;
  gSelectStoreID = store_id;
  gBuyPackageAmount = price;
  ::PaymentPrepare(package_items + id);
}

bool NewShopF::offer_unfinished_purchase() {
  SaveDataF::getInApp();
  if (gBuyStore_Status != StoreStatus::charging && gBuyStore_Status != StoreStatus::paid) return false;
  // Only Cancel itself gives the purchase up: a stray tap beside the text must not cost the player his money.
  ask(TxtF::getMsg("Shop_QueryInventoryAgain"), BoxMode::items, {.first = forget_purchase, .second = resume_purchase},
      {{ItemType::cancel}, {ItemType::confirm}});
  return true;
}

bool NewShopF::store_is_at_work() { return gBuyStatus == at_the_store; }

void NewShopF::Payment_Finish() {
  if (!store_is_at_work()) return;
  const int status = New_ResultLogger::gInAppStatus, error = New_ResultLogger::gInAppError;
  if (status != StoreStatus::paid && status != StoreStatus::failed) return keep_showing();
  end_purchase();
  status == StoreStatus::paid ? ::PaymentConfirm() : tell_failure(error);
}

bool NewShopF::is_sold_doubled(int product) { return Mid(gInAppSales, product, 1) == "2"; }

std::string NewShopF::price_text(float dollars) { return "USD " + CStr(dollars); }

std::int64_t NewShopF::buying_points(float dollars) {
  if (!(dollars > 0)) return 1;
  float factor = 10;
  if (dollars >= 19.99f && dollars <= 49) factor = 20;
  if (dollars >= 49.99f && dollars <= 99) factor = 30;
  if (dollars >= 99.99f) factor = 40;
  return Int(dollars * factor);
}

// ---- P01

void NetProcessF::PaymentPrepare(Body& b) { b.filler().head().account().add(gBuyItem); }

void NetProcessF::Result_PaymentPrepare(Reply& r) {
  read_into(r, unused, gBuyRndNo, gBuyCount);
  Payment_Start();
}

void NetProcessF::Refused_PaymentPrepare(Reply& r) {
  explain(r, {{1, "Chest_NewPlayerOpen", [&] { read_into(r, gPackageOneTime); }},
              {2, [&] { too_early(r, gPackageDay, "Chest_OneDayOpen"); }},
              {3, [&] { too_early(r, gPackageWeek, "Chest_OneWeekOpen"); }}});
}

// ---- P02

void NetProcessF::PaymentConfirm(Body& b) {
  b.filler().head().account().add(gBuyItem, gBuyCount);
  b.add(Left(gBuyStore_OrderID, 50), Left(gBuyStore_Payload, 10), gBuyStore_ReceiptNo).transaction();
}

void NetProcessF::Result_PaymentConfirm(Reply& r) {
  gBuyStatus = no_purchase;  // also if the reply is damaged
  const Delivery got = read_delivery(r);
  for (const RewardHorse* horse : {&got.five_stars, &got.six_stars, &got.for_first_purchase})
    add_to(gURG_NewHorse, !horse->name.empty());
  gHaveFirstPay = 0;
  add_to(BuyHorseF::gBuyHorse_TotalPoint, buying_points(price_of(gBuyItem)));
  forget_purchase();
  if (gBuyItem == region_item) return start_request("U18");
  show_text(gBuyItem > package_items ? package_message(got) : product_message(got));
}

void NetProcessF::Refused_PaymentConfirm(Reply& r) {
  const auto close_shop = [] { gCloseNewShop = true; };
  explain(r, {{1, "Shop_PurchaseSendError", close_shop}, {2, "Shop_PurchaseAlreadySuccess", close_shop}});
  forget_purchase();
}

// No verdict: the record stays. To send it again is safe, since the server credits an order once.
void NetProcessF::Failed_PaymentConfirm(Reply& r) {
  gBuyStatus = no_purchase;
  CheckStandardError("C", r.payload);
}

// ---- P04 refreshes a receipt at another platform's store. No screen sends it.

void NetProcessF::PaymentIOSRefresh(Body& b) { b.filler().head().user().password().add(gBuyCount).login(); }

void NetProcessF::Result_PaymentIOSRefresh(Reply& r) { Result_PaymentConfirm(r); }

void NetProcessF::Refused_PaymentIOSRefresh(Reply& r) {
  const auto ask_later = [] {
    gNetStartWaitTime = 4000;
    start_request("P04");
  };
  explain(r, {{1, ask_later}, {2, "Shop_VeriftyReceiptFault", forget_purchase}});
}

void NetProcessF::Failed_PaymentIOSRefresh(Reply& r) {
  gBuyStatus = no_purchase;
  CheckStandardError(r.status, r.payload);
}
