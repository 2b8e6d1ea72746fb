// Doors whose screens are not built yet. The definitions are weak: the real one takes over as soon as it exists, and
// whoever builds it takes its line out here.
#include "core/log.h"
#include "net/doors.h"
#include "ui/doors.h"

#define NOT_BUILT(door, ...) \
  [[gnu::weak]] void door(__VA_ARGS__) { log(#door " is not built yet"); }

NOT_BUILT(NewShopF::Start_NewShop, int)
NOT_BUILT(NewShopF::PreparePackageSell)
NOT_BUILT(BuyItemF::Start_BuyItem, int, int)
NOT_BUILT(ChatF::Start_Chat, bool)
NOT_BUILT(FuncListF::Start_FuncList)
NOT_BUILT(HorseListF::Start_HorseList)
NOT_BUILT(MainScrF::PrepareUserEventsValue)
NOT_BUILT(MainScrF::Start_RecoverAP)
NOT_BUILT(MainScrF::PrepareRaceCard, std::int64_t, int)
NOT_BUILT(RanchF::PrepareRanchList)
NOT_BUILT(UserGroupF::PrepareGroupInfoUpdate)
NOT_BUILT(FacebookF::OpenFacebook, std::string_view, std::string_view)
NOT_BUILT(FriendF::ClearFriendList)
NOT_BUILT(GiftF::ClearUserGift)
NOT_BUILT(UserGroupF::ClearUserGroupData)
NOT_BUILT(RecordF::InitRaceEvents)
NOT_BUILT(MailF::LoadMailFromPP)
NOT_BUILT(AdmobF::Admob_RequestRewardVideo)
NOT_BUILT(FacebookF::FacebookRecover_Start)
NOT_BUILT(FacebookF::FacebookRecover_Process)

// These are built. They are for a build of the lower rooms alone (ROOMS in CMakeLists.txt).
NOT_BUILT(ConnectBoxF::DrawConnectBox, float)
NOT_BUILT(MsgBoxF::NoCredits)
NOT_BUILT(MsgBoxF::NoCoin)
NOT_BUILT(MsgBoxF::NoGold)

// Waits for an answer that only a test can give.
[[gnu::weak]] void MsgBoxF::Start_MsgBox(std::string_view lMessage, int lMode, int lButtonType1, int, int lButtonType2,
                                         int, int lButtonType3, int) {
  log("Box: " + std::string(lMessage));
  gMessage = lMessage;
  gMsgBoxMode = lMode;
  gMsgBoxResult = -1;
  gButtonType1 = lButtonType1;
  gButtonType2 = lButtonType2;
  gButtonType3 = lButtonType3;
}

namespace {
constexpr std::string_view scenes[] = {"RaceList", "RaceCard", "RaceResult", "Record",   "Mail",
                                       "Gift",     "Bag",      "UserGroup",  "UserInfo", "RoomList",
                                       "Ranch",    "BuyHorse", "Breed",      "LegHorse"};
}  // namespace
std::span<const std::string_view> scenes_to_come = scenes;
