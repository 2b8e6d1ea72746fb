// What the client takes from the reply to a login, field by field, and what follows.
#include <gtest/gtest.h>

#include "account/analytics.h"
#include "account/flow.h"
#include "account/region.h"
#include "account/resets.h"
#include "core/log.h"
#include "net/kit.h"
#include "race/calendar/race_table.h"
#include "ranking/lists.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/connection.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/mail.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/ranch.h"
#include "state/rankings.h"
#include "state/services.h"
#include "state/views.h"
#include "state/wallet.h"
#include "storage/race_records.h"
#include "storage/save_data.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

using namespace NetProcessF;
using namespace PubF;

namespace {

// A reply in which every field says its own place: field 7 is 1007.
struct LoginReply {
  std::vector<std::string> fields;
  explicit LoginReply(int size) {
    for (int place = 0; place < size; ++place) fields.push_back(CStr(1000 + place));
    set(17, "0").set(18, "0");
  }
  LoginReply& set(int place, std::string_view value) {
    fields[std::size_t(place)] = value;
    return *this;
  }
  void read() const {
    Record record = Record().add("");
    for (const auto& field : fields) record.add(field);
    Reply reply(record.text());
    Result_UserLogin(reply);
  }
};

struct Place {
  int place;
  std::string kept;
};
void expect_places(std::initializer_list<Place> places) {
  for (const auto& [place, kept] : places) EXPECT_EQ(kept, CStr(1000 + place));
}

constexpr int user = 25, region = user + 87, goods = region + 40, size = goods + 19;  // with two record servers

}  // namespace

TEST(Login, PutsEveryFieldInItsPlace) {
  LoginReply(size)
      .set(0, "105")
      .set(19, "5")
      .set(20, "2")
      .set(21, "5")
      .set(22, "first")
      .set(23, "5")
      .set(24, "last")
      .set(user + 4, gStrToUTF8("馬主"))
      .set(region, "Y")
      .read();
  EXPECT_EQ(gNewUser, 105);
  expect_places({{1, gServerIP},
                 {1, gSubServerIP},
                 {2, CStr(gServerCurPort)},
                 {3, CStr(gPaymentStartPort)},
                 {4, CStr(gPaymentEndPort)},
                 {6, CStr(gRecordCurPort)},
                 {7, CStr(gGroupCurPort)},
                 {8, CStr(gOtherCurPort)},
                 {9, CStr(gRaceCurPort)},
                 {10, CStr(gBuyHorseCurPort)},
                 {11, CStr(gTrainingCurPort)},
                 {12, CStr(gRanchCurPort)},
                 {13, gMSGIP},
                 {14, CStr(gMSGCurPort)}});
  expect_places({{user, CStr(gUserID)},
                 {user + 1, FacebookF::gFBMeID},
                 {user + 2, gPWD},
                 {user + 3, gLoginCode},
                 {user + 5, CStr(gMaxGirlNo)},
                 {user + 8, gLastUpdateDate},
                 {user + 9, CStr(gGold)},
                 {user + 10, CStr(gCredits)},
                 {user + 11, CStr(gCoin)},
                 {user + 13, CStr(gActionCount)},
                 {user + 15, CStr(gMaxActionPoint)},
                 {user + 18, CStr(gFriendRequest)},
                 {user + 19, CStr(gBodyStyle)},
                 {user + 23, CStr(gSleeveStyle)},
                 {user + 27, CStr(gCapStyle)},
                 {user + 30, CStr(gCapColour2)},
                 {user + 32, CStr(gUserBuyStar6Per)},
                 {user + 38, CStr(gMaxBornHorse)},
                 {user + 39, CStr(gUserNoofRace)},
                 {user + 48, CStr(gUserLost)},
                 {user + 56, CStr(gUserGroupChamp)},
                 {user + 57, gUserFullWin},
                 {user + 59, CStr(gUserFCNoofRace)},
                 {user + 67, CStr(gUserFCLost)},
                 {user + 68, CStr(gGRPID)},
                 {user + 73, CStr(gNewGift)},
                 {user + 75, CStr(MailF::gMailUserQty)},
                 {user + 79, CStr(gUserLoginGift)},
                 {user + 80, gUserLoginGiftStr},
                 {user + 82, CStr(gAdvView)},
                 {user + 86, gInAppSales}});
  expect_places({{region + 1, CStr(ChatF::gUserRoomNo)},
                 {region + 2, CStr(gURG_Horse)},
                 {region + 6, CStr(gURG_NewHorse)},
                 {region + 8, gURG_CurRecord},
                 {region + 19, CStr(gURG_Lost)},
                 {region + 21, gURG_FullWin},
                 {region + 28, CStr(gURG_ShowWeatherCount)},
                 {region + 33, gPackageOneTime},
                 {region + 39, CStr(HorseListF::gHorseKingRegisterCoin)}});
  expect_places({{goods, CStr(gUserFood[1])},
                 {goods + 7, CStr(gUserFood[8])},
                 {goods + 9, gUserRegionList},
                 {goods + 15, CStr(gUserWorldRank)},
                 {goods + 16, AdmobF::gAdmobAndroidRewardID},
                 {goods + 18, CStr(gUserFreeOpenRegion)}});
  EXPECT_EQ(gUserName, "馬主");
  EXPECT_EQ(gRecordIP, "last");
  EXPECT_EQ(gServerBackupStartTime, "");
  EXPECT_FALSE(gUserGiftConnected);
}

