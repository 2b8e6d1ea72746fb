#include "storage/purchase.h"

#include "core/random.h"
#include "state/purchase.h"
#include "storage/save_data.h"

using namespace InAppF;

namespace {

constexpr std::string_view key = "IPPA";

void take(Fields fields) {
  fields.skip(2);
  gBuyStore_Status = fields.num();
  gBuyStore_Item = fields.num();
  gBuyStore_BuyCount = fields.num();
  gBuyStore_ProductID = fields.text();
  gBuyStore_RndNo = fields.text();
  gBuyStore_OrderID = fields.text();
  gBuyStore_Payload = fields.text();
  gBuyStore_ReceiptNo = fields.text();
}

}  // namespace

namespace SaveDataF {

void SaveInApp() {
  SaveKey(key, Record()
                   .add(PubF::RndShortStrNo())
                   .add(PubF::RndShortStrNo())
                   .add(gBuyStore_Status)
                   .add(gBuyStore_Item)
                   .add(gBuyStore_BuyCount)
                   .add(gBuyStore_ProductID)
                   .add(gBuyStore_RndNo)
                   .add(gBuyStore_OrderID)
                   .add(gBuyStore_Payload)
                   .add(gBuyStore_ReceiptNo)
                   .add(PubF::RndShortStrNo())
                   .text());
}

void getInApp() { take(Fields(getKey(key))); }

void ClearInApp() {
  take(Fields(""));
  DeleteKey(key);
  gNeedSaveData = true;
}

}  // namespace SaveDataF
