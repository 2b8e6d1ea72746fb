// Which popups are open. open_popup (ui/popup.h) sets a gShow flag; whoever sets a gClose flag closes the popup at the
// end of its next pass.
#pragma once

// clang-format off
namespace FuncListF { inline bool gShowFuncList = false, gCloseFuncList = false; }
namespace SettingF { inline bool gShowSetting = false, gCloseSetting = false; }
namespace ChatF { inline bool gShowChat = false, gCloseChat = false; }
namespace HorseListF { inline bool gShowHorseList = false, gCloseHorseList = false; }
namespace BreedInfoF { inline bool gShowBreedInfo = false, gCloseBreedInfo = false; }
namespace RaceSeriesF { inline bool gShowSeries = false, gCloseSeries = false; }
namespace DailyGiftF { inline bool gShowDailyGift = false, gCloseDailyGift = false; }
namespace MissionF { inline bool gShowMission = false, gCloseMission = false; }
namespace TrainerTipF { inline bool gShowTrainerTip = false, gCloseTrainerTip = false; }
namespace FullWinF { inline bool gShowFullWin = false, gCloseFullWin = false; }
namespace BuyItemF { inline bool gShowBuyItem = false, gCloseBuyItem = false; }
namespace SkillLaunchF { inline bool gShowSkillLaunch = false, gCloseSkillLaunch = false; }
namespace PointListF { inline bool gShowPointList = false, gClosePointList = false; }
namespace AllRankingF { inline bool gShowAllRanking = false, gCloseAllRanking = false; }
namespace CaptureScrF { inline bool gShowCaptureScr = false, gCloseCaptureScr = false; }
namespace NewShopF { inline bool gShowNewShop = false, gCloseNewShop = false; }
namespace InAppF { inline bool gShowInApp = false, gCloseInApp = false; }
// clang-format on

// The wait box of a rewarded video stands while one is asked for, and until its reward has been collected.
namespace AdmobF {
inline bool gAdmobRefreshAdv = false, gCloseAdmobBox = false;
}
namespace New_ResultLogger {
inline int gRewardStatus = 0;
}
