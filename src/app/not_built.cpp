// Doors whose screens are not built yet. The definitions are weak: the real one takes over as soon as it exists, and
// whoever builds it takes its line out here.
#include "core/log.h"
#include "net/doors.h"
#include "ui/doors.h"

#define NOT_BUILT(door, ...) \
  [[gnu::weak]] void door(__VA_ARGS__) { log(#door " is not built yet"); }

NOT_BUILT(NewShopF::Start_NewShop, int)
NOT_BUILT(BuyItemF::Start_BuyItem, int)
NOT_BUILT(ChatF::Start_Chat)
NOT_BUILT(FuncListF::Start_FuncList)
NOT_BUILT(MissionF::Start_Mission)
NOT_BUILT(FacebookF::OpenFacebook, std::string_view, std::string_view)
NOT_BUILT(EtceteraF::ShowWeb, std::string_view)
NOT_BUILT(FlurryF::Flurry_logEvent, std::string_view)
NOT_BUILT(ConnectBoxF::DrawConnectBox, float)
NOT_BUILT(MsgBoxF::Start_MsgBox, std::string_view, int)
