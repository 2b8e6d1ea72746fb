// What the player owns. The server decides; replies carry the new totals.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"

namespace PubF {

inline std::int64_t gCredits = 0;  // shown as coins
inline std::int64_t gCoin = 0;     // shown as diamonds
inline std::int64_t gGold = 0;     // shown as medals
inline int gSpecialPoint = 0;
inline Array<int, 9> gUserFood;  // foods 1 to 8
inline int gUserJockeyCoupon = 0;

inline int gMaxActionPoint = 0;
inline std::int64_t gActionCount = 0;  // with gActionRacNo: the race slot at which the action points are full again
inline int gActionRacNo = 0;           // 0: they are full

inline int gBornHorse = 0, gMaxBornHorse = 0, gNoofLegHorse = 0;
inline float gNoofWeek = 0;  // the game's calendar

inline int gMaxBet = 0;
inline std::int64_t gMaxBet_Count = 0;
inline int gUSR_TransferHorse = 0;

// Offers of the shop
inline int gSpecialOffer_ItemNo1 = 0, gSpecialOffer_ItemNo2 = 0, gHaveFirstPay = 0;
inline std::string gInAppSales, gPackageAdv, gPackageOneTime, gPackageDay, gPackageWeek, gAdvBuyHorseDate;
inline float gUserPayAmount = 0, gUserBuyStar6Per = 0;
inline int gUserVIP = 0, gAdvView = 0, gUSR_PackageSell = 0, gUserFreeOpenRegion = 0;
inline int gUserLoginGift = 0;
inline std::string gUserLoginGiftStr;  // one character a day

}  // namespace PubF

namespace HorseListF {
inline int gHorseKingRegisterCoin = 0;  // coin: an entry for the contest of the horse kings
}
