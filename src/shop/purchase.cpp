// The way of one purchase, from the tap on a price to the store's last word:
//
//   announce   the server gives it a number (P01)
//   connect    with the phone's store
//   look       at what the store holds of this product: that has been paid for, and goes straight to the server
//   charge     the store's own screen. If it reports a failure it may have charged all the same: look again
//   credit     the server is shown the receipt, and grants the goods (P02), for each order once
//   consume    only then, since a store forgets what is consumed, and a player could not prove that he has paid
//
// From the charge to the server's verdict the purchase is on the device (storage/purchase.h). What breaks off in
// between is offered to its player after a login, on a return to the app and in the shop, and goes on from where it
// was. What he has paid on another device is found in the store then, and credited by itself.
#include <algorithm>
#include <optional>
#include <set>
#include <utility>
#include <vector>

#include "core/lifetime.h"
#include "core/log.h"
#include "engine/platform/clock.h"
#include "net/kit.h"
#include "panels/reward.h"
#include "rules/player.h"
#include "services/simulated_store.h"
#include "shop/delivery.h"
#include "shop/purchase.h"
#include "shop/receipts.h"
#include "shop/views.h"
#include "state/career.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/products.h"
#include "state/purchase.h"
#include "state/wallet.h"
#include "storage/purchase.h"
#include "text/labels.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/language.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/wait_box.h"
#include "ui/popup.h"

using namespace NewShopF;
using namespace PubF;

namespace {

enum class Asked { nothing, connect, look, charge, clear, consume, find };  // of the store
constexpr float patience[] = {0, 30, 45, 0, 30, 30, 45};                    // seconds; he may take his time to pay

enum class Course {
  announced,  // nothing has been paid for it yet
  charged,    // he has been asked to pay just now
  resumed,    // it had broken off
  found       // the same, but he has not asked for it, and is told only what it brings
};

Purchase purchase;                           // the one on its way
std::optional<Purchase> found;               // the store holds it, and this device knows nothing of it
std::set<std::string>& taken_up = of_login;  // orders that were found: once a login, as the store keeps them
float price = 0;
std::string goods;  // as the shop names them
Course course = Course::announced;
std::optional<TxtF::Key> failure;  // what the store has said of the charge
Asked asked = Asked::nothing;
double asked_at = 0;

bool is_his(const Purchase& kept) { return kept.player == gUserID || kept.player == 0; }

void ask_store(Asked next) {
  asked = next;
  asked_at = Engine::run_time();
  switch (next) {
    case Asked::nothing: return;
    case Asked::connect:
    case Asked::consume:
    case Asked::find: return store_service->initialise(LangF::gAndroidInAppRSA);
    case Asked::look: return store_service->query_inventory(purchase.product);
    case Asked::charge: return store_service->purchase(purchase.product, note_of(purchase), goods, price_text(price));
    case Asked::clear: return store_service->consume(purchase.product);
  }
}

// What may have been paid for stays on the device.
void stop(TxtF::Key message) {
  ask_store(Asked::nothing);
  show_message(message);
}

// ---- Announce

// What broke off: see below
void offer(const Purchase& kept);
void find_his(std::span<const StorePurchase> owned);

bool is_sold_doubled(int product) { return Mid(gInAppSales, product, 1) == "2"; }

void announce(int item, std::string_view product, float dollars, std::string_view name) {
  if (product.empty()) return show_message("Shop_PurchaseError3");  // the store does not know it
  for (const Purchase& kept : SaveDataF::getInApp())
    if (is_his(kept) && kept.product == product) return offer(kept);
  ask_store(Asked::nothing);  // what it has not consumed yet is found when its product is bought again
  purchase = {.item = item, .product = std::string(product), .player = gUserID};
  price = dollars;
  goods = name;
  NetProcessF::start_request("P01");
}

void too_early(Reply& r, std::string& date, TxtF::Key message) {
  read_into(r, date_from_now(date));
  show_message(message, date);
}

}  // namespace

