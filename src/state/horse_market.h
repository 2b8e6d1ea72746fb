// What the player has bought at the horse market, and the prize that the best buyers get.
#pragma once
#include <cstdint>
#include <string>

#include "core/checked.h"
#include "core/fresh.h"
#include "core/lifetime.h"

namespace BuyHorseF {

inline std::string &gBHEStartDate = of_season, &gBHEEndDate = of_season;  // of the horse sale
inline bool& gSaleHasPlace = of_login(true);    // in home's row, until the events that have come tell of none
inline int& gBHEUpBaseNo = of_season;           // the number of the sale
inline Array<int, 6>& gBHENoofBuy = of_season;  // how often each of its five offers was bought

// -1: no reply has told them yet
inline std::int64_t &gBuyHorse_TotalPoint = of_season(-1), &gBuyHorse_TotalCoin = of_season(-1);
inline std::string& gBuyHorse_LastBuyDate = of_season;

// The ranking of the buyers. Its prize: shares by rank, and a horse
inline Fresh& gBuyHorseRecord_Fresh = of_season;
inline int& gBuyHorseRecord_Gift_Get = of_season;  // 1: the prize is known
inline std::string &gBuyHorseRecord_GiftList = of_season, &gBuyHorseRecord_Name = of_season,
                   &gBuyHorseRecord_Sex = of_season;
inline int &gBuyHorseRecord_Grade = of_season, &gBuyHorseRecord_Born = of_season, &gBuyHorseRecord_HR = of_season;

}  // namespace BuyHorseF

namespace BreedInfoF {
// The three featured breeding horses
using PerFeatured = Array<int, 4>;
inline PerFeatured &gBBH_HHC_No = of_season, &gBBH_Grade = of_season, &gBBH_Born = of_season;
inline Array<std::string, 4>& gBBH_Name = of_season;
}  // namespace BreedInfoF
