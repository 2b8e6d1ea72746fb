// What the game needs of the phone's store, and how that answers. The purchase driver (shop/purchase_driver.h) asks;
// the answers move the state that it polls.
#pragma once
#include <span>
#include <string>
#include <string_view>

class StoreService {
 public:
  virtual ~StoreService() = default;
  virtual void initialise(std::string_view public_key) = 0;
  virtual void query_inventory(std::string_view product) = 0;
  virtual void purchase(std::string_view product) = 0;
  virtual void consume(std::string_view product) = 0;

  // For a store without a loop and a screen of its own
  virtual void poll() {}  // every frame
  virtual void draw() {}  // every pass of a purchase, over the wait box
  virtual void tap() {}
};

struct StorePurchase {
  enum State { unspecified, purchased, pending };
  std::string product, order_id, token;
  State state = purchased;
};

// The game acts in the states with one digit, and in `consumed`; in the others it waits for the store.
namespace StoreStatus {
// clang-format off
enum : int {
  failed = -1, idle = 0, paid = 51,
  // A new purchase
  wanted = 1,      initialising = 11,
  ready = 2,       querying = 21,
  left_over = 3,   clearing = 31,
  may_buy = 4,     charging = 41,
  bought = 5,      consuming = 50, consumed = 501,
  // The recovery of one that was cut short
  recovery_wanted = 6, recovery_initialising = 61,
  recovery_ready = 7,  recovery_querying = 71,
  recovered = 8,
};
// clang-format on
}  // namespace StoreStatus

namespace StoreError {
enum : int { none, no_billing, no_inventory, not_bought, cancelled, not_recovered = 6 };
}

namespace New_ResultLogger {

inline int gInAppStatus = StoreStatus::idle, gInAppError = StoreError::none;
inline std::string gIABCheckProductID;           // what a query of the inventory looks for
inline std::string gIABOrderID, gIABReceiptNo;   // the receipt is never logged
inline bool store_has_no_such_purchase = false;  // a recovery was told so: no money has been taken

void fail_purchase(int error);

}  // namespace New_ResultLogger

// The store tells these between two passes. One that nobody waits for changes nothing.
namespace StoreEvents {
void billing_supported();
void billing_not_supported(std::string_view error);
void query_succeeded(std::span<const StorePurchase> owned);
void query_failed(std::string_view error);
void purchase_succeeded(std::string_view json);
void purchase_failed(std::string_view error, int response);
void consume_succeeded();
void consume_failed(std::string_view error);
}  // namespace StoreEvents