TEST(Login, ReadsShortFormsAndBadCounts) {
  // No list of record servers, and no standing in the region: both blocks are shorter.
  constexpr int nobody = 21, nowhere = nobody + 87;
  gURG_Horse = 5;
  gPackageDay = "2024/01/01 00:00:00";
  LoginReply(nowhere + 21).set(19, "0").set(20, "0").set(nowhere, "N").read();
  expect_places({{nobody, CStr(gUserID)}, {nowhere + 1, CStr(ChatF::gUserRoomNo)}, {nowhere + 2, CStr(gUserFood[1])}});
  EXPECT_EQ(gUSR_ServerLocal, 1);
  EXPECT_EQ(gRecordIP, gServerIP);
  EXPECT_EQ(gURG_Horse, 0);
  EXPECT_EQ(gPackageDay, "");

  // A count that nothing stands behind ends with the reply, and the player who is known stays so.
  SaveDataF::SaveSetting();
  EXPECT_THROW(LoginReply(60).set(20, "2000000000").read(), std::exception);
  EXPECT_EQ(SaveDataF::load_settings().whole(6), 1000 + nobody);
}

TEST(Login, TakesNothingFromAReplyWithHalfAnAccount) {
  gUserID = 7;
  gPWD = gServerIP = "kept";
  EXPECT_THROW(LoginReply(size).set(20, "2").set(user, "0").read(), DamagedReply);
  EXPECT_THROW(LoginReply(size).set(20, "2").set(user + 2, "").read(), DamagedReply);
  for (const Record& account : {Record().add("").add(9), Record().add("other").add(0)}) {
    Reply recovered(gSep + account.text());
    EXPECT_THROW(Result_UserRecover(recovered), DamagedReply);
  }
  EXPECT_EQ(std::tuple(gUserID, gPWD, gServerIP), std::tuple(7, "kept", "kept"));
}

TEST(Login, ChoosesTheWeightUnitForNewAccountsOnly) {
  const struct {
    const char *stage, *region;
    int before, unit;
  } cases[] = {{"101", "1", 2, 1}, {"101", "3", 1, 2}, {"0", "1", 2, 2}, {"0", "3", 1, 1}};
  for (const auto& [stage, where, before, unit] : cases) {
    gWeightDisplay = before;
    LoginReply(size).set(0, stage).set(19, "1").set(20, "2").set(user + 7, where).read();
    EXPECT_EQ(gWeightDisplay, unit) << stage << " in region " << where;
  }
}

