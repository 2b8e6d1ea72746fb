#include "net/refusals.h"

#include "net/hooks.h"
#include "state/wallet.h"

const Refusal* find_refusal(std::span<const Refusal> rows, int number) {
  for (const Refusal& row : rows)
    if (number >= row.numbers.first && number <= row.numbers.last) return &row;
  return nullptr;
}

bool explain(Reply& r, std::span<const Refusal> rows) {
  const Refusal* const row = find_refusal(rows, r.num());
  if (!row) return show_message("Sys_Refused"), false;
  if (row->action) row->action->run(r);
  if (row->message) show_message(*row->message);
  return true;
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
