// What other features call in shop/.
#pragma once

namespace ShopView {
enum : int { coins = 1, diamonds, medals, packages };
}
namespace NewShopF {
void Start_NewShop(int view);
void PreparePackageSell();
void offer_unfinished_purchase();  // if he has one
}  // namespace NewShopF
namespace DailyGiftF {
void offer_todays_gift();  // unless he has it
}
namespace BuyItemF {
void Start_BuyItem(int lFoodNo, int lJockeycoupon);  // a food, or 0 and 1 for jockey tickets
}
namespace MissionF {
void Start_Mission();
void SortMissionhList();
}  // namespace MissionF
namespace MainScrF {
void Start_RecoverAP();  // offers action points
}
