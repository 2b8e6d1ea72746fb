#include "storage/purchase.h"

#include <algorithm>

#include "core/random.h"
#include "storage/save_data.h"

namespace {

// The last of a record's eleven fields was a filler of letters before it told the player.
constexpr int fields_of_one = 11;

Purchase read(Fields& fields) {
  Purchase one;
  const int begin = fields.place();
  fields.skip(2);
  one.stage = fields.num();
  one.item = fields.num();
  one.count = fields.num();
  one.product = fields.text();
  one.token = fields.text();
  one.order = fields.text();
  fields.skip();
  one.receipt = fields.text();
  one.player = fields.whole();
  fields.go_to(begin + fields_of_one);
  return one;
}

void write(Record& record, const Purchase& one) {
  record.add(PubF::RndShortStrNo()).add(PubF::RndShortStrNo()).add(one.stage).add(one.item).add(one.count);
  record.add(one.product).add(one.token).add(one.order).add("").add(one.receipt).add(one.player);
}

bool save(const std::vector<Purchase>& all) {
  Record record;
  for (const Purchase& one : all) write(record, one);
  if (all.empty())
    SaveDataF::DeleteKey(SaveDataF::purchases);
  else
    SaveDataF::SaveKey(SaveDataF::purchases, record.text());
  const bool saved = SaveDataF::DataSave();
  if (!saved) SaveDataF::gNeedSaveData = true;
  return saved;
}

std::vector<Purchase> all_but(const Purchase& purchase) {
  std::vector<Purchase> others = SaveDataF::getInApp();
  std::erase_if(others,
                [&](const Purchase& one) { return one.product == purchase.product && one.player == purchase.player; });
  return others;
}

}  // namespace

namespace SaveDataF {

std::vector<Purchase> getInApp() {
  std::vector<Purchase> all;
  for (Fields fields(getKey(purchases)); !fields.ended();) all.push_back(read(fields));
  std::erase_if(all,
                [](const Purchase& one) { return one.stage != Purchase::charging && one.stage != Purchase::paid; });
  return all;
}

bool SaveInApp(const Purchase& purchase) {
  std::vector<Purchase> all = all_but(purchase);
  all.push_back(purchase);
  return save(all);
}

void ClearInApp(const Purchase& purchase) { save(all_but(purchase)); }

}  // namespace SaveDataF
