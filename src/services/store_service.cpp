#include "services/store_service.h"

#include <algorithm>
#include <initializer_list>

#include "core/log.h"

using namespace New_ResultLogger;
using namespace StoreStatus;

namespace {

struct Move {
  int from, to;
  int error = StoreError::none;
};

void on_event(const std::string& name, std::initializer_list<Move> moves) {
  log_line(name);
  const auto move = std::ranges::find(moves, gInAppStatus, &Move::from);
  if (move == moves.end()) return;
  gInAppStatus = move->to;
  gInAppError = move->error;
}

// Of a flat JSON object; "" when it has no text under this key.
std::string json_text(std::string_view json, const std::string& key) {
  constexpr char blanks[] = " \t\r\n";
  std::size_t at = json.find('"' + key + '"');
  if (at == json.npos) return "";
  at += key.size() + 2;
  for (const char sign : {':', '"'}) {
    at = json.find_first_not_of(blanks, at);
    if (at == json.npos || json[at++] != sign) return "";
  }
  std::string text;
  for (; at < json.size() && json[at] != '"'; ++at) {
    if (json[at] == '\\' && at + 1 < json.size()) ++at;
    text += json[at];
  }
  return text;
}

}  // namespace

void New_ResultLogger::fail_purchase(int error) {
  gInAppStatus = failed;
  gInAppError = error;
}

void StoreEvents::billing_supported() {
  on_event("billingSupportedEvent", {{initialising, ready}, {recovery_initialising, recovery_ready}});
}

void StoreEvents::billing_not_supported(std::string_view error) {
  on_event(
      "billingNotSupportedEvent: " + std::string(error),
      {{initialising, failed, StoreError::no_billing}, {recovery_initialising, failed, StoreError::not_recovered}});
}

void StoreEvents::query_succeeded(std::span<const StorePurchase> owned) {
  const auto paid_for = std::ranges::find_if(owned, [](const StorePurchase& purchase) {
    return purchase.product == gIABCheckProductID && purchase.state != StorePurchase::pending;
  });
  const bool found = paid_for != owned.end();
  if (gInAppStatus == recovery_querying) {
    gIABReceiptNo = found ? paid_for->token : "";
    gIABOrderID = found ? paid_for->order_id : "";
    // One that is pending may yet be charged.
    store_has_no_such_purchase = std::ranges::count(owned, gIABCheckProductID, &StorePurchase::product) == 0;
  }
  const char name[] = "queryInventorySucceededEvent";
  if (found) return on_event(name, {{querying, left_over}, {recovery_querying, recovered}});
  on_event(name, {{querying, may_buy}, {recovery_querying, failed, StoreError::not_recovered}});
}

void StoreEvents::query_failed(std::string_view error) {
  on_event("queryInventoryFailedEvent: " + std::string(error),
           {{querying, failed, StoreError::no_inventory}, {recovery_querying, failed, StoreError::not_recovered}});
}

void StoreEvents::purchase_succeeded(std::string_view json) {
  gIABReceiptNo = json_text(json, "purchaseToken");
  gIABOrderID = json_text(json, "orderId");
  on_event("purchaseSucceededEvent", {{charging, bought}});
}

void StoreEvents::purchase_failed(std::string_view error, int response) {
  const bool by_the_player = error.find("1005") != error.npos;
  on_event("purchaseFailedEvent: " + std::string(error) + ", response: " + std::to_string(response),
           {{charging, failed, by_the_player ? StoreError::cancelled : StoreError::not_bought}});
}

void StoreEvents::consume_succeeded() {
  on_event("consumePurchaseSucceededEvent", {{clearing, may_buy}, {consuming, consumed}});
}

// What has been paid for goes to the server all the same. The next purchase of its product consumes it.
void StoreEvents::consume_failed(std::string_view error) {
  on_event("consumePurchaseFailedEvent: " + std::string(error),
           {{clearing, failed, StoreError::not_bought}, {consuming, consumed}});
}
