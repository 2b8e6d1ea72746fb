// Carries one purchase through the phone's store, a step on every pass, while a wait box covers the screen. It ends as
// paid or failed (services/store_service.h), and stays so until shop/payment.h takes the outcome.
//
// From the moment that the store may charge, the purchase is on the device (storage/purchase.h).
#pragma once
#include <string>
#include <string_view>

namespace InAppF {

inline int gBuyItem = 0;       // see state/products.h
inline std::string gBuyRndNo;  // the server's token for it
inline int gBuyCount = 0;      // and the count that came with the token

// While a purchase runs, these two only show it again.
void StartInApp(std::string_view lProductID);
void QueryInApp();  // asks the store what became of the unfinished purchase

bool is_recovery();
void keep_showing();  // the way back to the start screen hides every popup, and this one has to reach its end
void end_purchase();

}  // namespace InAppF
