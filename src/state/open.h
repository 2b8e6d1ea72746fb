// Which popups are open, and the few other signs by which screens of different rooms see each other.
#pragma once
#include <cstdint>
#include <string>

namespace FuncListF {
inline bool gShowFuncList = false;
}  // namespace FuncListF
namespace SettingF {
inline bool gShowSetting = false;
}  // namespace SettingF
namespace ChatF {
inline bool gShowChat = false;
}  // namespace ChatF
namespace HorseListF {
inline bool gShowHorseList = false;
}  // namespace HorseListF
namespace BreedInfoF {
inline bool gShowBreedInfo = false;
}  // namespace BreedInfoF
namespace RaceSeriesF {
inline bool gShowSeries = false;
}  // namespace RaceSeriesF
namespace DailyGiftF {
inline bool gShowDailyGift = false;
}  // namespace DailyGiftF
namespace MissionF {
inline bool gShowMission = false;
}  // namespace MissionF
namespace TrainerTipF {
inline bool gShowTrainerTip = false;
}  // namespace TrainerTipF
namespace FullWinF {
inline bool gShowFullWin = false;
}  // namespace FullWinF
namespace BuyItemF {
inline bool gShowBuyItem = false;
}  // namespace BuyItemF
namespace SkillLaunchF {
inline bool gShowSkillLaunch = false;
}  // namespace SkillLaunchF
namespace PointListF {
inline bool gShowPointList = false;
}  // namespace PointListF
namespace AllRankingF {
inline bool gShowAllRanking = false;
}  // namespace AllRankingF
namespace CaptureScrF {
inline bool gShowCaptureScr = false;
}  // namespace CaptureScrF
namespace NewShopF {
inline bool gShowNewShop = false;
}  // namespace NewShopF
namespace InAppF {
inline bool gShowInApp = false;
}  // namespace InAppF

namespace AdmobF {
inline bool gAdmobRefreshAdv = false;
}  // namespace AdmobF
namespace New_ResultLogger {
inline int gRewardStatus = 0;
}  // namespace New_ResultLogger

namespace MainScrF {
inline int gMainScreen = 0;       // open part of the home screen: 19 event links, 20 open a region, 21 registered races
inline int gSelectHorseNo = 0;    // the selected horse, a row of gHOR
inline int gSelectHorseInfo = 0;  // its open panel: 2 skills, 3 training and feeding, 4 equipment; else none
inline bool gMissionLight = false;
}  // namespace MainScrF
namespace MapF {
inline int gSelectRegion = 0;              // chosen on the map
inline bool gChangeRegionProcess = false;  // the player's region is changing: what has begun on the map ends there
}  // namespace MapF
namespace UserInfoF {
inline int gUserInfoScreen = 0;       // 0 details, 1 world rank, 2 region rank, 3 choice of the secretary
inline bool gShowUserDetail = false;  // its two panels
inline int gShowUserRecord = 0;       // 1: shown
inline int gTempGirlNo = 0;           // the secretary that is looked at
}  // namespace UserInfoF
namespace RaceListF {
inline int gSelectTimeTable = 1;   // 1 timetable, 2 last races
inline int gRaceList_StartNo = 1;  // from where on the race list is asked for
}  // namespace RaceListF
namespace RaceCardF {
inline int gRaceCardInfo = 0;              // 0 runners, 1 parade ring, 2 betting
inline int gBetUnit = 1;                   // what a tap stakes
inline std::int64_t gBetTotalCredits = 0;  // all stakes on the card
}  // namespace RaceCardF
namespace ChatF {
inline int gUserRoomNo = 0;
}
namespace RoomListF {
inline std::string gUserGetRoomRefreshTime;  // until then the list of rooms is not asked for again
}
namespace BuyHorseF {
inline std::string gBHEStartDate, gBHEEndDate;  // of the horse sale
}

namespace LoadingBoxF {
inline std::string gCurrentScene;
}  // namespace LoadingBoxF

namespace CaptureScrF {
inline int gCapScreenStatus = 0;
}  // namespace CaptureScrF
