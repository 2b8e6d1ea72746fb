// What the player has bought at the horse market, and the prize that the best buyers get.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"

namespace BuyHorseF {

inline std::string gBHEStartDate, gBHEEndDate;  // of the horse sale
inline int gBHEUpBaseNo = 0;
inline Array<int, 6> gBHENoofBuy;  // how often each of its five offers was bought

// -1: no reply has told them yet
inline std::int64_t gBuyHorse_TotalPoint = -1, gBuyHorse_TotalCoin = -1;
inline std::string gBuyHorse_LastBuyDate;

// The ranking of the buyers. Its prize: shares by rank, and a horse
inline std::string gBuyHorseRecord_RefreshTime;
inline int gBuyHorseRecord_Gift_Get = 0;  // 1: the prize is known
inline std::string gBuyHorseRecord_GiftList, gBuyHorseRecord_Name, gBuyHorseRecord_Sex;
inline int gBuyHorseRecord_Grade = 0, gBuyHorseRecord_Born = 0, gBuyHorseRecord_HR = 0;

}  // namespace BuyHorseF

namespace BreedInfoF {
// The three featured breeding horses
inline Array<int, 4> gBBH_HHC_No, gBBH_Grade, gBBH_Born;
inline Array<std::string, 4> gBBH_Name;
}  // namespace BreedInfoF
