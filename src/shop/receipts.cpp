/*
 * Turns a purchase that the store holds into a record of the game's own. The note written by
 * note_of is the first source for read_receipt; without one, the player comes from the saved
 * records and the item from the store id.
 */
#include "shop/receipts.h"

#include "core/record.h"
#include "state/products.h"

namespace {

int product_of(std::string_view store_id) {
  // Counts down, so that 0 is left when no product bears the id in either of its two forms.
  int item = last_product;
  while (item > 0 && products[item].store_id(false) != store_id && products[item].store_id(true) != store_id) --item;
  return item;
}

// Without a note: the player by its order, or else the last one on this device who was about to pay for it
std::int64_t owner_of(const StorePurchase& held) {
  std::int64_t owner = 0;
  for (const Purchase& kept : SaveDataF::getInApp()) {
    if (kept.product != held.product) continue;
    if (kept.order == held.order_id) return kept.player;
    if (kept.order.empty()) owner = kept.player;
  }
  return owner;
}

}  // namespace

std::string NewShopF::note_of(const Purchase& purchase) {
  std::string note;
  // Player 42, item 3 and count 7 give 42~3~7~, and read_receipt must take the fields back in the
  // same order.
  for (const std::int64_t part : {purchase.player, std::int64_t{purchase.item}, std::int64_t{purchase.count}})
    note += PubF::CStr(part) + "~";
  return note;
}

Purchase NewShopF::read_receipt(const StorePurchase& held) {
  Purchase paid{.stage = Purchase::paid, .product = held.product, .order = held.order_id, .receipt = held.token};
  Fields note(PubF::getData2(held.note, "~"));
  const bool has_note = note.size() > 0;
  paid.player = has_note ? note.whole() : owner_of(held);
  paid.item = has_note ? note.num() : product_of(held.product);
  paid.count = note.num();
  return paid;
}

std::string NewShopF::json_text(std::string_view json, const std::string& key) {
  constexpr char blanks[] = " \t\r\n";
  std::size_t at = json.find('"' + key + '"');
  if (at == json.npos) return "";
  at += key.size() + 2;
  // Passes the colon and then the opening quote, with blanks allowed before both. A number or null
  // has no quote there and gives "".
  for (const char sign : {':', '"'}) {
    at = json.find_first_not_of(blanks, at);
    if (at == json.npos || json[at++] != sign) return "";
  }
  std::string text;
  for (; at < json.size() && json[at] != '"'; ++at) {
    // The sign after a backslash is taken as it stands, so an escaped quote does not end the text.
    if (json[at] == '\\' && at + 1 < json.size()) ++at;
    text += json[at];
  }
  return text;
}
