#include "net/refusals.h"

#include "net/hooks.h"
#include "state/wallet.h"

const Refusal* find_refusal(std::span<const Refusal> rows, int number) {
  for (const Refusal& row : rows)
    if (number >= row.numbers.first && number <= row.numbers.last) return &row;
  return nullptr;
}

int explain(Reply& r, std::span<const Refusal> rows) {
  const int number = r.num();
  if (const Refusal* const row = find_refusal(rows, number)) {
    if (row->action) row->action->run(r);
    if (row->message) show_message(*row->message);
  } else {
    show_message("Sys_Refused");
  }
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
