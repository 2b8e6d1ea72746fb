// What one feature calls in another, and what boxes and the frame call in them: declared here, by feature, and defined
// where it lives.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

class Texture;

// ---- Account and the phone's services

// The way home after a login, and back after a change of region. The last thing that the reader of each list does:
namespace Flow {
void race_list_is_here(int region);  // R09
void horses_are_here();              // H01, all pages
void ranch_is_here();                // C01, all pages
}  // namespace Flow
namespace SettingF {
void Start_Setting();
}
void poll_services();  // every frame of every screen: the store, the rewarded video, and the profile pictures that
                       // are on their way
namespace FacebookF {
void OpenFacebook(std::string_view lLink, std::string_view lAppLink);
Texture getFacebookPic(std::string_view lFBID);  // ask on every pass: a blank one stands in until it has come
}  // namespace FacebookF
namespace EtceteraF {
void ShowWeb(std::string_view lLink);
}
namespace FlurryF {
void Flurry_Init();
void Flurry_setUserID(std::int64_t lUserID);
void Flurry_logEvent(std::string_view lEvents);
}  // namespace FlurryF

// ---- Home

namespace FuncListF {
void Start_FuncList();
}
namespace MainScrF {
void PrepareUserEventsValue();  // the missions
void PrepareRaceInfoNext();
void PrepareRaceCard(std::int64_t lRacCount, int lRacNo);
void PrepareGoldChampRaceCard();
}  // namespace MainScrF

// ---- Training

namespace MainScrF {
void PrepareTraining();
void PrepareItemUpgrade();
void PrepareHorseComment();
}  // namespace MainScrF
namespace TrainerTipF {
void Start_TrainerTip();
}
namespace SkillLaunchF {
void Start_SkillLaunch(int lDisplayType);
}  // namespace SkillLaunchF

// ---- The horse list and entries

namespace HorseListF {
void Start_HorseList();
void SortHorseList();
void PrepareGoldChampList();  // the medal races: it asks when it is time
void SortGoldChampList(int lArrNo);
std::string getTrainTimeStr(int lHorseNo);
void Draw_UserJockeyList();      // the player's jockeys, a dialog of the list and of the home menu
bool user_jockey_list_closed();  // its cross was clicked
}  // namespace HorseListF

// ---- Races

namespace RaceSeriesF {
void Start_Series(int lRegion, std::int64_t lRaceCount, int lRaceNo, int lSeries = 0);  // 0: that of the race
}

// ---- Ranch and breeding

namespace RanchF {
void PrepareRanchList();
}
namespace LegHorseF {
void PrepareLegHorseList();
}
namespace BreedInfoF {
// The pedigree of one horse, or of two that are to be mated.
void Start_BreedInfo(int lType, int lBorn1, std::string_view lDetail1, std::int64_t lHORID1, int lHHCNo1,
                     int lBorn2 = 0, std::string_view lDetail2 = "", std::int64_t lHORID2 = 0, int lHHCNo2 = 0,
                     std::int64_t lBHOID = 0);
}  // namespace BreedInfoF

// ---- Records

namespace PointListF {
void Start_PointList(int lPointListType);
}

// ---- Chat, friends and mail

namespace ChatF {
void Start_Chat(bool lisGroup);
}
namespace FriendF {
void Prepare_FriendRequest();
}  // namespace FriendF
namespace MailF {
void LoadMailFromPP();
}

// ---- Groups

namespace UserGroupF {
void PrepareUserGroupList();
void PrepareMemberList(bool lChat);
void PrepareGroupInfoUpdate();  // sends the group's notice
}  // namespace UserGroupF

// ---- Shop

namespace NewShopF {
void Start_NewShop(int lBuyType);  // 1 coins, 2 diamonds, 3 medals, 4 packages
void PreparePackageSell();
void offer_unfinished_purchase();  // if he has one
}  // namespace NewShopF
namespace BuyItemF {
void Start_BuyItem(int lFoodNo, int lJockeycoupon);  // a food, or 0 and 1 for jockey tickets
}
namespace DailyGiftF {
void Start_DailyGift();
}
namespace MissionF {
void Start_Mission();
void SortMissionhList();
}  // namespace MissionF
namespace FullWinF {
void Start_FullWin();
}
namespace MainScrF {
void Start_RecoverAP();  // offers action points
}  // namespace MainScrF
