// Which popups are open. open_popup (ui/popup.h) sets a gShow flag; whoever sets a gClose flag closes the popup at the
// end of its next pass.
#pragma once

// clang-format off
namespace FuncListF::inline of_run { inline bool gShowFuncList = false, gCloseFuncList = false; }
namespace SettingF::inline of_run { inline bool gShowSetting = false, gCloseSetting = false; }
namespace ChatF::inline of_run { inline bool gShowChat = false, gCloseChat = false; }
namespace HorseListF::inline of_run { inline bool gShowHorseList = false, gCloseHorseList = false; }
namespace BreedInfoF::inline of_run { inline bool gShowBreedInfo = false, gCloseBreedInfo = false; }
namespace RaceSeriesF::inline of_run { inline bool gShowSeries = false, gCloseSeries = false; }
namespace DailyGiftF::inline of_run { inline bool gShowDailyGift = false, gCloseDailyGift = false; }
namespace MissionF::inline of_run { inline bool gShowMission = false, gCloseMission = false; }
namespace TrainerTipF::inline of_run { inline bool gShowTrainerTip = false, gCloseTrainerTip = false; }
namespace FullWinF::inline of_run { inline bool gShowFullWin = false, gCloseFullWin = false; }
namespace BuyItemF::inline of_run { inline bool gShowBuyItem = false, gCloseBuyItem = false; }
namespace SkillLaunchF::inline of_run { inline bool gShowSkillLaunch = false, gCloseSkillLaunch = false; }
namespace PointListF::inline of_run { inline bool gShowPointList = false, gClosePointList = false; }
namespace AllRankingF::inline of_run { inline bool gShowAllRanking = false, gCloseAllRanking = false; }
namespace CaptureScrF::inline of_run { inline bool gShowCaptureScr = false, gCloseCaptureScr = false; }
namespace NewShopF::inline of_run { inline bool gShowNewShop = false, gCloseNewShop = false; }
namespace InAppF::inline of_run { inline bool gShowInApp = false, gCloseInApp = false; }
// clang-format on

// The wait box of a rewarded video stands while one is asked for, and until its reward has been collected.
namespace AdmobF::inline of_run {
inline bool gAdmobRefreshAdv = false, gCloseAdmobBox = false;
}
namespace New_ResultLogger::inline of_run {
inline int gRewardStatus = 0;
}
