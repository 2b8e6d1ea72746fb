// The screens, popups and web pages that boxes, buttons and the frame can open. Each is defined where it lives.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace NewShopF {
void Start_NewShop(int lBuyType);  // 1 coins, 2 diamonds, 3 medals, 4 packages
void PreparePackageSell();
}  // namespace NewShopF
namespace BuyItemF {
void Start_BuyItem(int lFoodNo, int lJockeycoupon);  // a food, or 0 and 1 for jockey tickets
}
namespace ChatF {
void Start_Chat(bool lisGroup);
}
namespace FuncListF {
void Start_FuncList();
}
namespace HorseListF {
void Start_HorseList();
}
namespace MainScrF {
void PrepareUserEventsValue();  // the missions
void Start_RecoverAP();         // buys action points
void PrepareRaceCard(std::int64_t lRacCount, int lRacNo);
}  // namespace MainScrF
namespace RanchF {
void PrepareRanchList();
}
namespace UserGroupF {
void PrepareGroupInfoUpdate();  // sends the group's notice
}
namespace FacebookF {
void OpenFacebook(std::string_view lLink, std::string_view lAppLink);
}
namespace EtceteraF {
void ShowWeb(std::string_view lLink);
}
namespace FlurryF {
void Flurry_Init();
void Flurry_setUserID(std::int64_t lUserID);
void Flurry_logEvent(std::string_view lEvents);
}  // namespace FlurryF

// The way home after a login, and back after a change of region. The last thing that the reader of each list does:
namespace Flow {
void race_list_is_here(int region);  // R09
void horses_are_here();              // H01, all pages
void ranch_is_here();                // C01, all pages
}  // namespace Flow

// What a login leaves to other screens: to forget the last player's lists, and to fetch what this one needs.
namespace FriendF {
void ClearFriendList();
}
namespace GiftF {
void ClearUserGift();
}
namespace UserGroupF {
void ClearUserGroupData();
}
namespace RecordF {
void InitRaceEvents();
}
namespace MailF {
void LoadMailFromPP();
}
namespace AdmobF {
void Admob_RequestRewardVideo();
}
namespace FacebookF {
void FacebookRecover_Start();    // brings an account back by the social login
void FacebookRecover_Process();  // every frame, while New_ResultLogger::gFBStatus is not 0
}  // namespace FacebookF

// Scenes that buttons lead to and that nobody has built yet: such a button only says so in the log.
extern std::span<const std::string_view> scenes_to_come;
