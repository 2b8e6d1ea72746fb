// What the player owns. The server decides; replies carry the new totals.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"
#include "core/lifetime.h"

namespace PubF {

inline std::int64_t& gCredits = of_login;  // shown as coins
inline std::int64_t& gCoin = of_login;     // shown as diamonds
inline std::int64_t& gGold = of_login;     // shown as medals
inline int& gSpecialPoint = of_login;
inline Array<int, 9>& gUserFood = of_login;  // foods 1 to 8
inline int& gUserJockeyCoupon = of_login;

inline int& gMaxActionPoint = of_login;
// The race slot at which the action points are full again; 0: they are full
inline std::int64_t& gActionCount = of_login;
inline int& gActionRacNo = of_login;

inline int &gBornHorse = of_login, &gMaxBornHorse = of_login, &gNoofLegHorse = of_login;
inline float& gNoofWeek = of_login;  // the game's calendar

inline int& gMaxBet = of_login;
inline std::int64_t& gMaxBet_Count = of_login;
inline int& gUSR_TransferHorse = of_login;

// Offers of the shop
inline int &gSpecialOffer_ItemNo1 = of_login, &gSpecialOffer_ItemNo2 = of_login, &gHaveFirstPay = of_login;
inline std::string &gInAppSales = of_login, &gPackageAdv = of_login, &gPackageOneTime = of_login,
                   &gPackageDay = of_login, &gPackageWeek = of_login, &gAdvBuyHorseDate = of_login;
inline float& gUserBuyStar6Per = of_login;
inline int& gUserLoginGift = of_login;
inline std::string& gUserLoginGiftStr = of_login;  // one character a day

// Also told, but read by nothing
inline float& gUserPayAmount = of_login;
inline int &gUserVIP = of_login, &gAdvView = of_login, &gUserFreeOpenRegion = of_login;

}  // namespace PubF

namespace HorseListF {
inline int& gHorseKingRegisterCoin = of_region;  // coin: an entry for the contest of the horse kings
}
