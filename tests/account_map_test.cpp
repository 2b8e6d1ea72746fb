// The map: choosing a region for the first time, and moving to another one.
#include "account/analytics.h"
#include "account/map.h"
#include "account/new_player.h"
#include "net/pump.h"
#include "state/career.h"
#include "state/chat.h"
#include "state/home.h"
#include "state/new_player.h"
#include "state/race_card.h"
#include "state/ranch.h"
#include "state/views.h"
#include "state/wallet.h"
#include "tests/support/furnished_phone.h"
#include "tests/support/server_in_test.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

namespace {

struct Pin {
  Point place;
  int region;
  const char *name, *racecourse;
};
const Pin hong_kong{{1007, 297}, 1, "Hong Kong", "Sha Tin"}, japan{{1130, 226}, 3, "Japan", "Tokyo"},
    france{{642, 203}, 6, "France", "Longchamp"}, emirates{{784, 317}, 6, "UAE", "Meydan"};
const Pin pins[] = {hong_kong,
                    {{1132, 506}, 2, "Australia", "Rosehill"},
                    japan,
                    {{557, 109}, 4, "United Kingdom", "Ascot"},
                    {{304, 246}, 5, "USA", "Churchill"},
                    france,
                    emirates};

struct WorldMap : FurnishedPhone {
  void open() {
    LoadingBoxF::gLoadingSceneArr = {"MainScr", "Map"};
    phone.show<MapScreen>();
    phone.run(0.5f);
  }
  void tap(const Pin& pin) { phone.tap(pin.place.x, pin.place.y); }
  void confirm() {
    phone.frame();
    phone.tap(phone.text("Confirm"));
    phone.frame();
  }
};

struct Traveller : WorldMap {
  void SetUp() override {
    WorldMap::SetUp();
    player = server.log_in();
    server.world([&](server::World& world) {
      server::Player& one = *world.find(player.id);
      one.region = 1;
      one.open_regions = "13";
      one.room = 7;
    });
    PubF::gUserRegion = 1;
    PubF::gUserRegionList = "13";
    NetProcessF::getNewTranNo();
  }
  void finish() {
    server.finish([&](float seconds) { phone.frame(seconds); });
  }
  int region_on_server() {
    return server.world([&](server::World& world) { return world.find(player.id)->region; });
  }
  ServerInTest server;
  server::Player player;
};

}  // namespace

TEST_F(WorldMap, ShowsTheRacecoursesOfEachRegion) {
  PubF::gUserID = 1;
  open();
  for (const Pin& pin : pins) {
    EXPECT_TRUE(phone.text(pin.name)) << pin.name;
    tap(pin);
    phone.frame();
    EXPECT_EQ(MapF::gSelectRegion, pin.region) << pin.name;
    EXPECT_TRUE(phone.text(pin.racecourse)) << pin.name;
    phone.tap(964, 213);
    phone.frame();
    EXPECT_FALSE(phone.text("Racecourse"));
    EXPECT_EQ(MapF::gSelectRegion, 0);
  }
}

TEST_F(WorldMap, MarksThePlayersRegionAndHisRanches) {
  struct Case {
    int region;
    std::vector<float> green, ranches;  // lefts
  };
  PubF::gUserID = 1;
  PubF::gUserRegionList = "36";
  for (const auto& [region, green, ranches] :
       {Case{1, {975}, {1071, 583}}, Case{6, {610, 752}, {1071, 583, 725}}, Case{2, {1100}, {1071, 583}}}) {
    PubF::gUserRegion = region;
    open();
    EXPECT_EQ(lefts("map_tag_gps_green"), green) << region;
    EXPECT_EQ(lefts("btn_stable"), ranches) << region;
  }
}

