/*
 * Carries a purchase through a chain of states held in gInAppStatus, which the table of steps
 * advances. The popup drives it: a draw runs InApp_AndroidProcess once, which takes one step or
 * adds to the time waited. StartInApp and QueryInApp enter the chain at different states, and
 * end_purchase has to set it idle before another purchase can begin.
 */
#include "shop/purchase_driver.h"

#include <algorithm>

#include "services/simulated_store.h"
#include "state/frame.h"
#include "state/purchase.h"
#include "storage/purchase.h"
#include "storage/save_data.h"
#include "ui/base/language.h"
#include "ui/dialogs/wait_box.h"
#include "ui/popup.h"

using namespace New_ResultLogger;
using namespace StoreStatus;

namespace InAppF {
namespace {

std::string gInAppProductID;
float gTempInterval = 0;  // ms of waiting for the store
bool recovers = false;

// While the store charges, the player may take as long as he likes.
struct TimeLimit {
  int status;
  float ms;
  int then, error;
};
// A state without a row, such as charging, has no limit. Consuming runs out into consumed and not
// into failed, for the receipt is saved by then: after 30000 ms the next pass makes it paid.
constexpr TimeLimit time_limits[] = {
    {initialising, 30000, failed, StoreError::no_billing},
    {querying, 45000, failed, StoreError::no_inventory},
    {clearing, 30000, failed, StoreError::not_bought},
    {consuming, 30000, consumed, StoreError::none},
    {recovery_initialising, 30000, failed, StoreError::no_billing},
    {recovery_querying, 45000, failed, StoreError::not_recovered},
};

bool save_record(int status) {
  gBuyStore_Status = status;
  gBuyStore_Item = gBuyItem;
  gBuyStore_BuyCount = gBuyCount;
  gBuyStore_ProductID = gInAppProductID;
  gBuyStore_RndNo = gBuyRndNo;
  // Only a paid record carries an order and a receipt. Before that they are emptied, so that those
  // of an earlier purchase cannot pass for this one's.
  gBuyStore_OrderID = status == paid ? gIABOrderID : "";
  gBuyStore_ReceiptNo = status == paid ? gIABReceiptNo : "";
  gBuyStore_Payload = "";
  SaveDataF::SaveInApp();
  return SaveDataF::DataSave();
}

void initialise() { store_service->initialise(LangF::gAndroidInAppRSA); }
void consume() { store_service->consume(gInAppProductID); }

void query() {
  gIABCheckProductID = gInAppProductID;
  store_service->query_inventory(gInAppProductID);
}

void charge() {
  // Nothing is charged without a record on the device, or a purchase broken off midway could not
  // be asked after.
  if (!save_record(charging)) return fail_purchase(StoreError::not_bought);
  store_service->purchase(gInAppProductID);
}

// A store forgets what is consumed, so the receipt must be safe before.
void save_and_consume() {
  if (!save_record(paid)) return void(gInAppStatus = consumed);
  consume();
}

void save_recovered() {
  if (gIABOrderID.empty()) return fail_purchase(StoreError::not_recovered);
  save_record(paid);
}

struct Step {
  int status, next;
  void (*act)();
};
constexpr Step steps[] = {
    {wanted, initialising, initialise},
    {ready, querying, query},
    {left_over, clearing, consume},
    {may_buy, charging, charge},
    {bought, consuming, save_and_consume},
    {consumed, paid, [] {}},
    {recovery_wanted, recovery_initialising, initialise},
    {recovery_ready, recovery_querying, query},
    {recovered, paid, save_recovered},
};

void InApp_AndroidProcess() {
  if (const auto step = std::ranges::find(steps, gInAppStatus, &Step::status); step != std::end(steps)) {
    // The state moves on before act runs, since act may set another one itself: the consumed of
    // save_and_consume would be lost if next were written after it.
    gInAppStatus = step->next;
    gTempInterval = 0;
    return step->act();
  }
  const auto limit = std::ranges::find(time_limits, gInAppStatus, &TimeLimit::status);
  if (limit == std::end(time_limits)) return;
  gTempInterval += PubF::gTimeElapsed;
  if (gTempInterval < limit->ms) return;
  gInAppStatus = limit->then;
  gInAppError = limit->error;
}

class PurchaseBox final : public Popup {
  void Draw_Main() override {
    ConnectBoxF::DrawConnectBox(PubF::gTimeElapsed);
    store_service->draw();
    InApp_AndroidProcess();
  }
  void MouseUp() override { store_service->tap(); }
};

bool begin(int status, std::string_view product) {
  open_popup(gShowInApp);
  // The popup is opened even while a purchase runs; false then tells the caller to leave that
  // purchase's data alone.
  if (gInAppStatus != idle) return false;
  gInAppStatus = status;
  gInAppError = StoreError::none;
  gInAppProductID = product;
  recovers = status == recovery_wanted;
  store_has_no_such_purchase = false;
  return true;
}

}  // namespace

std::unique_ptr<Popup> make_popup() { return std::make_unique<PurchaseBox>(); }

void StartInApp(std::string_view lProductID) { begin(wanted, lProductID); }

void QueryInApp() {
  if (!begin(recovery_wanted, gBuyStore_ProductID)) return;
  // save_recovered writes the record anew from these, so they must hold the saved values before
  // the first step runs.
  gBuyItem = gBuyStore_Item;
  gBuyCount = gBuyStore_BuyCount;
  gBuyRndNo = gBuyStore_RndNo;
}

bool is_recovery() { return recovers; }

void keep_showing() {
  if (!gShowInApp) open_popup(gShowInApp);
}

void end_purchase() {
  gInAppStatus = idle;
  gInAppError = StoreError::none;
  gCloseInApp = true;
}

}  // namespace InAppF
