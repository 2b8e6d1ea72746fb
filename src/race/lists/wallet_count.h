// Winnings that are counted into the wallet one by one, with a sound for each: gold, then coin, then credits. The
// wallet is held back by what is still to come, and is whole again at the latest when the count is dropped.
#pragma once
#include <cstdint>

#include "panels/results.h"

class WalletCount {
 public:
  enum Pace { slow_for_the_last, slow_for_the_first };

  WalletCount(const Money& won, Pace pace);  // the wallet holds it already
  WalletCount(const WalletCount&) = delete;
  ~WalletCount();

  void run(float elapsed);  // every frame; ms
  void finish_currency();   // the one that is being counted
  bool is_running() const { return currency() != nullptr; }

  const Money& left() const { return left_; }  // a loss stays here as it is
  std::int64_t counted() const { return counted_; }

 private:
  using Currency = std::int64_t Money::*;
  Currency currency() const;
  void show(Currency currency) const;

  Money totals_, left_;
  Pace pace_;
  std::int64_t counted_ = 0;
  float clock_ = -1000;  // ms
};