TEST_F(Traveller, MovesToAnotherRegionAndGoesBackToWhereTheMapWasOpened) {
  open();
  RaceCardF::gRaceCardCount = 5;
  NetProcessF::gRaceCurPort = 0;
  tap(japan);
  confirm();
  finish();
  EXPECT_EQ(region_on_server(), 3);
  EXPECT_EQ(PubF::gUserRegion, 3);
  EXPECT_EQ(PubF::gUserRegionList, "13");
  EXPECT_EQ(PubF::gURG_MaxHorse, 5);
  EXPECT_EQ(ChatF::gUserRoomNo, 7);
  EXPECT_EQ(NetProcessF::gRaceCurPort, server.port(server::race));
  EXPECT_EQ(RaceCardF::gRaceCardCount, 0);
  EXPECT_FALSE(MapF::gChangeRegionProcess);
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "MainScr");
}

TEST_F(Traveller, StaysWhenNothingChanges) {
  open();
  tap(hong_kong);
  confirm();
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "MainScr");
}

TEST_F(Traveller, StaysWhenTheServerSaysNo) {
  struct Case {
    const char* status;
    int box;  // its mode
  };
  for (const auto& [status, box] :
       {Case{"E", BoxMode::notice}, Case{"D", 4}, Case{"S", 5}, Case{"C", BoxMode::confirm}}) {
    open();
    MsgBoxF::gMsgBoxMode = 0;
    server.say(Record().add(status).text(), 1);
    tap(japan);
    confirm();
    finish();
    EXPECT_EQ(PubF::gUserRegion, 1) << status;
    EXPECT_FALSE(MapF::gChangeRegionProcess) << status;
    EXPECT_EQ(MsgBoxF::gMsgBoxMode, box) << status;
    MsgBoxF::drop_boxes();
  }
  phone.frame();
  EXPECT_TRUE(NetProcessF::logs_in_anew) << "he has given up the last one, and may be there already";
}

TEST_F(Traveller, FindsHisWayBackFromHalfAChange) {
  open();
  server.world([&](server::World& world) { world.find(player.id)->region = 3; });
  MapF::gChangeRegionProcess = true;  // the server has moved him, and then the connection broke
  phone.tap(1242, 40);
  finish();
  EXPECT_EQ(region_on_server(), 1);
  EXPECT_EQ(PubF::gUserRegion, 1);
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "MainScr");
}

TEST_F(Traveller, OpensAStableInHisRegion) {
  PubF::gUserRegion = 2;
  server.world([&](server::World& world) { world.find(player.id)->region = 2; });
  open();
  MainScrF::gMainScreen = HomeDialog::open_region;
  RanchF::gRanchScreen = 5;
  NetProcessF::start_request("U18");
  finish();
  EXPECT_EQ(PubF::gUserRegionList, "132");
  EXPECT_EQ(PubF::gCoin, 97);
  EXPECT_GT(PubF::gURG_MaxHorse, 0);
  EXPECT_EQ(MainScrF::gMainScreen + RanchF::gRanchScreen, 0);
  EXPECT_TRUE(MsgBoxF::gShowMsgBox);
}

TEST_F(WorldMap, LeadsANewPlayerToHisName) {
  PubF::gNewUser = PubF::gNewUser_SetUp;
  PubF::gUserRegion = 0;
  open();
  EXPECT_TRUE(MsgBoxF::CheckShowBox());
  MsgBoxF::drop_boxes();
  phone.frame();
  EXPECT_FALSE(phone.picture("box_1_close_2"));  // there is nowhere to go back to
  for (const Pin& pin : {japan, emirates}) {
    tap(pin);
    confirm();
    phone.frame();
    EXPECT_TRUE(lefts("map_tag_gps_green").empty()) << "he has no region yet";
    EXPECT_TRUE(MsgBoxF::gShowInputBox);
    EXPECT_EQ(MapF::gSelectRegion, pin.region);
    EXPECT_FALSE(NetProcessF::gNetProcessStart);
    MsgBoxF::drop_boxes();
    phone.frame();
  }
  EXPECT_EQ(recorded_analytics.events, std::vector<std::string>{"New0041-MapConfirm"});
}
