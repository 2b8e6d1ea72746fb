#include "account/resets.h"

#include "race/calendar/race_table.h"
#include "ranking/lists.h"
#include "rules/jockeys.h"
#include "rules/player_lists.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/events.h"
#include "state/home.h"
#include "state/horse_market.h"
#include "state/identity.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/ranch.h"
#include "state/rankings.h"
#include "state/wallet.h"
#include "ui/base/hooks.h"
#include "ui/widgets/coats.h"

namespace {

// What a field holds when nothing is known yet
template <class... Field>
void forget(Field&... fields) {
  ((fields = Field{}), ...);
}

void forget_horses() {
  MainScrF::ClearHorseInfo();
  MainScrF::gSelectHorseNo = 1;
  MainScrF::gSelectHorseInfo = 0;
  RanchF::ClearRanchList();
  BreedF::ClearBornHorseList();
  JockeyF::ClearUserJockeyList();
}

void forget_horse_market() {
  using namespace BuyHorseF;
  forget(PubF::gBuyHorseEvents, PubF::gBuyHorseEvents_EndDate, PubF::gBuyHorseEvents_get);
  forget(gBuyHorseRecord_RefreshTime, gBuyHorseRecord_Gift_Get, gBuyHorseRecord_GiftList, gBuyHorseRecord_Name,
         gBuyHorseRecord_Grade, gBuyHorseRecord_Born, gBuyHorseRecord_HR, gBuyHorseRecord_Sex, gBuyHorse_LastBuyDate);
  gBuyHorse_TotalPoint = gBuyHorse_TotalCoin = -1;
}

void forget_rankings() {
  ranking::forget_region();
  forget(RecordF::gRaceEvents_RefreshTime);
  forget(RaceF::gRAW_RefreshTime, PubF::gUserWorldCurRecord, PubF::gUserWorldFinishTime);
}

void forget_chat() {
  using namespace ChatF;
  forget(gRoomChannels, gUserRoomNo, gGetRoomUserRefreshTime, RoomListF::gUserGetRoomRefreshTime);
}

// A login can end at any moment, such as when another phone takes the account.
void close_views() {
  forget(MainScrF::gShowHorseRecord, HorseListF::gShowRegisterGroup);
  RanchF::gRanchScreen = RanchView::list;
}

}  // namespace

void LoginScrF::ResetData_ChangeRegion() {
  using namespace PubF;
  forget_horses();
  forget_horse_market();
  forget_rankings();
  forget_chat();
  forget(gURG_Horse, gURG_MaxHorse, gURG_RanchHorse, gURG_MaxRanchHorse);
  forget(gEventRegion, gEventRacCount, gEventLoadData, gDPY_GetData);
  gUserEventValueGet = 1;
  forget(NewShopF::gPKS_RefreshTime);
}

void LoginScrF::ResetAllData() {
  using namespace PubF;
  ResetData_ChangeRegion();
  close_views();
  ranking::forget_player();
  LegHorseF::ClearLegHorseList();
  RaceF::ClearRaceList();
  Reset_Texture();
  GiftF::ClearUserGift();
  FriendF::ClearFriendList();
  UserGroupF::ClearUserGroupData();
  forget(gUserRegionList, gNewMail, gNewUserMail, gNewGroupMail, gUSR_FinishMission, gUSR_PackageSell);
  forget(ChatF::gGroupChannels, MailF::gConnectMail, gUserID);
}
