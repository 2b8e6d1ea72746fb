#include "net/refusals.h"

#include "net/hooks.h"
#include "state/wallet.h"

int explain(Reply& r, std::span<const Refusal> rows) {
  const int number = r.num();
  for (const auto& [numbers, message, action] : rows) {
    if (number < numbers.first || number > numbers.last) continue;
    if (action) action->run(r);
    if (message) show_message(*message);
    return number;
  }
  show_message("Sys_Refused");
  return number;
}

void short_of_credits(Reply& r) {
  PubF::gCredits = r.whole();
  MsgBoxF::NoCredits();
}

void short_of_coin(Reply& r) {
  PubF::gCoin = r.whole();
  MsgBoxF::NoCoin();
}

void short_of_gold(Reply& r) {
  PubF::gGold = r.whole();
  MsgBoxF::NoGold();
}

void show_text(std::string_view text) { MsgBoxF::Start_MsgBox(text, BoxMode::notice); }
