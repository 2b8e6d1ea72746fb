#include "account/resets.h"

#include "race/calendar/race_table.h"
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
  using namespace RecordF;
  forget(gRaceEvents_RefreshTime);
  forget(gRecordNewUserAccBet_RefreshRacNo, gRecordNewUserAccBetHistory_RefreshTime);
  forget(gRecordNewUserChampG1_RefreshRacNo, gRecordNewUserChampG1History_RefreshTime);
  forget(gRecordNewHorseChampG1_RefreshRacNo, gRecordNewHorseChampG1History_RefreshTime);
  forget(gRecordUserChampG1_RefreshRacNo, gRecordUserChampG1History_RefreshTime);
  forget(gRecordUserChamp_RefreshRacNo, gRecordUserChampHistory_RefreshTime);
  forget(gRecordUserDayChamp_RefreshRacNo, gRecordUserDayChampHistory_RefreshTime);
  forget(gRecordHorseChamp_RefreshRacNo, gRecordHorseChampHistory_RefreshTime);
  forget(gRecordUserBet_RefreshRacNo, gRecordUserBetHistory_RefreshTime);
  forget(gRecordUserAccBet_RefreshRacNo, gRecordUserAccBetHistory_RefreshTime);
  forget(gRecordUserNoofG1_RefreshCount);
  forget(gRecordUserTopTrainer_RefreshCount, gRecordUserTopTrainerCur_RefreshRacNo);
  forget(gRecordUserNoofTopTrainer_RefreshCount);
  forget(gRecordHorseKing_RefreshRacNo, gRecordHorseKingHistory_RefreshTime);
  forget(gRecordHorseTopHorse_RefreshCount, gRecordHorseTopHorseCur_RefreshRacNo);
  forget(gRecordHorseNoofTopHorse_RefreshCount);
  forget(gRecordGroupG1Champ_RefreshRacNo, gRecordGroupG1ChampHistory_Start, gRecordGroupG1ChampHistory_RefreshTime);
  forget(gRecordGroupChamp_RefreshRacNo, gRecordGroupChampHistory_RefreshTime);
  forget(gRecordGroupDayChamp_RefreshRacNo, gRecordGroupDayChampHistory_RefreshTime);
  forget(gRecordGroupTopGroup_RefreshCount, gRecordGroupTopGroupCur_RefreshRacNo);
  forget(gRecordUserFullWin_RefreshCount, gRecordRaceSeries_RefreshCount);
  forget(RaceF::gRAW_RefreshTime, PubF::gUserWorldCurRecord, PubF::gUserWorldFinishTime);
}

void forget_chat() {
  using namespace ChatF;
  gRoom.clear();
  gMsg.clear();
  forget(gUserRoomNo, gRoomFirstLoadData, gGetRoomUserRefreshTime, RoomListF::gUserGetRoomRefreshTime);
}

}  // namespace

void LoginScrF::ResetData_ChangeRegion() {
  using namespace PubF;
  forget_horses();
  forget_horse_market();
  forget_rankings();
  forget_chat();
  forget(gURG_Horse, gURG_MaxHorse, gURG_RanchHorse, gURG_MaxRanchHorse);
  forget(UserInfoF::gRecordUserRegionRank_RefreshCount, UserInfoF::gRecordUserWorldRank_RefreshCount,
         UserGroupF::gRecordGroupNoofG1_RefreshCount);
  forget(gEventRegion, gEventRacCount, gEventLoadData, gDPY_GetData);
  gUserEventValueGet = 1;
  forget(NewShopF::gPKS_RefreshTime);
}

void LoginScrF::ResetAllData() {
  using namespace PubF;
  ResetData_ChangeRegion();
  LegHorseF::ClearLegHorseList();
  RaceF::ClearRaceList();
  Reset_Texture();
  GiftF::ClearUserGift();
  FriendF::ClearFriendList();
  UserGroupF::ClearUserGroupData();
  forget(gUserRegionList, gNewMail, gNewUserMail, gNewGroupMail, gUSR_FinishMission, gUSR_PackageSell);
  forget(MailF::gConnectMail, gUserID);
}
