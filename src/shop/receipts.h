// What the phone's store tells of a purchase that it holds: whose it is, and of what.
#pragma once
#include <string>
#include <string_view>

#include "services/store_service.h"
#include "storage/purchase.h"

namespace NewShopF {

std::string note_of(const Purchase& purchase);     // for the store to keep, so that any phone can go on with it
Purchase read_receipt(const StorePurchase& held);  // player 0: nobody claims it; item 0: it is not known here
std::string json_text(std::string_view json, const std::string& key);  // of a flat object; "" when it has no such text

}  // namespace NewShopF
