// The popups in their drawing order: a later one lies over an earlier one.
#include "ui/popup.h"

namespace {

constexpr SceneName home = "MainScr";

bool video_runs() { return New_ResultLogger::gRewardStatus > 0; }

const PopupRow rows[] = {
    {"FuncList", FuncListF::gShowFuncList, FuncListF::gCloseFuncList, FuncListF::make_popup, home},
    {"Setting", SettingF::gShowSetting, SettingF::gCloseSetting, SettingF::make_popup, home},
    {"Chat", ChatF::gShowChat, ChatF::gCloseChat, ChatF::make_popup},
    {"HorseList", HorseListF::gShowHorseList, HorseListF::gCloseHorseList, HorseListF::make_popup},
    {"BreedInfo", BreedInfoF::gShowBreedInfo, BreedInfoF::gCloseBreedInfo, BreedInfoF::make_popup},
    {"Series", RaceSeriesF::gShowSeries, RaceSeriesF::gCloseSeries, RaceSeriesF::make_popup},
    {"DailyGift", DailyGiftF::gShowDailyGift, DailyGiftF::gCloseDailyGift, DailyGiftF::make_popup},
    {"Mission", MissionF::gShowMission, MissionF::gCloseMission, MissionF::make_popup},
    {"TrainerTip", TrainerTipF::gShowTrainerTip, TrainerTipF::gCloseTrainerTip, TrainerTipF::make_popup},
    {"FullWin", FullWinF::gShowFullWin, FullWinF::gCloseFullWin, FullWinF::make_popup},
    {"BuyItem", BuyItemF::gShowBuyItem, BuyItemF::gCloseBuyItem, BuyItemF::make_popup},
    {"SkillLaunch", SkillLaunchF::gShowSkillLaunch, SkillLaunchF::gCloseSkillLaunch, SkillLaunchF::make_popup},
    {"PointList", PointListF::gShowPointList, PointListF::gClosePointList, PointListF::make_popup},
    {"AllRanking", AllRankingF::gShowAllRanking, AllRankingF::gCloseAllRanking, AllRankingF::make_popup},
    {"CaptureScr", CaptureScrF::gShowCaptureScr, CaptureScrF::gCloseCaptureScr, CaptureScrF::make_popup},
    {"NewShop", NewShopF::gShowNewShop, NewShopF::gCloseNewShop, NewShopF::make_popup},
    {"InApp", InAppF::gShowInApp, InAppF::gCloseInApp, InAppF::make_popup},
    {"AdmobBox", AdmobF::gAdmobRefreshAdv, AdmobF::gCloseAdmobBox, AdmobF::make_popup, {}, video_runs},
};

}  // namespace

std::span<const PopupRow> popups = rows;
