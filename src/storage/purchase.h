// The purchases that this device may have paid for and the game server has not credited yet. An app that stops on the
// way goes on from here. Each belongs to the player who made it, and outlasts his account on the device.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

struct Purchase {
  enum Stage { none, charging = 41, paid = 51 };  // paid: the store's receipt is known

  int stage = none;
  int item = 0, count = 0;  // see state/products.h; the server's count
  std::string product{};    // as the store calls it
  std::string token{};      // the server's
  std::string order{}, receipt{};
  std::int64_t player = 0;  // 0 in a record of a version that did not note him

  bool operator==(const Purchase&) const = default;
};

namespace SaveDataF {

std::vector<Purchase> getInApp();           // of all players
bool SaveInApp(const Purchase& purchase);   // now, in place of his last one of this product; false when it could not
void ClearInApp(const Purchase& purchase);  // now

}  // namespace SaveDataF