void NewShopF::buy_product(int product) {
  announce(product, products[product].store_id(is_sold_doubled(product)), products[product].price(), goods_of(product));
}

void NewShopF::buy_package(int id, std::string_view store_id, float dollars, std::string_view title) {
  announce(package_items + id, store_id, dollars, title);
}

void NetProcessF::PaymentPrepare(Body& b) { b.filler().head().account().add(purchase.item); }

void NetProcessF::Result_PaymentPrepare(Reply& r) {
  read_into(r, unused, purchase.token, purchase.count);
  log_line("Payment_Start = " + CStr(purchase.item));
  course = Course::announced;
  failure.reset();
  ask_store(Asked::connect);
}

void NetProcessF::Refused_PaymentPrepare(Reply& r) {
  explain(r, {{1, "Chest_NewPlayerOpen", [&] { read_into(r, gPackageOneTime); }},
              {2, [&] { too_early(r, gPackageDay, "Chest_OneDayOpen"); }},
              {3, [&] { too_early(r, gPackageWeek, "Chest_OneWeekOpen"); }}});
}

// ---- Connect, look and charge: the store answers, or its time is over

namespace {

void charge() {
  course = Course::charged;
  purchase.stage = Purchase::charging;
  purchase.order = purchase.receipt = "";
  if (SaveDataF::SaveInApp(purchase)) return ask_store(Asked::charge);
  SaveDataF::ClearInApp(purchase);
  stop("Sys_DeviceFull");
}

// A player who has logged out meanwhile is credited after his next login.
void credit(std::string_view order, std::string_view receipt) {
  ask_store(Asked::nothing);
  purchase.stage = Purchase::paid;
  purchase.order = order;
  purchase.receipt = receipt;
  SaveDataF::SaveInApp(purchase);
  if (is_his(purchase)) NetProcessF::start_request("P02");
}

void store_holds(const StorePurchase& held) {
  const std::int64_t owner = read_receipt(held).player;
  if (owner == 0 || owner == purchase.player) return credit(held.order_id, held.token);
  SaveDataF::ClearInApp(purchase);
  stop("Shop_PurchaseOfAnother");
}

void store_holds_nothing() {
  if (course == Course::announced) return charge();
  SaveDataF::ClearInApp(purchase);
  ask_store(Asked::nothing);
  show_text(TxtF::getMsg(failure.value_or(TxtF::Key("Shop_PurchaseError5"))) + TxtF::getMsg("Shop_NothingCharged"));
}

void no_answer() {
  switch (asked) {
    case Asked::connect: return stop("Shop_PurchaseError1");
    case Asked::look: return stop(failure.value_or(TxtF::Key("Shop_PurchaseError2")));
    case Asked::clear: return stop("Shop_PurchaseError3");
    default: ask_store(Asked::nothing);
  }
}

bool is_answer(std::string_view event, std::initializer_list<Asked> to) {
  log_line(event);
  return std::ranges::count(to, asked) > 0;
}

}  // namespace

void StoreEvents::billing_supported() {
  if (!is_answer("billingSupportedEvent", {Asked::connect, Asked::consume, Asked::find})) return;
  if (asked == Asked::connect) return ask_store(Asked::look);
  if (asked == Asked::find) return store_service->query_inventory("");
  ask_store(Asked::nothing);
  store_service->consume(purchase.product);
}

void StoreEvents::billing_not_supported(std::string_view error) {
  if (is_answer("billingNotSupportedEvent: " + std::string(error), {Asked::connect, Asked::consume, Asked::find}))
    no_answer();
}

void StoreEvents::query_succeeded(std::span<const StorePurchase> owned) {
  if (!is_answer("queryInventorySucceededEvent", {Asked::look, Asked::find})) return;
  if (asked == Asked::find) return find_his(owned);
  bool pending = false;
  for (const StorePurchase& held : owned) {
    if (held.product != purchase.product) continue;
    if (held.state != StorePurchase::pending) return store_holds(held);
    pending = true;
  }
  if (pending && course != Course::announced) return stop("Shop_PurchaseKept");  // it may yet be charged
  store_holds_nothing();
}