namespace {

// The requests of the way home, as they will be: each reader tells that its list is here.
const Request way_home[] = {
    {"R09", gRecordIP, gRecordCurPort, 0, [](Body&) {}, [](Reply&) { Flow::race_list_is_here(3); }, {}, {}},
    {"H01", gRecordIP, gRecordCurPort, 0, [](Body&) {}, [](Reply&) { Flow::horses_are_here(); }, {}, {}},
    {"C01", gRecordIP, gRecordCurPort, 0, [](Body&) {}, [](Reply&) { Flow::ranch_is_here(); }, {}, {}},
};

// Answers all that is asked for, and tells what it was.
std::string follow() {
  std::string asked;
  while (gNetProcessStart) {
    const Request& request = *find_request(gConnectType);
    asked += gConnectType + " ";
    drop_requests();
    Reply nothing("\x1f");
    request.read(nothing);
  }
  return asked + LoadingBoxF::gLoadingScene;
}

}  // namespace

TEST(WayHome, AsksForWhatIsMissing) {
  requests = way_home;
  struct Case {
    const char *ranches, *from;
    bool changes, list_known;
    const char* way;
  };
  const Case cases[] = {
      {"3", "LoginScr", false, false, "R09 H01 MainScr"},
      {"1", "LoginScr", false, false, "R09 MainScr"},  // without a ranch there are no horses
      {"3", "MainScr", true, true, "H01 MainScr"},
      {"1", "MainScr", true, false, "R09 MainScr"},
      {"3", "Ranch", true, true, "H01 C01 Ranch"},
      {"1", "Ranch", true, true, "Ranch"},
  };
  for (const auto& [ranches, from, changes, list_known, way] : cases) {
    gUserRegionList = ranches;
    RaceF::gRaceList_Fresh = list_known;
    MapF::gChangeRegionProcess = changes;
    LoadingBoxF::gLoadingSceneArr = {"MainScr", from, "Map"};
    Flow::enter_region(3);
    EXPECT_EQ(follow(), way) << from;
    EXPECT_FALSE(MapF::gChangeRegionProcess);
    EXPECT_EQ(gUserRegion, 3);
  }

  MapF::gChangeRegionProcess = true;  // it failed half way, and the player has left the map
  LoadingBoxF::gLoadingSceneArr = {"MainScr"};
  Flow::ranch_is_here();
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "Ranch");
}

TEST(WayHome, DeletesOldRecordsOnceARun) {
  const auto keep = [](std::int64_t count) { SaveDataF::SaveRaceServerNo(2, count, 1, 7); };
  const auto kept = [](std::int64_t count) { return !SaveDataF::getRaceServerStr(2, count).empty(); };
  RaceF::getRaceList(3);
  UpdateRegionSaveData(3);  // tells the time
  const std::int64_t now = RaceF::gRAICount;
  EXPECT_GT(now, 9000);
  for (const bool first : {true, false}) {
    gDeleteOldRecord = !first;
    for (const int ago : {3, 4, 100}) keep(now - ago);
    UpdateRegionSaveData(3);
    EXPECT_TRUE(kept(now - 3));
    EXPECT_EQ(kept(now - 4), !first);
    EXPECT_EQ(kept(now - 100), !first);
  }
}

TEST(Resets, LeaveNothingOfThePlayerBefore) {
  gHOR.add();
  ChatF::gRoomChannels[1].last_stamp = "202405201200";
  gLegHorseListConnected = gHorseInfoConnected = true;
  RecordF::gRaceEvents_Fresh = true;
  gUserID = 5;
  gUserRegionList = "12";
  RanchF::gRanchScreen = RanchView::stable_full;
  LoginScrF::ResetData_ChangeRegion();
  EXPECT_EQ(gHOR.size(), 0);
  EXPECT_TRUE(ChatF::gRoomChannels.empty());
  EXPECT_FALSE(gHorseInfoConnected);
  EXPECT_FALSE(RecordF::gRaceEvents_Fresh);
  EXPECT_EQ(gUserID, 5) << "he only moves";
  EXPECT_TRUE(gLegHorseListConnected);
  LoginScrF::ResetAllData();
  EXPECT_EQ(gUserID, 0);
  EXPECT_EQ(gUserRegionList, "");
  EXPECT_FALSE(gLegHorseListConnected);
  EXPECT_EQ(RanchF::gRanchScreen, RanchView::list);
}
