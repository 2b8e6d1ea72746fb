// Hooks whose screens are not built yet. The definitions are weak: the real one takes over as soon as it exists, and
// whoever builds it takes its line out here.
#include "core/log.h"
#include "ui/base/hooks.h"

#define NOT_BUILT(hook, ...) \
  [[gnu::weak]] void hook(__VA_ARGS__) { log_line(#hook " is not built yet"); }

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