void StoreEvents::query_failed(std::string_view error) {
  if (is_answer("queryInventoryFailedEvent: " + std::string(error), {Asked::look, Asked::find})) no_answer();
}

void StoreEvents::purchase_succeeded(std::string_view json) {
  if (!is_answer("purchaseSucceededEvent", {Asked::charge})) return;
  const std::string order = json_text(json, "orderId");
  order.empty() ? ask_store(Asked::look) : credit(order, json_text(json, "purchaseToken"));
}

void StoreEvents::purchase_failed(std::string_view error, int response) {
  const std::string event = "purchaseFailedEvent: " + std::string(error) + ", response: " + std::to_string(response);
  if (!is_answer(event, {Asked::charge})) return;
  const bool by_the_player = error.find("1005") != error.npos;
  failure = by_the_player ? TxtF::Key("Shop_PurchaseError4") : TxtF::Key("Shop_PurchaseError3");
  ask_store(Asked::look);
}

void StoreEvents::consume_succeeded() {
  if (is_answer("consumePurchaseSucceededEvent", {Asked::clear})) charge();
}

// It stays a left-over, until the next purchase of its product clears it away.
void StoreEvents::consume_failed(std::string_view error) {
  if (is_answer("consumePurchaseFailedEvent: " + std::string(error), {Asked::clear})) no_answer();
}

// ---- Credit, and consume

namespace {

void consume() {
  SaveDataF::ClearInApp(purchase);
  ask_store(Asked::consume);
}

// A left-over that was in the way of a new purchase gives it free.
void credited_before() {
  SaveDataF::ClearInApp(purchase);
  if (course == Course::announced) return ask_store(Asked::clear);
  gCloseNewShop = true;
  show_message("Shop_PurchaseAlreadySuccess");
  ask_store(Asked::consume);
}

// The store keeps it. An earlier payment would be found, and refused, each time that he tries again.
void not_accepted() {
  SaveDataF::ClearInApp(purchase);
  gCloseNewShop = true;
  course == Course::charged ? show_message("Shop_PurchaseSendError") : show_message("Shop_PaymentHeld");
}

}  // namespace

// Without a verdict it stays on the device. To send it again is safe, since the server credits an order once.
void NetProcessF::PaymentConfirm(Body& b) {
  b.filler().head().account().add(purchase.item, purchase.count);
  b.add(Left(purchase.order, 50), "", purchase.receipt).transaction();
}

void NetProcessF::Result_PaymentConfirm(Reply& r) {
  const std::string message = take_delivery(r, purchase.item);
  add_buying_points(price);
  consume();
  const bool opens_region = purchase.item == region_item && !CheckRegionOpenRanch(gUserRegion);
  opens_region ? start_request("U18") : show_text(message);
}

void NetProcessF::Refused_PaymentConfirm(Reply& r) {
  if (course == Course::found)
    explain(r, {{1, [] { SaveDataF::ClearInApp(purchase); }}, {2, consume}, {any_other, [] {}}});
  else
    explain(r, {{1, not_accepted}, {2, credited_before}, {any_other, "Shop_PurchaseKept"}});
}

// ---- What broke off

