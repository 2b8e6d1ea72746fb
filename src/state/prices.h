// What things cost. Credits are shown as coins, coin as diamonds, gold as medals.
#pragma once

namespace PubF {

inline constexpr int gBuyHorseCoin = 3;              // coin: one horse
inline constexpr int gBuyTenHorseCoin = 30;          // coin: ten horses at once
inline constexpr int gBuyHorseCredits = 30;          // credits: one horse
inline constexpr int gRanchAddSpaceGold = 30;        // gold: 50 more ranch spaces
inline constexpr int gRanchAddBornSpaceGold = 5;     // gold: five more breeding-horse spaces
inline constexpr int gHorseAddSpaceGold = 30;        // gold: five more stable spaces
inline constexpr int gCombineHorseCoin = 30;         // coin: combining ranch horses
inline constexpr int gTransferOverseaHorseGold = 1;  // gold: moving a ranch horse to another region
inline constexpr int gTransferHorseCredits = 10;     // credits: giving a race horse to another player
inline constexpr int gTransferBornHorseCoin = 3;     // coin: giving a breeding horse to another player
inline constexpr int gTransferOtherUserOpen = 3;     // gold: the right to give and get horses
inline constexpr int gOpenRegionCoin = 3;            // coin: opening the ranch of another region
inline constexpr int gBornHorseCoin = 50;            // coin: one breeding
inline constexpr int gBornHorseFood8 = 10;           // food 8: one breeding
inline constexpr int gAddMaxBornGold = 3;            // gold: raising a mare's birth limit
inline constexpr int gSpeedUpAgeCoin = 10;           // coin: moving a foal to the stable before its date
inline constexpr int gChangeShirtCoin = 3;           // coin: changing the silks
inline constexpr int gCreateGroupCoin = 20;          // coin: creating a group
inline constexpr int gSkillUpgradeCoin = 1;          // coin: raising a skill
inline constexpr int gRecoverActionPointCoin = 3;    // coin: refilling the action points
inline constexpr int gItemChangeColorCredits = 10;   // credits: recolouring an equipment item
inline constexpr int gJockeyUseCoupon = 1;           // coupon: a grade-6 jockey; grade 7 takes two
inline constexpr int gViewRacingActionPoint = 1;     // action point: opening a race card to watch the race

inline constexpr int forecast_coin = 3;   // the weather of a whole race count
inline constexpr int scouting_coin = 1;   // one more jockey for a horse
inline constexpr int legend_coin = 30;    // a place among the legends
inline constexpr int analysis_coin = 1;   // what a pair's foal will be like
inline constexpr int offer_price = 3;     // a special offer of the sale: gold for six stars, else coin
inline constexpr int secretary_gold = 5;  // the next secretary

inline constexpr int training_credits[8] = {2, 8, 5, 5, 5, 10, 3, 10};
inline constexpr int food_credits[8] = {2, 5, 2, 5, 10};
inline constexpr int gear_prices[10] = {1, 2, 5, 10, 20, 1, 2, 3, 4, 5};  // by level: five in credits, five in coin

// Special foods 1 to 7 and jockey coupons come in three packs, for coin.
inline constexpr int pack_sizes[3] = {1, 3, 10};
inline constexpr int food_pack_prices[7][3] = {{5, 10, 25}, {1, 2, 5},  {1, 2, 5}, {1, 2, 5},
                                               {5, 10, 25}, {3, 6, 15}, {3, 6, 15}};
inline constexpr int coupon_pack_prices[3] = {10, 20, 50};

inline constexpr int credits_for_gold = 10, coin_for_gold = 1;  // one medal exchanged

inline constexpr int late_daily_gift_coin = 3;  // yesterday's gift

}  // namespace PubF
