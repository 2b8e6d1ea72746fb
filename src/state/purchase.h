// The purchase in the phone's store that the game server has not confirmed yet.
#pragma once
#include <string>

namespace NewShopF {
inline int gBuyStatus = 0;  // 1 while the store has the purchase, 2 while the server has; else 0
}

namespace InAppF {

inline int gBuyStore_Status = 0;  // 41 started, 51 paid; 0 none
inline int gBuyStore_Item = 0, gBuyStore_BuyCount = 0;
inline std::string gBuyStore_ProductID;
inline std::string gBuyStore_RndNo;  // the server's token
inline std::string gBuyStore_OrderID, gBuyStore_Payload, gBuyStore_ReceiptNo;

}  // namespace InAppF
