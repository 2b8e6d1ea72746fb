#include "services/simulated_store.h"

#include <random>
#include <utility>

#include "core/record.h"
#include "engine/platform/device.h"
#include "storage/file_store.h"
#include "text/messages.h"
#include "ui/toolkit.h"

SimulatedStore simulated_store;
constinit StoreService* store_service = &simulated_store;

namespace {

constexpr char failure[] = "the simulated store failed", charges_key[] = "charges";
constexpr int general_error = 6, already_owned = 7, user_cancelled = -1005;  // response codes

// Under each product that is owned stand its order id, its token and the game's note.
FileStore ledger() { return FileStore(Device::place_of("simulated_store")); }

// Not from the game's stream, which may be a race's: the server credits an order id only once.
std::string unique_text() {
  std::random_device source;
  const std::string first = std::to_string(source());
  return first + "-" + std::to_string(source());
}

}  // namespace

int SimulatedStore::charges() const { return static_cast<int>(PubF::to_whole(ledger().get(charges_key))); }

void SimulatedStore::tell(Operation operation, std::function<void()> event) {
  if (script[operation] != withholds) events_.push_back(std::move(event));
}

void SimulatedStore::poll() {
  for (const auto& event : std::exchange(events_, {})) event();
}

void SimulatedStore::initialise(std::string_view) {
  if (script[initialising] == fails) return tell(initialising, [] { StoreEvents::billing_not_supported(failure); });
  tell(initialising, StoreEvents::billing_supported);
}

void SimulatedStore::query_inventory(std::string_view) {
  if (script[querying] == fails) return tell(querying, [] { StoreEvents::query_failed(failure); });
  const FileStore file = ledger();
  std::vector<StorePurchase> owned;
  for (const std::string& product : file.keys()) {
    const Fields kept(file.get(product));
    if (product != charges_key) owned.push_back({product, kept.text(0), kept.text(1), {}, kept.text(2)});
  }
  tell(querying, [owned] { StoreEvents::query_succeeded(owned); });
}

void SimulatedStore::purchase(std::string_view product, std::string_view note, std::string_view goods,
                              std::string_view price) {
  if (script[purchasing] == fails) return refuse(failure, general_error);
  if (product.empty()) return refuse("there is no such item", general_error);
  if (ledger().has(product)) return refuse("the item is owned already", already_owned);
  on_sale = product;
  note_ = note;
  goods_ = goods;
  price_ = price;
}

void SimulatedStore::consume(std::string_view product) {
  FileStore file = ledger();
  const bool is_owned = file.has(product);
  file.remove(product);
  if (script[consuming] != fails && is_owned && file.save()) return tell(consuming, StoreEvents::consume_succeeded);
  tell(consuming, [] { StoreEvents::consume_failed(failure); });
}

void SimulatedStore::charge() {
  const std::string order = "SIM." + unique_text(), token = "receipt-" + unique_text();
  FileStore file = ledger();
  file.set(std::exchange(on_sale, ""), Record().add(order).add(token).add(note_).text());
  file.set(charges_key, PubF::CStr(charges() + 1));
  if (!file.save()) return refuse(failure, general_error);
  const std::string json = R"({"orderId": ")" + order + R"(", "purchaseToken": ")" + token + R"("})";
  tell(purchasing, [json] { StoreEvents::purchase_succeeded(json); });
}

void SimulatedStore::refuse(std::string_view error, int response) {
  on_sale.clear();
  const std::string text = std::string(error) + " (response " + std::to_string(response) + ")";
  tell(purchasing, [text, response] { StoreEvents::purchase_failed(text, response); });
}

void SimulatedStore::draw() {
  if (on_sale.empty()) return;
  const BoxPlace box = draw_dialog(ButClose, 660, 300, TxtF::getMsg("Simulated_Store"));
  draw_text(goods_, box.x + 30, box.y + 60, 600, 50, {.size = 1.3f, .align = Align::centre, .fit = true});
  draw_text(price_, box.x + 30, box.y + 105, 600, 40, {.size = 1.2f, .color = Colors::yellow, .align = Align::centre});
  draw_text(TxtF::getMsg("Simulated_StoreNote"), box.x + 30, box.y + 150, 600, 50,
            {.align = Align::centre, .fit = true});
  const auto draw_action = [&](Button& button, std::string_view caption, float left, int type) {
    draw_text_button(button, caption, {box.x + left, box.y + 220, 180}, {.ground = type});
  };
  draw_action(ButCancel, TxtF::But_Cancel, 35, Ground::leather);
  draw_action(ButFail, TxtF::getMsg("Simulated_StoreFail"), 240, Ground::red);
  draw_action(ButPay, TxtF::getMsg("Simulated_StorePay"), 445, Ground::orange);
}

void SimulatedStore::tap() {
  if (ButPay.clicked(SoundF::AudCoin)) return charge();
  if (ButFail.clicked(SoundF::AudSelect)) return refuse(failure, general_error);
  if (ButCancel.clicked(SoundF::AudClose) || ButClose.clicked(SoundF::AudClose))
    refuse("the player cancelled", user_cancelled);
}
