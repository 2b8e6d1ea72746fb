#include "race/lists/wallet_count.h"

#include <algorithm>

#include "state/wallet.h"
#include "ui/base/sound.h"

using namespace PubF;

namespace {
constexpr std::int64_t Money::*currencies[] = {&Money::gold, &Money::coin, &Money::credits};
}

WalletCount::WalletCount(const Money& won, Pace pace) : totals_{gGold, gCoin, gCredits}, left_(won), pace_(pace) {
  if (std::ranges::any_of(currencies, [&](Currency one) { return won.*one > totals_.*one; })) left_ = {};
  for (const Currency one : currencies)
    if (left_.*one > 0) show(one);
}

WalletCount::~WalletCount() {
  while (is_running()) finish_currency();
}

WalletCount::Currency WalletCount::currency() const {
  const auto found = std::ranges::find_if(currencies, [&](Currency one) { return left_.*one > 0; });
  return found == std::end(currencies) ? nullptr : *found;
}

void WalletCount::show(Currency currency) const {
  std::int64_t& shown = currency == &Money::gold ? gGold : currency == &Money::coin ? gCoin : gCredits;
  shown = totals_.*currency - left_.*currency;
}

void WalletCount::run(float elapsed) {
  const Currency now = currency();
  if (!now) return;
  const bool is_slow = pace_ == slow_for_the_last ? left_.*now <= 9 : counted_ <= 5;
  const float step = is_slow ? 400 : 150;
  clock_ += elapsed;
  if (clock_ <= step) return;
  clock_ -= step;
  --(left_.*now);
  ++counted_;
  show(now);
  SoundF::play(SoundF::AudCredits);
}

void WalletCount::finish_currency() {
  const Currency now = currency();
  if (!now) return;
  left_.*now = 0;
  show(now);
}
