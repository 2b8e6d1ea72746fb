// What the game needs of the phone's store, and how that answers. shop/purchase.cpp asks, and defines the answers.
#pragma once
#include <span>
#include <string>
#include <string_view>

class StoreService {
 public:
  virtual ~StoreService() = default;
  virtual void initialise(std::string_view public_key) = 0;
  virtual void query_inventory(std::string_view product) = 0;  // it tells all that has been paid for and not consumed
  // The store keeps the note with the purchase, for whatever phone asks. One without a catalogue of its own shows the
  // player the goods and the price in these words.
  virtual void purchase(std::string_view product, std::string_view note, std::string_view goods,
                        std::string_view price) = 0;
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
  std::string note{};  // "" from a version that made none
};

namespace NewShopF {
void follow_purchase();  // every frame
}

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