namespace {

void resume(const Purchase& kept, Course how = Course::resumed) {
  purchase = kept;
  purchase.player = gUserID;
  if (kept.player == 0) {  // from now on it is his
    SaveDataF::SaveInApp(purchase);
    SaveDataF::ClearInApp(kept);
  }
  price = is_product(kept.item) ? products[kept.item].price() : 0;
  course = how;
  failure.reset();
  kept.stage == Purchase::paid ? credit(kept.order, kept.receipt) : ask_store(Asked::connect);
}

std::set<std::string>& offered = of_login;  // the products that he has just been asked about, while others wait

void put_off() {
  offered.clear();
  gFindUnfinished = false;
}

// Only put off when he declines: he has paid, or may have.
void offer(const Purchase& kept) {
  const bool paid = kept.stage == Purchase::paid;
  ask(paid ? TxtF::getMsg("Shop_PaidNotReceived") : TxtF::getMsg("Shop_QueryInventoryAgain"), BoxMode::items,
      {.first = put_off, .second = [kept] { resume(kept); }, .closed = put_off},
      {{ItemType::cancel}, {ItemType::confirm}});
}

// The first that it holds for him. Home or the shop goes on with it in a quiet moment: the store may take its time.
void find_his(std::span<const StorePurchase> owned) {
  ask_store(Asked::nothing);
  for (const StorePurchase& held : owned) {
    const Purchase paid = read_receipt(held);
    if (held.state == StorePurchase::pending || paid.item == 0 || !is_his(paid) || taken_up.contains(paid.order))
      continue;
    found = paid;
    gFindUnfinished = true;
    return;
  }
}

// The server knows whether he has had it already. There may be more.
void take_up(const Purchase& paid) {
  taken_up.insert(paid.order);
  resume(paid, Course::found);
  gFindUnfinished = true;
}

}  // namespace

// One after the other, each in a quiet moment: what the server or the store withholds must not stand before the rest.
void NewShopF::offer_unfinished_purchase() {
  if (asked != Asked::nothing && asked != Asked::find) return void(gFindUnfinished = true);  // then in a moment
  std::vector<Purchase> waiting = SaveDataF::getInApp();
  std::erase_if(waiting, [](const Purchase& kept) { return !is_his(kept) || offered.contains(kept.product); });
  gFindUnfinished = waiting.size() > 1;
  gFindUnfinished ? void(offered.insert(waiting.front().product)) : offered.clear();
  if (!waiting.empty()) return offer(waiting.front());
  const auto paid = std::exchange(found, std::nullopt);
  if (paid && is_his(*paid)) return take_up(*paid);
  if (asked == Asked::nothing) ask_store(Asked::find);
}

// ---- While the store is at work

namespace {

bool keeps_player_waiting() { return asked != Asked::nothing && asked != Asked::consume && asked != Asked::find; }

class PurchaseBox final : public Popup {
  void Draw_Main() override {
    ConnectBoxF::DrawConnectBox(TxtF::Wait_Store);
    store_service->draw();
  }
  void MouseUp() override { store_service->tap(); }
};

}  // namespace

std::unique_ptr<Popup> InAppF::make_popup() { return std::make_unique<PurchaseBox>(); }

// The way back to the start screen closes every popup, and this one has to reach its end.
void NewShopF::follow_purchase() {
  using namespace InAppF;
  if (const float limit = patience[int(asked)]; limit > 0 && Engine::run_time() - asked_at >= limit) no_answer();
  if (keeps_player_waiting() && !gShowInApp) open_popup(gShowInApp);
  if (!keeps_player_waiting() && gShowInApp) gCloseInApp = true;
}

// ---- The offer

int NewShopF::times_sold(int product) { return is_sold_doubled(product) || gHaveFirstPay == 1 ? 2 : 1; }

std::string NewShopF::goods_of(int product) {
  const Currency& currency = currencies[(product - 1) / products_of_a_kind];
  return name_of(currency.good) + " " + TxtF::gCRed + CStr(times_sold(product) * products[product].total) +
         TxtF::gCDefault + " " + currency.unit;
}

std::string NewShopF::price_text(float dollars) { return "USD " + CStr(dollars); }

// ---- P04 refreshes a receipt at another platform's store. No screen sends it.

void NetProcessF::PaymentIOSRefresh(Body& b) { b.filler().head().user().password().add(purchase.count).login(); }

void NetProcessF::Result_PaymentIOSRefresh(Reply& r) { Result_PaymentConfirm(r); }

void NetProcessF::Refused_PaymentIOSRefresh(Reply& r) {
  const auto ask_later = [] {
    gNetStartWaitTime = 2000;
    start_request("P04");
  };
  explain(r, {{1, ask_later}, {2, "Shop_VeriftyReceiptFault", [] { SaveDataF::ClearInApp(purchase); }}});
}
